/*
 * Checks, through engine::Format, that codes with an enumerator are written as its name and others
 * as digits.
 */
#include "backend/http/http_status_code.h"

#include <gtest/gtest.h>

#include "engine/format.h"

namespace backend::http {
namespace {

TEST(HttpStatusCodeTest, HasANameInTexts) {
  const auto textOf = [](int code) { return engine::Format("{0}", HttpStatusCode(code)); };
  EXPECT_EQ(textOf(404), "NotFound");
  EXPECT_EQ(textOf(507), "InsufficientStorage");
  EXPECT_EQ(textOf(300), "MultipleChoices");
  // 418 lies within the table but has no name; 0 lies before its start.
  EXPECT_EQ(textOf(418), "418");
  EXPECT_EQ(textOf(0), "0");
}

}  // namespace
}  // namespace backend::http

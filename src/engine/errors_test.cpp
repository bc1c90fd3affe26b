#include "engine/errors.h"

#include <gtest/gtest.h>

namespace engine {

TEST(Errors, AreCaughtByKindAndTellTheirNames) {
  try {
    throw ArgumentOutOfRangeException("speed");
  } catch (const ArgumentException& error) {
    EXPECT_STREQ(error.TypeName(), "ArgumentOutOfRangeException");
    EXPECT_STREQ(error.what(), "speed");
  }
}

}  // namespace engine

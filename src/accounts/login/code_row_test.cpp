#include <gtest/gtest.h>

#include "accounts/login/code_row.h"
#include "engine/rehearsal.h"

namespace accounts::login {
namespace {
using engine::Scene;

TEST(CodeRowTest, KeepsFiveCapitalLettersAndDigits) {
  engine::Rehearsal rehearsal(
      {.build = [](Scene& scene) { AddCodeRow(AddCanvas(scene, "Canvas", 0), true); }});
  auto& row = rehearsal.Get<CodeRow>();
  row.field->text = "k7-mé pax";
  rehearsal.Frames(1);
  EXPECT_EQ(row.code, "K7MPA");
}

}  // namespace
}  // namespace accounts::login

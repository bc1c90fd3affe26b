#include <gtest/gtest.h>

#include "engine/input.h"
#include "engine/random.h"
#include "minigames/eraser/eraser_game.h"
#include "minigames/eraser/rubbing.h"
#include "minigames/framework/mini_game.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::eraser {

/// 7*3 and an intruder, in this order.
struct Sheet : framework::RoundRehearsal {
  explicit Sheet(double intruder) : RoundRehearsal("Eraser", Formula(intruder)) { Begin(); }
  const EraserGame& game = Get<EraserGame>();

  static engine::SceneSetup Formula(double intruder) {
    auto setup = framework::MiniGameCatalog::Find("Eraser")->Round({.fact = {7, 3}});
    setup.bindings = [=, bind = setup.bindings](engine::Container& container) {
      bind(container);
      engine::random.Script({intruder, .99, .99});
    };
    return setup;
  }
};

TEST(EraserTest, WhatCanStillBeReadDecides) {
  struct Case {
    double intruder;
    std::string equation;
    std::vector<int> rubbed;
    std::string left;
    bool wins;
  };
  for (const auto& [intruder, equation, rubbed, left, wins] :
       {Case{.9, "7*3*10", {5}, "7*3*1", true},  // also without an intruder
        Case{.8, "7*3*9", {4}, "7*3", true},     // a sign too many doesn't count
        Case{.55, "7*3*7", {0}, "3*7", true}, Case{.8, "7*3*9", {2}, "7*9", false},
        Case{.8, "7*3*9", {1}, "73*9", false}, Case{.8, "7*3*9", {0, 1, 2, 3, 4}, "", false}}) {
    SCOPED_TRACE(equation + " to " + left);
    Sheet sheet(intruder);
    ASSERT_EQ(sheet.game.Equation(), equation);
    for (int index : rubbed) Rub(sheet, *sheet.game.Erasables()[index]);
    EXPECT_EQ(sheet.game.Remaining(), left);
    EXPECT_EQ(sheet.Get<framework::Timer>().IsPlaying(), !wins);
    for (auto* erasable : sheet.game.Erasables()) Rub(sheet, *erasable);
    EXPECT_EQ(sheet.game.Remaining(), wins ? left : "");  // a right answer stays
    if (!wins) sheet.Tap("TimerButton");
    const core::Multiplication fact{7, 3};
    const auto& questions = sheet.End().questions;
    ASSERT_EQ(questions.size(), 1);
    EXPECT_EQ(questions[0].multiplication, fact);
    EXPECT_FLOAT_EQ(questions[0].probability, 1 / 3.f);
    EXPECT_EQ(questions[0].success, wins);
  }
}

TEST(EraserTest, ATapRubsNothingAndAHandThatHoldsTheTabletDoesNotDisturb) {
  Sheet sheet(.8);
  const auto& seven = *sheet.game.Erasables()[0];
  sheet.Tap(seven.node);
  EXPECT_EQ(seven.ErasureRatio(), 1);
  engine::input.Press({300, 100}, 1);
  sheet.Frames(2);
  Rub(sheet, seven, 2);
  EXPECT_TRUE(seven.IsErased());
  EXPECT_EQ(sheet.game.Erasables()[2]->ErasureRatio(), 1);
  engine::input.Release({300, 100}, 1);
}

}  // namespace minigames::eraser

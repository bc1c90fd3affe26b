#include "minigames/hamburger/hamburger_game.h"

#include <gmock/gmock.h>

#include "engine/input.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::hamburger {
namespace {

struct HamburgerTest : testing::Test {
  framework::RoundRehearsal round{"Hamburger", {.fact = {7, 4}}};
  const DragHamburgerMain& game = round.Get<DragHamburgerMain>();

  DragHamburgerIngredient& Find(bool isInTable) {
    for (auto* each : game.Ingredients())
      if ((each->currentValue % 7 == 0) == isInTable) return *each;
    throw engine::ArgumentException("The tower has none");
  }
  void Pull(DragHamburgerIngredient& filling, float pixels, double seconds) {
    const engine::Vector2 from = round.PixelOf(filling.node);
    round.Drag(from, from + engine::Vector2{pixels, 0}, seconds);
    round.Seconds(.5);
  }
};

}  // namespace

TEST_F(HamburgerTest, AFlickThrowsOutAndASlowPullOnlyMoves) {
  round.Begin();
  auto& filling = Find(false);
  const size_t height = game.Ingredients().size();
  Pull(filling, 60, .5);
  EXPECT_EQ(game.Ingredients().size(), height);
  EXPECT_NEAR(filling.node.position.x, 60 / 72., .1);
  Pull(filling, -200, .15);
  EXPECT_EQ(game.Ingredients().size(), height - 1);
}

TEST_F(HamburgerTest, WhatAnotherFingerInterruptsGoesBack) {
  round.Begin();
  auto& filling = Find(true);
  const float before = filling.node.position.x;
  const engine::Vector2 from = round.PixelOf(filling.node);
  engine::input.Press(from);
  round.Frames(2);
  engine::input.Move(from + engine::Vector2{60, 0});
  round.Seconds(.3);
  EXPECT_GT(filling.node.position.x, before + .5f);
  engine::input.Press({100, 300}, 1);
  round.Seconds(.3);
  EXPECT_NEAR(filling.node.position.x, before, .01f);
}

TEST_F(HamburgerTest, ATowerThatFallsWaitsForTheFinger) {
  round.Begin();
  const engine::Vector2 from = round.PixelOf(Find(false).node);
  round.Drag(from, from + engine::Vector2{250, 0}, .15);
  round.Seconds(.2);
  engine::input.Press(round.PixelOf(Find(false).node));
  round.Frames(2);
  const auto& top = game.Ingredients().back()->node.position;
  const float height = top.y;
  round.Seconds(.5);
  EXPECT_FLOAT_EQ(top.y, height);
}

TEST_F(HamburgerTest, AWrongFlickIsExplainedAndRecorded) {
  round.Begin();
  auto& filling = Find(true);
  const int value = filling.currentValue;
  Pull(filling, 250, .15);
  const auto& end = round.End();
  ASSERT_EQ(end.questions.size(), 1);
  EXPECT_EQ(end.questions[0].multiplication, core::Multiplication(7, value / 7));
  EXPECT_FALSE(end.questions[0].success);
  EXPECT_TRUE(round.Get<framework::NoticeView>().content->text.ends_with(std::to_string(value)));
}

TEST_F(HamburgerTest, RecordsEachMultipleThatStaysIn) {
  EXPECT_TRUE(round.Answer(true));
  const size_t left = game.Ingredients().size();
  const auto& questions = round.End().questions;
  EXPECT_EQ(questions.size(), left);
  for (auto& question : questions) EXPECT_TRUE(question.success);
}

TEST_F(HamburgerTest, CanBeLostByATester) {
  round.Begin();
  game.OverrideActivityCompletion().Complete(false);
  EXPECT_FALSE(round.End().success);
}

TEST_F(HamburgerTest, WhereAWrongSliceStaysNoMultipleInTheTowerIsKnown) {
  round.Begin();
  const int intruder = Find(false).currentValue;
  std::vector<int> multiples, recorded;
  for (auto* each : game.Ingredients())
    if (each->currentValue % 7 == 0) multiples.push_back(each->currentValue);
  EXPECT_FALSE(round.Wait());
  for (auto& question : round.End().questions) {
    EXPECT_FALSE(question.success);
    recorded.push_back(question.multiplication.Product());
  }
  EXPECT_EQ(recorded, multiples);
  EXPECT_THAT(round.Get<framework::NoticeView>().content->text,
              testing::HasSubstr(std::to_string(intruder)));
}

TEST_F(HamburgerTest, WhatFliesAsTheTimeEndsStillLeaves) {
  round.Begin();
  const auto isIntruder = [](auto* each) { return each->currentValue % 7 != 0; };
  while (std::ranges::count_if(game.Ingredients(), isIntruder) > 1) Pull(Find(false), 250, .15);
  const engine::Vector2 from = round.PixelOf(Find(false).node);
  round.Drag(from, from + engine::Vector2{90, 0}, .1);
  round.Get<framework::Timer>().StopTimer();
  EXPECT_TRUE(round.End().success);
}

}  // namespace minigames::hamburger

#include "minigames/space_chicken/space_chicken_game.h"

#include <gtest/gtest.h>

#include "minigames/framework/round_rehearsal.h"

namespace minigames::space_chicken {
namespace {

struct SpaceChickenTest : testing::Test {
  framework::RoundRehearsal round{"SpaceChicken", {.fact = {3, 4}}};
  const SpaceChickenBoard& board = round.Get<SpaceChickenBoard>();

  void Slide(float columns) {
    const engine::Vector2 grip = round.PixelOf(round.Find("Grip"));
    round.Drag(grip, grip + engine::Vector2{columns * caseWidth, 0});
    round.Seconds(.3);
  }
};

}  // namespace

TEST_F(SpaceChickenTest, WholeColumnsComeOutAndTheBoardHasTwoEnds) {
  round.Begin();
  Slide(2.8f);
  EXPECT_EQ(board.NowValue(), 2);
  EXPECT_NEAR(board.node.position.x, 2 * caseWidth, .5);
  for (float slip : {-.2f, .2f, -.2f}) {  // who touches it again loses nothing
    Slide(slip);
    EXPECT_EQ(board.NowValue(), 2);
  }
  Slide(12);
  EXPECT_EQ(board.NowValue(), 9);
  Slide(-12);
  EXPECT_EQ(board.NowValue(), 0);
}

TEST_F(SpaceChickenTest, ATapDoesNotStopTheHandleBetweenTwoColumns) {
  round.Begin();
  const engine::Vector2 grip = round.PixelOf(round.Find("Grip"));
  round.Drag(grip, grip + engine::Vector2{2.8f * caseWidth, 0});
  round.Tap("Grip");
  round.Seconds(.3);
  EXPECT_NEAR(board.node.position.x, 2 * caseWidth, .5);
}

TEST_F(SpaceChickenTest, ARowWithoutAColumnStaysBehind) {
  for (int columns : {0, 2, 3, 5}) {
    framework::RoundRehearsal round("SpaceChicken", {.fact = {3, 4}});
    round.Begin();
    const engine::Vector2 grip = round.PixelOf(round.Find("Grip"));
    round.Drag(grip, grip + engine::Vector2{(columns + .5f) * caseWidth, 0});
    EXPECT_EQ(round.PressTimer(), columns == 3);
    const auto& boarded = *round.Get<SpaceChickenBase>().digitScreenR;
    EXPECT_TRUE(round.Until([&] { return boarded.text->text == "2 x 4"; }, 14));
    EXPECT_TRUE(boarded.node.IsOn());
    const auto& formula = round.Get<app::look::FormulaView>();
    EXPECT_EQ(formula.text + formula.answer, "4x3=12") << "as it was asked";
    round.Seconds(14);
    EXPECT_EQ(round.Get<SpaceChickenBoard>().ActiveRocketPlaces().size(), std::min(columns, 3) * 4);
    if (columns != 3)
      EXPECT_EQ(round.Find("FormulaFailed").Find<engine::Label>()->text, "4 x 3\n=\n3 x 4");
    EXPECT_EQ(round.End().questions[0].success, columns == 3);
  }
}

}  // namespace minigames::space_chicken

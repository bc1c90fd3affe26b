#include "minigames/gardening/gardening_sandbox.h"

#include <gtest/gtest.h>

#include "engine/camera.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::gardening {

struct GardeningSandboxTest : testing::Test {
  void Open(core::Multiplication fact) {
    round.emplace("GardeningSandbox", core::ActivityRoundSettings{
                                          .fact = fact, .speed = core::ActivitySpeed::Infinite});
    game = &round->Get<GardeningSandbox>();
    board = &round->Get<GardeningBoard>();
    round->Begin();
  }
  /// From the middle of one cell to that of another.
  void Drag(Coordinate from, Coordinate to) {
    const auto pixelOf = [&](Coordinate cell) {
      const float middle = (board->CurrentBoardSize() - 1) / 2.f;
      const auto place = cell.ToVector() - engine::Vector2{middle, middle};
      return engine::Camera::MainView()
          .WorldToScreen(board->node.World().Apply(place * board->CaseSize()))
          .Flat();
    };
    round->Drag(pixelOf(from), pixelOf(to));
  }
  const std::string& Answer() const { return game->farmer->speech2Text->text; }
  std::optional<framework::RoundRehearsal> round;
  GardeningSandbox* game = nullptr;
  GardeningBoard* board = nullptr;
};

TEST_F(GardeningSandboxTest, AnyRectangleOfThatManyIsRight) {
  const struct {
    int columns, rows;
    bool isRight;
    std::string answer;
    PlantStatus plants;
  } cases[]{{3, 8, true, "3x8", PlantStatus::Ripe},
            {8, 3, true, "8x3", PlantStatus::Ripe},
            {4, 5, false, "4x6", PlantStatus::Dry}};
  for (const auto& [columns, rows, isRight, answer, plants] : cases) {
    SCOPED_TRACE(answer);
    Open({4, 6});
    EXPECT_EQ(game->farmer->speechText->text, "24");
    board->Init(8, 4, 6, 0);  // without obstacles
    Drag({1, 1}, {columns, rows});
    EXPECT_EQ(game->NowDimension(), Coordinate(columns, rows));
    EXPECT_EQ(round->PressTimer(), isRight);
    EXPECT_EQ(Answer(), answer);
    EXPECT_EQ(board->ActivePlantArray()[0][0]->Status(), plants);
    const auto& questions = round->End().questions;
    ASSERT_EQ(questions.size(), 1);
    EXPECT_EQ(questions[0].multiplication, core::Multiplication(4, 6));
    EXPECT_EQ(questions[0].success, isRight);
  }
}

TEST_F(GardeningSandboxTest, WhatIsSeenIsJudged) {
  Open({2, 3});
  board->Init(4, 2, 3, 0);
  Drag({0, 0}, {1, 2});
  round->Tap("Snowman");  // beside the board
  EXPECT_EQ(game->NowDimension(), Coordinate(2, 3));
  Drag({0, 0}, {1, 2});  // the same again
  EXPECT_EQ(board->ActivePlantArray().size(), 2);
  Drag({3, 3}, {3, 3});  // a tap wipes the others
  EXPECT_EQ(game->NowDimension(), Coordinate(1, 1));
  EXPECT_FALSE(round->PressTimer());
}

TEST_F(GardeningSandboxTest, AFingerMayBeginBesideTheBoard) {
  Open({9, 9});
  board->Init(10, 9, 9, 0);
  for (const auto& [from, to] :
       {std::pair{Coordinate(-1, 0), Coordinate(8, 8)}, {Coordinate(10, 10), Coordinate(1, 1)}}) {
    Drag(from, to);
    EXPECT_EQ(game->NowDimension(), Coordinate(9, 9));
  }
}

TEST_F(GardeningSandboxTest, NothingPlantedIsWrong) {
  Open({7, 5});
  EXPECT_FALSE(round->PressTimer());
  EXPECT_EQ(Answer(), "7x5");
}

TEST_F(GardeningSandboxTest, ARoundThatIsWonFromOutsideTellsItsTask) {
  Open({7, 5});
  round->Game().OverrideActivityCompletion().Complete(true);
  round->End();
  EXPECT_EQ(Answer(), "7x5");
}

TEST_F(GardeningSandboxTest, HarderGardensHaveMoreObstacles) {
  using enum core::ActivityDifficulty;
  for (const auto [difficulty, fewest, most] :
       {std::tuple{Easy, 1, 2}, {Medium, 2, 3}, {Hard, 3, 5}})
    for (int seed = 0; seed < 5; seed++) {
      framework::RoundRehearsal round("GardeningSandbox",
                                      {.fact = {3, 3}, .difficulty = difficulty}, seed);
      round.Begin();
      const auto count = round.Get<GardeningBoard>().ActiveObstacleCoordinates().size();
      EXPECT_GE(count, fewest);
      EXPECT_LE(count, most);
    }
}

}  // namespace minigames::gardening

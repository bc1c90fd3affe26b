#include "minigames/gardening/gardening_board.h"

#include <gtest/gtest.h>

#include "engine/rehearsal.h"
#include "minigames/gardening/garden_bed.h"
#include "minigames/gardening/gardening_sounds.h"
#include "minigames/gardening/summer_garden.h"

namespace minigames::gardening {

struct GardeningBoardTest : testing::Test {
  static constexpr float width = 720;  // 10 in the world
  engine::Rehearsal rehearsal{{.build = [](engine::Scene& scene) {
    AddBoard(scene.AddChild("Garden"), {},
             {.width = width, .obstacles = summerObstacles, .grow = GetGardeningSounds().grow});
  }}};
  GardeningBoard& board = rehearsal.Get<GardeningBoard>();
};

TEST_F(GardeningBoardTest, ItIsALittleLargerThanTheFactAndLeavesRoomForIt) {
  const struct {
    int columns, rows;
    std::vector<int> sizes;
  } cases[]{{1, 1, {4}}, {3, 2, {4, 6}}, {4, 8, {10}}, {10, 10, {10}}, {9, 1, {10}}};
  for (const auto& [columns, rows, sizes] : cases)
    for (int obstacles : {0, 3, 200}) {
      SCOPED_TRACE(engine::Format("{0}x{1}, {2}", columns, rows, obstacles));
      board.Init(std::max(columns, rows), columns, rows, obstacles);
      const int size = board.CurrentBoardSize();
      EXPECT_TRUE(std::ranges::count(sizes, size)) << size;
      EXPECT_EQ(board.ActiveObstacleCoordinates().size(),
                std::min(obstacles, size * size - columns * rows));
      board.PresetValue(columns, rows);
      const auto plants = board.ActivePlantArray();
      ASSERT_EQ(plants.size(), columns);
      EXPECT_EQ(plants.front().size(), rows);
    }
}

TEST_F(GardeningBoardTest, AWayOverTheBoardTakesAllCellsThatItTouches) {
  board.Init(3, 3, 3, 0);
  const float cell = board.CaseSize();
  const auto at = [&](float x, float y) {
    return engine::Vector2{x * cell - board.width / 2, y * cell - board.width / 2};
  };
  EXPECT_EQ(board.SetSelectedDimension(at(1.5, 1.5), at(3.5, 2.5)), Coordinate(3, 2));
  EXPECT_EQ(board.SetSelectedDimension(at(3.5, 2.5), at(1.5, 1.5)), Coordinate(3, 2));
  EXPECT_EQ(board.SetSelectedDimension(at(-2, -1), at(.5, 1.5)), Coordinate(1, 2));
  const int size = board.CurrentBoardSize();
  EXPECT_EQ(board.SetSelectedDimension(at(2.5, .5), at(99, 99)), Coordinate(size - 2, size));
  for (float place : {-2.f, 0.f, 2.f, 99.f}) {  // beside the board and on its lines
    SCOPED_TRACE(place);
    EXPECT_EQ(board.SetSelectedDimension(at(place, place), at(place, place)), Coordinate(1, 1));
  }
}

TEST_F(GardeningBoardTest, WhatMeetsAnObstacleChangesNothing) {
  board.Init(3, 3, 3, 1);
  const auto [x, y] = board.ActiveObstacleCoordinates().front();
  EXPECT_TRUE(board.TouchObstacle(x, y));
  board.PresetValue(2, 1);
  EXPECT_EQ(board.SetSelectedDimension(1, 1, x, y), Coordinate(2, 1));
  EXPECT_EQ(board.ActivePlantArray().size(), 2);
  board.Clear(false);
  EXPECT_EQ(board.SetSelectedDimension(1, 1, x, y), std::nullopt);
  EXPECT_TRUE(board.ActivePlantArray().empty());
}

}  // namespace minigames::gardening

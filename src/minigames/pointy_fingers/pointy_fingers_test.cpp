#include "minigames/pointy_fingers/pointy_fingers_main.h"

#include <gtest/gtest.h>

#include "minigames/framework/round_rehearsal.h"

namespace minigames::pointy_fingers {
using enum core::ActivityDifficulty;

struct PointyFingersRound : framework::RoundRehearsal {
  const PointyFingersMain& game = Get<PointyFingersMain>();

  PointyFingersRound(core::Multiplication fact, core::ActivityDifficulty difficulty, int seed = 1)
      : RoundRehearsal("PointyFingers", {.fact = fact, .difficulty = difficulty}, seed) {
    Begin();
    Seconds(1.1);  // the arms come down
  }
  engine::Vector2 Hand(int side) const { return PixelOf(*game.arms[side]->handTransform); }
  /// False if that number isn't there.
  bool Point(int side, int value) {
    const auto& numbers = game.arms[side]->targetNumbers;
    const auto number = std::ranges::find(numbers, value, &PointyFingersNumber::currentValue);
    if (number == numbers.end()) return false;
    Drag(Hand(side), PixelOf((*number)->node));
    return true;
  }
  std::string Records() {
    std::string all;
    for (const auto& result : End().questions)
      all += engine::Format("{0} {1} {2}, ", result.multiplication,
                            std::lround(100 * result.probability), result.success);
    return all;
  }
};

TEST(PointyFingersTest, AnyPairThatMakesItIsRightAndRecorded) {
  bool wasThere = false;
  for (int seed = 1; seed < 30 && !wasThere; seed++) {
    PointyFingersRound round({3, 4}, Hard, seed);
    if (!round.Point(0, 6) || !round.Point(1, 2)) continue;
    wasThere = true;
    EXPECT_TRUE(round.PressTimer());
    round.Point(0, 3);  // it swings, and changes nothing
    EXPECT_TRUE(round.Records().starts_with("6x2 "));
  }
  EXPECT_TRUE(wasThere);
}

TEST(PointyFingersTest, RecordsWhatCouldHaveBeenMade) {
  for (int seed = 1; seed < 12; seed++) {
    PointyFingersRound round({4, 4}, Hard, seed);
    const auto has = [&](int side, int value) {
      return std::ranges::count(round.game.arms[side]->targetNumbers, value,
                                &PointyFingersNumber::currentValue) > 0;
    };
    const bool small = has(0, 2) && has(1, 8), large = has(0, 8) && has(1, 2);
    EXPECT_FALSE(round.PressTimer());
    const std::string records = round.Records();
    const std::string chance = std::to_string(4 * (1 + small + large));
    EXPECT_NE(records.find("4x4 " + chance + " "), records.npos) << records;
    EXPECT_EQ(std::ranges::count(records, 'x'), 1 + (small || large)) << records;
  }
}

TEST(PointyFingersTest, AnArmThatPointsAtNothingIsNoNumber) {
  PointyFingersRound round({1, 1}, Easy);
  EXPECT_EQ(round.game.arms[0]->Value(), -1);
  EXPECT_FALSE(round.PressTimer());
}

TEST(PointyFingersTest, ArmsLetGoBetweenNumbersTurnToTheNearest) {
  PointyFingersRound round({7, 8}, Easy);
  for (int side : {0, 1}) {
    const auto& arm = *round.game.arms[side];
    const auto hand = round.Hand(side);
    round.Drag(hand, hand + engine::Vector2{side ? 60.f : -60.f, 0});
    EXPECT_EQ(arm.Value(), -1);
  }
  round.Seconds(.3);
  for (auto* arm : round.game.arms) EXPECT_EQ(arm->Value(), arm->targetNumbers[0]->currentValue);
}

}  // namespace minigames::pointy_fingers

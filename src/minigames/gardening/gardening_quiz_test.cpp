#include "minigames/gardening/gardening_quiz.h"

#include <gtest/gtest.h>

#include "minigames/framework/round_rehearsal.h"

namespace minigames::gardening {
using enum PlantStatus;

struct GardeningQuizTest : testing::Test {
  void Open(core::Multiplication fact) {
    round.emplace("GardeningQuiz", core::ActivityRoundSettings{
                                       .fact = fact, .speed = core::ActivitySpeed::Infinite});
    round->Begin();
  }
  void Pump(int times) {
    for (; times > 0; times--) {
      round->Tap("Pump");
      round->Seconds(.3);
    }
  }
  /// Of each row, from the lowest; all plants of a row are alike.
  std::vector<PlantStatus> Rows() const {
    const auto plants = round->Get<GardeningBoard>().ActivePlantArray();
    std::vector<PlantStatus> rows;
    for (size_t row = 0; row < plants.front().size(); row++) {
      for (auto& column : plants) EXPECT_EQ(column[row]->Status(), plants.front()[row]->Status());
      rows.push_back(plants.front()[row]->Status());
    }
    return rows;
  }
  std::optional<framework::RoundRehearsal> round;
};

TEST_F(GardeningQuizTest, OnePumpWatersOneRow) {
  const struct {
    int pumps;
    std::vector<PlantStatus> rows;
  } cases[]{
      {0, {Dry, Dry, Dry, Dry, Dry}},
      {3, {Ripe, Ripe, Ripe, Dry, Dry}},
      {5, {Ripe, Ripe, Ripe, Ripe, Ripe}},
  };
  for (auto& [pumps, rows] : cases) {
    SCOPED_TRACE(pumps);
    Open({7, 5});
    Pump(pumps);
    EXPECT_EQ(round->Get<GardeningWaterBar>().Value(), 7 * pumps);
    EXPECT_EQ(round->PressTimer(), pumps == 5);
    round->Seconds(2.5);
    EXPECT_EQ(Rows(), rows);
    EXPECT_EQ(round->Get<GardeningQuizFarmer>().speechText->text, "35");
    // The tank is empty by now, and changes nothing.
    const auto& questions = round->End().questions;
    ASSERT_EQ(questions.size(), 1);
    EXPECT_EQ(questions[0].success, pumps == 5);
  }
}

TEST_F(GardeningQuizTest, TooMuchWaterEndsTheRound) {
  Open({4, 2});
  Pump(3);
  EXPECT_FALSE(round->GetScene().root.FindBelow<framework::Timer>()->IsPlaying());
  round->Seconds(1.5);
  EXPECT_EQ(Rows(), (std::vector{Wet, Ripe}));
  EXPECT_TRUE(round->Get<GardeningQuizFarmer>().vfxSweat->IsPlaying());
  EXPECT_FALSE(round->End().success);
}

TEST_F(GardeningQuizTest, TapsThatComeTwicePumpOnce) {
  Open({3, 4});
  for (const double pause : {0., .13, .04, .13}) {  // the level rises meanwhile, or has just risen
    round->Tap("Pump");
    round->Seconds(pause);
    round->Tap("Pump");
    round->Seconds(.3);
  }
  EXPECT_TRUE(round->PressTimer());
}

}  // namespace minigames::gardening

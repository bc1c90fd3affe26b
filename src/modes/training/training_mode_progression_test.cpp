#include "modes/training/training_mode_progression.h"

#include <gtest/gtest.h>

#include "engine/errors_test.h"

namespace modes::training {
namespace {

TEST(TrainingModeProgressionTest, ANewLevelOfATableIsNews) {
  struct Case {
    int from, to;
    bool isNews;
  };
  for (auto [from, to, isNews] : {Case{7, 8, true}, Case{4, 7, false}, Case{8, 7, true}}) {
    TrainingModeTableProgression table(
        {.infiniteModeHighScore = from, .isTableButtonSeen = true, .isInfiniteButtonSeen = true});
    table.SetInfiniteModeHighScore(to);
    EXPECT_EQ(table.IsTableButtonSeen(), !isNews) << from << " to " << to;
    EXPECT_EQ(table.IsInfiniteButtonSeen(), !isNews) << from << " to " << to;
  }
}

TEST(TrainingModeProgressionTest, TakesOverWhatItKnowsOfARecord) {
  const auto progression = MakeTrainingModeProgression();
  progression->GetTable(2).SetUnlocked(true);
  const auto state = std::make_shared<core::TrainingModeProgressionData>();
  state->infiniteModeHighScore = 12;
  state->tables = {{.tableNumber = 3,
                    .infiniteModeHighScore = 9,
                    .unlocked = true,
                    .challenges = {{2, true, true}, {77, true, true}}},
                   {.tableNumber = 42, .unlocked = true}};
  progression->SetState(state);
  EXPECT_FALSE(progression->GetTable(2).Unlocked());
  EXPECT_EQ(progression->GetTable(3).GetTableProgressionLevel(), 2);

  const auto kept = progression->GetState();
  EXPECT_EQ(kept->infiniteModeHighScore, 12);
  EXPECT_EQ(kept->tables.size(), 10);
  EXPECT_EQ(kept->ChallengeCompleteCount(), 1);
  EXPECT_EQ(kept->tables[2].challenges.size(), 5);
  EXPECT_TRUE(kept->tables[2].challenges[1].isChallengeButtonSeen);
  EXPECT_TRUE(progression->GetChallenge(3, 2).Completed());

  int refreshes = 0;
  progression->onRefresh.Add(progression.get(), [&] { refreshes++; });
  progression->Clear();
  EXPECT_EQ(refreshes, 1);
  EXPECT_EQ(progression->GetState()->ChallengeCompleteCount(), 0);
}

TEST(TrainingModeProgressionTest, IsInFocusOnceTheFirstTableIsOpen) {
  const auto progression = MakeTrainingModeProgression();
  progression->SetIsTrainingModeFocused(true);
  EXPECT_FALSE(progression->IsTrainingModeFocused());
  progression->GetTable(1).SetUnlocked(true);
  EXPECT_TRUE(progression->IsTrainingModeFocused());
}

TEST(TrainingModeProgressionTest, TellsWhatDoesNotExist) {
  const auto progression = MakeTrainingModeProgression();
  EXPECT_EQ(engine::ErrorOf([&] { progression->GetTable(0); }),
            "Table 0 does not exist in the table progression : "
            "Sequence contains no matching element");
  EXPECT_THROW(progression->GetChallenge(1, 4), engine::KeyNotFoundException);
}

}  // namespace
}  // namespace modes::training

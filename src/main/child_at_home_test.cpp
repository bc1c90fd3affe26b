#include "main/child_at_home.h"

#include <gmock/gmock.h>

TEST(ChildAtHomeTest, KeepsWhatItEarnsFromDayToDay) {
  using enum ChildAtHome::Evening;
  ChildAtHome child;
  for (const auto evening : {LeavesTheGame, EndsTheProgram, EmptyBattery, EmptyBattery})
    child.PlayDay(12, evening);
  EXPECT_GT(child.Earned().brainLevel, 0);
  EXPECT_GT(child.Earned().challenges, 0);
  for (const char* screen : {"ScHub", "ScTrainingMode", "ScMultiplicationTable", "ScMiniGames",
                             "ScStoryline", "ScTableSheet", "ScStageResultMenu"})
    EXPECT_THAT(child.Visits(), testing::Contains(testing::Key(screen)))
        << child.Earned().ToString();
}

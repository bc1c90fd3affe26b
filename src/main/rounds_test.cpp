#include "main/rounds.h"

#include <gtest/gtest.h>

#include "main/simulated_child.h"

TEST(RoundsTest, AChildPlaysAllGamesInTurn) {
  SimulatedChild child(minigames::framework::MiniGameCatalog::All());
  for (int round = 0; round < 40; round++) child.PlayRound();
  using State = SimulatedChild::State;
  EXPECT_GT(child.Ended(State::Complete), 0);
  EXPECT_GT(child.Ended(State::Failure), 0);
  EXPECT_GT(child.Ended(State::Timeout), 0);
  EXPECT_EQ(child.Ended(State::Awake), 0);
}

TEST(RoundsTest, AChildPlaysRunsToTheirEnd) {
  using State = SimulatedChild::State;
  SimulatedChild child;
  for (int run = 0; run < 4; run++) {
    const auto result = child.PlayRun();
    int failures = 0;
    for (auto& [state, activity] : result->activityResults) {
      EXPECT_NE(state->state, State::Awake) << activity->name;
      // Some games record only what was answered.
      EXPECT_TRUE(!state->questions.empty() || state->state != State::Failure) << activity->name;
      failures += state->state != State::Complete;
    }
    EXPECT_EQ(result->IsStageComplete(), failures < 3);
    EXPECT_LE(failures, 3);
  }
}

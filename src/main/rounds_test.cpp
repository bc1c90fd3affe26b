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

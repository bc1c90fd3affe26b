#include "main/rounds.h"

#include <gtest/gtest.h>

#include "main/simulated_child.h"

TEST(RoundsTest, AChildPlaysManyOfThemAndEachEndsInAState) {
  SimulatedChild child;
  for (int round = 0; round < 40; round++) ASSERT_TRUE(child.PlayRound()) << "round " << round;
  using State = SimulatedChild::State;
  EXPECT_GT(child.Ended(State::Complete), 0);
  EXPECT_GT(child.Ended(State::Failure), 0);
  EXPECT_GT(child.Ended(State::Timeout), 0);
  EXPECT_EQ(child.Ended(State::Awake), 0);
  EXPECT_EQ(child.WrongRecords(), 0);
}

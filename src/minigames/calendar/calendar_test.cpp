#include <gtest/gtest.h>

#include "engine/input.h"
#include "minigames/calendar/calendar_game.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::calendar {
using enum core::ActivityDifficulty;

struct CalendarTest : testing::Test {
  void Open(core::Multiplication fact, core::ActivityDifficulty difficulty = Easy, int seed = 1) {
    round.emplace("Calendar", core::ActivityRoundSettings{.fact = fact, .difficulty = difficulty},
                  seed);
    game = &round->Get<CalendarMain>();
    round->Begin();
    sheet = round->PixelOf(*game->calendar->sheetHolder);
  }
  void Tear(int times) {
    for (; times > 0; times--) {
      round->Drag(sheet, sheet - engine::Vector2{60, 220}, .1);
      round->Seconds(.2);
    }
  }
  int DaysLeft() const { return game->Target().Product() - game->calendar->CurrentDay(); }
  std::optional<framework::RoundRehearsal> round;
  CalendarMain* game = nullptr;
  engine::Vector2 sheet;
};

TEST_F(CalendarTest, ADayTooManyEndsTheRound) {
  Open({3, 4});
  Tear(DaysLeft());
  EXPECT_TRUE(round->Get<framework::Timer>().IsPlaying());
  EXPECT_EQ(game->calendar->CurrentDay(), 12);
  Tear(1);
  const auto& state = round->End();
  EXPECT_EQ(state.state, core::ActivityState::State::Failure);
  EXPECT_FALSE(state.questions[0].success);
}

TEST_F(CalendarTest, HowManySheetsThereAre) {
  const struct {
    core::ActivityDifficulty difficulty;
    core::Multiplication fact;
    int least, most;
  } cases[] = {{Medium, {3, 4}, 2, 11},
               {Medium, {7, 8}, 15, 19},
               {Easy, {3, 4}, 1, 9},
               {Easy, {2, 2}, 1, 3}};
  for (const auto& [difficulty, fact, least, most] : cases)
    for (int seed = 1; seed < 12; seed++) {
      Open(fact, difficulty, seed);
      EXPECT_GE(DaysLeft(), least);
      EXPECT_LE(DaysLeft(), most);
    }
}

TEST_F(CalendarTest, SmallHandsHaveTimeForEachSheet) {
  for (int seed = 1; seed < 6; seed++) {
    Open({10, 10}, Hard, seed);
    round->Seconds(4);
    for (int left = DaysLeft(); left > 0; left--) {
      Tear(1);
      round->Seconds(.4);
    }
    EXPECT_TRUE(round->Get<framework::Timer>().IsPlaying());
    EXPECT_EQ(DaysLeft(), 0);
  }
}

TEST_F(CalendarTest, AnotherFingerHoldsTheSheetWhereItIsOrLetsItGoBack) {
  Open({3, 4});
  const auto& top = *game->calendar->sheetHolder->Children().back();
  engine::input.Press(sheet);
  round->Frames(1);
  engine::input.Move(sheet + engine::Vector2{0, 60});
  round->Frames(1);
  engine::input.Press(sheet, 1);
  round->Seconds(.2);
  EXPECT_NEAR((round->PixelOf(top) - sheet).Length(), 60, 1);
  engine::input.Press({40, 400}, 2);  // beside the calendar
  round->Seconds(.2);
  EXPECT_NEAR((round->PixelOf(top) - sheet).Length(), 0, 1);
}

TEST_F(CalendarTest, WhatTheHandHoldsWhenTheTimeIsOver) {
  for (const int left : {0, 1, 2}) {
    SCOPED_TRACE(left);
    int seed = 1;
    do Open({3, 4}, Easy, seed++);
    while (DaysLeft() < 3);
    Tear(DaysLeft() - left);
    engine::input.Press(sheet);
    round->Frames(2);
    engine::input.Move(sheet - engine::Vector2{0, 60});
    round->Frames(2);
    round->Get<framework::Timer>().StopTimer();
    round->Seconds(.5);
    engine::input.Release(sheet);
    EXPECT_EQ(DaysLeft(), std::max(0, left - 1));
    EXPECT_EQ(round->End().questions[0].success, left < 2);
  }
}

}  // namespace minigames::calendar

#include <gtest/gtest.h>

#include "minigames/bouncer/bouncer_game.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::bouncer {
using enum core::ActivityDifficulty;
using core::Multiplication;
using engine::Vector2;

struct BouncerTest : testing::Test {
  static constexpr Vector2 in{250, 0}, out{-250, 0};

  /// A round whose first guest belongs to the table, or doesn't, and stands at the bouncer.
  void Open(bool belongs, core::ActivityDifficulty difficulty = Easy) {
    int seed = 0;
    do {
      round.emplace("Bouncer",
                    core::ActivityRoundSettings{.fact = {7, 3}, .difficulty = difficulty}, ++seed);
      game = &round->Get<BouncerGame>();
      round->Begin();
    } while (Belongs() != belongs);
    number = game->queue->CurrentPlayer()->CurrentValue();
    round->Until([this] { return game->IsAsking(); });
  }
  bool Belongs() const { return game->queue->CurrentPlayer()->CurrentValue() % 7 == 0; }
  void Swipe(Vector2 way, double seconds = .1) {
    const Vector2 guest = round->PixelOf(game->queue->CurrentPlayer()->node);
    round->Drag(guest, guest + way, seconds);
  }
  bool IsTimeRunning() const { return round->Get<framework::Timer>().IsPlaying(); }

  std::optional<framework::RoundRehearsal> round;
  BouncerGame* game = nullptr;
  int number = 0;
};

TEST_F(BouncerTest, WhoeverIsJudgedWronglyEndsTheRound) {
  for (const bool belongs : {true, false}) {
    SCOPED_TRACE(belongs);
    Open(belongs);
    Swipe(belongs ? out : in);
    round->Seconds(2);
    EXPECT_FALSE(IsTimeRunning());
    EXPECT_TRUE(game->queue->door->doorClose->IsOn());
    EXPECT_EQ(game->bouncer->loseSpeech->IsOn(), belongs);
    if (belongs) EXPECT_EQ(game->bouncer->loseSpeechText->text, std::to_string(number));
    const auto& state = round->End();
    EXPECT_EQ(state.state, core::ActivityState::State::Failure);
    std::vector<Multiplication> asked;
    for (auto& question : state.questions) {
      asked.push_back(question.multiplication);
      EXPECT_FALSE(question.success);
      EXPECT_FLOAT_EQ(question.probability, .5f);
    }
    std::vector<Multiplication> expected{{7, number / 7}};
    if (!belongs) expected.insert(expected.begin(), {7, number / 7 + 1});
    if (expected.back().multiplicand == 0) expected.pop_back();
    EXPECT_EQ(asked, expected);
  }
}

TEST_F(BouncerTest, TheDoorOpensForThoseWhoBelong) {
  Open(true);
  Swipe(in);
  EXPECT_FALSE(game->queue->door->doorClose->IsOn());
  round->Until([this] { return game->IsAsking(); });
  EXPECT_TRUE(game->queue->door->doorClose->IsOn());
  EXPECT_EQ(game->queue->Count(), 2);
}

TEST_F(BouncerTest, ASwipeAtAWaitingGuestIsQuickOrLong) {
  for (const auto [way, seconds] : {std::pair{out, 4.}, {Vector2{0, 250}, .1}}) {  // up isn't in
    Open(false);
    round->Tap(Vector2{300, 300});
    Swipe({90, 0}, 1);
    EXPECT_EQ(game->queue->Count(), 3);
    Swipe(way, seconds);
    EXPECT_EQ(game->queue->Count(), 2);
    Swipe(in);  // while that one flies
    EXPECT_EQ(game->queue->Count(), 2);
    round->Until([this] { return game->IsAsking(); });
    EXPECT_TRUE(IsTimeRunning());
  }
}

TEST_F(BouncerTest, TimeStandsStillWhileOnlyTheLastGuestFlies) {
  for (const auto [difficulty, count] : {std::pair{Easy, 3}, {Medium, 5}, {Hard, 7}}) {
    Open(true, difficulty);
    EXPECT_EQ(game->queue->Count(), count);
    EXPECT_FLOAT_EQ(game->State()->defaultTime, 5 + 4.5f * count);
    while (game->queue->Count()) {
      EXPECT_TRUE(IsTimeRunning());
      Swipe(Belongs() ? in : out);
      if (game->queue->Count()) round->Until([this] { return game->IsAsking(); });
    }
    EXPECT_FALSE(IsTimeRunning());
    round->Tap("TimerButton");
    EXPECT_TRUE(round->End().success);
  }
}

TEST_F(BouncerTest, WhoLandsAfterTheEndChangesNothing) {
  Open(false);
  Swipe(out);
  EXPECT_FALSE(round->PressTimer());
  round->Seconds(3);
  EXPECT_FALSE(game->IsAsking());
  EXPECT_FALSE(IsTimeRunning());
  EXPECT_TRUE(game->bouncer->loseAnimator->IsOn());
  for (auto& question : round->End().questions) EXPECT_TRUE(question.success);
}

}  // namespace minigames::bouncer

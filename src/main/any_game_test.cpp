// Every mini-game, played by everybody.
#include <gmock/gmock.h>

#include "engine/application.h"
#include "minigames/framework/mini_game.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::framework {
namespace {
using core::ActivityDifficulty;
using State = core::ActivityState::State;

class AnyGame : public testing::TestWithParam<const MiniGame*> {
 protected:
  const MiniGame& game = *GetParam();

  /// At each difficulty with the smallest, the largest and some other fact.
  void ForEachRound(const std::function<void(const core::ActivityRoundSettings&)>& play) {
    auto facts = game.Facts();
    ASSERT_FALSE(facts.empty());
    std::ranges::stable_sort(facts, {}, &core::Multiplication::Product);
    for (const auto& fact : {facts.front(), exampleFact, facts.back()})
      for (int difficulty = 0; difficulty < 3; difficulty++) {
        core::ActivityRoundSettings settings{.fact = fact,
                                             .difficulty = ActivityDifficulty(difficulty)};
        SCOPED_TRACE(engine::Format("{0} at difficulty {1}", fact, difficulty));
        play(settings);
      }
  }

  /// What the learner's record gets must make sense, and agree with the end.
  static void CheckRecords(const core::ActivityState& state, core::Multiplication fact) {
    EXPECT_EQ(state.success, state.state == State::Complete);
    bool hasFailed = false;
    for (const auto& question : state.questions) {
      SCOPED_TRACE(question.ToString());
      EXPECT_EQ(question.multiplication.multiplier, fact.multiplier);
      EXPECT_TRUE(question.HasValidMultiplication());
      EXPECT_GT(question.probability, 0);
      EXPECT_LT(question.probability, 1);
      hasFailed |= !question.success;
    }
    if (!state.questions.empty()) EXPECT_EQ(hasFailed, !state.success);
  }
};

TEST_P(AnyGame, TellsRightFromWrong) {
  ForEachRound([this](const auto& settings) {
    for (const bool isRight : {true, false}) {
      SCOPED_TRACE(isRight ? "right" : "wrong");
      RoundRehearsal round(game.Name(), settings);
      EXPECT_EQ(round.Answer(isRight), isRight);
      CheckRecords(round.End(), settings.fact);
    }
  });
}

TEST_P(AnyGame, EndsWhenNobodyAnswers) {
  ForEachRound([this](const auto& settings) {
    for (const bool isPressed : {true, false}) {
      SCOPED_TRACE(isPressed ? "the timer is pressed" : "the time is over");
      RoundRehearsal round(game.Name(), settings);
      isPressed ? round.PressTimer() : round.Wait();
      CheckRecords(round.End(), settings.fact);
    }
  });
}

TEST_P(AnyGame, CanBeLeftAtAnyMoment) {
  for (const double seconds : {0., .05, .5, 2., 4.})
    for (const char* answer : {"none yet", "right", "wrong"}) {
      SCOPED_TRACE(engine::Format("{0} s, answer: {1}", seconds, answer));
      RoundRehearsal round(game.Name());
      if (answer != std::string("none yet")) round.Answer(answer == std::string("right"));
      round.Seconds(seconds);
      round.GetScene().Close();
      round.Frames(3);
      EXPECT_FALSE(engine::Scene::Find(game.Name()));
    }
}

INSTANTIATE_TEST_SUITE_P(, AnyGame, testing::ValuesIn(MiniGameCatalog::All()),
                         [](const auto& game) { return game.param->Name(); });

}  // namespace
}  // namespace minigames::framework

// Every mini-game, played by everybody.
#include <gmock/gmock.h>

#include "engine/enum_name.h"
#include "minigames/framework/mini_game.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::framework {
namespace {
using core::Multiplication;
using State = core::ActivityState::State;

class AnyGame : public testing::TestWithParam<const MiniGame*> {
 protected:
  const MiniGame& game = *GetParam();

  /// At each difficulty.
  static std::vector<core::ActivityRoundSettings> RoundsOf(
      const std::vector<Multiplication>& facts) {
    std::vector<core::ActivityRoundSettings> rounds;
    for (const auto& fact : facts)
      for (int difficulty = 0; difficulty < 3; difficulty++)
        rounds.push_back({.fact = fact, .difficulty = core::ActivityDifficulty(difficulty)});
    return rounds;
  }
  static std::string Told(const core::ActivityRoundSettings& round) {
    return engine::Format("{0}, {1}", round.fact, std::string(engine::EnumName(round.difficulty)));
  }

  /// What the round leaves behind makes sense, and agrees with its end.
  static void CheckRecords(const core::ActivityState& state, Multiplication fact) {
    EXPECT_EQ(state.success, state.state == State::Complete);
    for (const auto& question : state.questions) {
      SCOPED_TRACE(question.ToString());
      EXPECT_EQ(question.multiplication.multiplier, fact.multiplier);
      EXPECT_TRUE(question.HasValidMultiplication());
      EXPECT_GT(question.probability, 0);
      EXPECT_LT(question.probability, 1);
    }
    if (!state.questions.empty())
      EXPECT_EQ(state.success,
                std::ranges::all_of(state.questions, &core::ActivityQuestionResult::success));
  }
};

TEST_P(AnyGame, TellsRightFromWrong) {
  auto facts = game.Facts();
  ASSERT_FALSE(facts.empty());
  std::ranges::stable_sort(facts, {}, &Multiplication::Product);
  for (const auto& settings : RoundsOf({facts.front(), exampleFact, facts.back()}))
    for (const bool isRight : {true, false}) {
      SCOPED_TRACE(Told(settings) + (isRight ? ", right" : ", wrong"));
      RoundRehearsal round(game.Name(), settings);
      EXPECT_EQ(round.Answer(isRight), isRight);
      CheckRecords(round.End(), settings.fact);
    }
}

TEST_P(AnyGame, EndsWhenNobodyAnswers) {
  for (const auto& settings : RoundsOf({exampleFact}))
    for (const bool isPressed : {true, false}) {
      SCOPED_TRACE(Told(settings) + (isPressed ? ", the timer is pressed" : ", the time is over"));
      RoundRehearsal round(game.Name(), settings);
      isPressed ? round.PressTimer() : round.Wait();
      CheckRecords(round.End(), settings.fact);
    }
}

TEST_P(AnyGame, CanBeLeftAtAnyMoment) {
  for (const double seconds : {0., .05, .5, 2., 4.})
    for (const std::string answer : {"no", "right", "wrong"}) {
      SCOPED_TRACE(engine::Format("{0} s after {1} answer", seconds, answer));
      RoundRehearsal round(game.Name());
      if (answer != "no") round.Answer(answer == "right");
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

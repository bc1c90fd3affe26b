// Every mini-game, played by everybody.
#include <gmock/gmock.h>

#include <regex>

#include "app/look/calculation.h"
#include "engine/cancellation.h"
#include "engine/enum_name.h"
#include "engine/screen.h"
#include "engine/typesetting.h"
#include "minigames/framework/mini_game.h"
#include "minigames/framework/round_rehearsal.h"
#include "minigames/framework/task_line.h"
#include "services/localization/locales.h"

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
  void CheckRecords(const core::ActivityState& state, Multiplication fact) const {
    EXPECT_EQ(state.success, state.state == State::Complete);
    EXPECT_FALSE(state.success && state.questions.empty()) << "a win that teaches nothing";
    for (const auto& question : state.questions) {
      SCOPED_TRACE(question.ToString());
      EXPECT_TRUE((game.asksTable && question.multiplication.multiplier == fact.multiplier) ||
                  question.multiplication.Product() == fact.Product());  // made in another way
      EXPECT_TRUE(question.HasValidMultiplication());
      EXPECT_GT(question.probability, 0);
      EXPECT_LT(question.probability, 1);
    }
    if (!state.questions.empty())
      EXPECT_EQ(state.success,
                std::ranges::all_of(state.questions, &core::ActivityQuestionResult::success));
  }
};

/// What a child sees in the end.
void CheckPraise(const RoundRehearsal& round, bool isRight) {
  using namespace app::look;
  EXPECT_EQ(round.Get<TimerCharacter>().mood == Mood::Cheering, isRight);
  const engine::LocalizedText opposite{"MiniGames", isRight ? "Wrong" : "Right"};
  for (const auto* praise : round.GetScene().root.FindAllBelow<PraiseText>())
    EXPECT_NE(praise->text, opposite.Text());
}

/// All calculations that a child sees, as they are stored.
std::string Calculations(const RoundRehearsal& round) {
  std::string all;
  for (const auto* formula : round.GetScene().root.FindAllBelow<app::look::FormulaView>())
    all += formula->text + formula->answer + "\n";
  for (const auto* label : round.GetScene().root.FindAllBelow<app::look::Calculation>())
    all += label->text + "\n";
  return all;
}

/// Whatever the screen states in the end is true: "12=4x3". Returns how much it states.
int CheckStatements(const std::string& calculations) {
  static const std::regex statement(
      R"((\d+)(?: *(x|\*|/|÷) *(\d+))? *= *(\d+)(?: *(x|\*|/|÷) *(\d+))?(?![\d?x*/]))");
  const auto side = [](const std::smatch& match, int first) {
    const int one = std::stoi(match[first]);
    if (!match[first + 2].matched) return one;
    const int other = std::stoi(match[first + 2]);
    return match[first + 1] == "x" || match[first + 1] == "*" ? one * other : one / other;
  };
  int count = 0;
  for (std::sregex_iterator at(calculations.begin(), calculations.end(), statement), end; at != end;
       ++at, ++count)
    EXPECT_EQ(side(*at, 1), side(*at, 4)) << at->str();
  return count;
}

/// A child would read its own number there.
bool HasOpenQuestion(const RoundRehearsal& round) {
  using namespace app::look;
  static const std::regex open(R"([=x*/÷] *\?)");
  const auto& root = round.GetScene().root;
  return std::ranges::any_of(root.FindAllBelow<FormulaView>(),
                             [](auto* formula) { return formula->answer.empty(); }) ||
         std::ranges::any_of(root.FindAllBelow<Calculation>(), [](auto* text) {
           return text->answer.empty() && std::regex_search(text->text, open);
         });
}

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
      CheckPraise(round, isRight);
      EXPECT_FALSE(HasOpenQuestion(round));
      // Some draw the whole fact in the end, and pictures say nothing to a test.
      static const std::set<std::string> drawn{"Eraser", "GardeningSandbox", "Train", "UFO"};
      const int statements = CheckStatements(Calculations(round));
      EXPECT_TRUE(statements > 0 || (isRight && drawn.contains(game.Name())))
          << "The whole fact is nowhere to be read in the end. A game that never sets "
             "formula->text needs .hasFormula = false in its RoundSet.";
    }
}

/// Also who looks elsewhere knows how it went.
TEST_P(AnyGame, SoundsRightOrWrong) {
  std::set<std::string> heard[2];
  for (const bool isRight : {false, true}) {
    RoundRehearsal round(game.Name());
    const auto& sounds = engine::Scene::Application()->container.Need<app::IAudioEventManager>();
    round.onFrame = [&] {
      for (auto& instance : sounds.Instances()) heard[isRight].insert(instance->Event().name);
    };
    round.Answer(isRight);
    round.End();
    for (const char* common : {"notice", "splat", "tap"}) heard[isRight].erase(common);
  }
  EXPECT_NE(heard[0], heard[1]);
}

/// For a child that knows the answer, at the speed of challenges.
TEST_P(AnyGame, LeavesTimeToThink) {
  const auto facts = game.Facts();
  for (const int seed : {1, 2, 3}) {
    const core::ActivityRoundSettings settings{.fact = facts[seed * facts.size() / 4],
                                               .difficulty = core::ActivityDifficulty::Hard};
    SCOPED_TRACE(Told(settings));
    RoundRehearsal round(game.Name(), settings, seed);
    round.takesTime = true;
    const auto& timer = round.Get<Timer>();
    const double begin = engine::loop.realTime;
    round.onFrame = [&] {
      if (timer.Progress() >= 1) throw engine::InvalidOperationException("The time is over");
    };
    EXPECT_TRUE(round.Answer(true));
    EXPECT_GT(engine::loop.realTime - begin, 2) << "Its Answer never calls Think()";
  }
}

TEST_P(AnyGame, IsLostWhenNobodyAnswers) {
  for (const auto& settings : RoundsOf({exampleFact}))
    for (const bool isPressed : {true, false}) {
      SCOPED_TRACE(Told(settings) + (isPressed ? ", the timer is pressed" : ", the time is over"));
      RoundRehearsal round(game.Name(), settings);
      if (isPressed)
        round.PressTimer();  // in KickFootball, this kicks
      else
        EXPECT_FALSE(round.Wait());
      CheckRecords(round.End(), settings.fact);
    }
}

/// As by the buttons of developers.
TEST_P(AnyGame, CanBeDecidedFromOutside) {
  for (const bool isRight : {true, false}) {
    SCOPED_TRACE(isRight ? "right" : "wrong");
    RoundRehearsal round(game.Name());
    round.Begin();
    round.Game().OverrideActivityCompletion().Complete(isRight);
    EXPECT_EQ(round.End().success, isRight);
  }
}

/// As in a run: another scene is the active one, and what belongs to no scene is heard there.
engine::SceneSetup InARun(const MiniGame& game) {
  auto setup = game.Round({.fact = exampleFact});
  setup.bindings = [bind = setup.bindings](engine::Container& container) {
    engine::Scene::SetActive(*engine::Scene::Application());
    bind(container);
  };
  return setup;
}

TEST_P(AnyGame, CanBeLeftAtAnyMoment) {
  struct Enough {};
  for (const double seconds : {.02, .1, .3, .6, 1., 2., 3., 5.})
    for (const bool isRight : {true, false}) {
      SCOPED_TRACE(engine::Format("{0} s after its beginning, right: {1}", seconds, isRight));
      RoundRehearsal round(game.Name(), InARun(game));
      const double end = engine::loop.realTime + seconds;
      round.onFrame = [=] {
        if (engine::loop.realTime > end) throw Enough();
      };
      try {
        round.Answer(isRight);
        round.End();
      } catch (Enough) {
      }
      round.onFrame = nullptr;
      round.GetScene().Close();
      round.Seconds(1);
      EXPECT_FALSE(engine::Scene::Find(game.Name()));
      const auto& sounds = engine::Scene::Application()->container.Need<app::IAudioEventManager>();
      for (auto& instance : sounds.Instances())
        EXPECT_FALSE(instance->Source() && instance->Source()->loop)
            << instance->Event().name << " is still heard in the next game";
    }
}

/// On a narrow screen, with large numbers.
TEST_P(AnyGame, TheTaskCoversNoNumber) {
  if (game.Name() == "ToiletPaper") GTEST_SKIP() << "the roll itself covers some";
  const engine::Finally back([pixels = engine::screen.pixels] {
    engine::screen.pixels = pixels;
    engine::GetTexts().Select("en");
  });
  engine::screen.pixels = {960, 720};
  RoundRehearsal round(game.Name(),
                       {.fact = game.Facts().back(), .difficulty = core::ActivityDifficulty::Hard});
  round.Begin();
  round.Seconds(1);
  const auto& task = round.Get<TaskLine>();
  const auto at = round.PixelOf(task.node);
  const auto settings = services::localization::MakeLocaleSettings();
  for (const auto& locale : settings->locales) {
    engine::GetTexts().Select(locale->cultureName);
    round.Frames(1);
    const auto size = engine::SetText(task.text, {.size = task.height}, {task.size.width, 0}).size;
    for (const auto* label : round.GetScene().root.FindAllBelow<engine::Label>()) {
      if (!label->node.IsOn() || label->text.find_first_of("0123456789") == std::string::npos)
        continue;
      const auto way = round.PixelOf(label->node) - at;
      EXPECT_FALSE(std::abs(way.x) < size.width / 2 + 24 && std::abs(way.y) < size.height / 2 + 17)
          << locale->cultureName << ": " << label->text;
    }
  }
}

INSTANTIATE_TEST_SUITE_P(, AnyGame, testing::ValuesIn(MiniGameCatalog::All()),
                         [](const auto& game) { return game.param->Name(); });

}  // namespace
}  // namespace minigames::framework

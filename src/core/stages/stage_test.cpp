#include "core/stages/stage_installers.h"

#include <gmock/gmock.h>

#include "core/stages/activity_stage_infinite_player.h"
#include "core/stages/activity_stage_single_player.h"
#include "core/stages/stage_validator.h"
#include "engine/enum_name.h"
#include "engine/rehearsal.h"
#include "engine/scene_catalog.h"

namespace core {
namespace {

using State = ActivityState::State;

std::shared_ptr<Activity> MakeActivity(const std::string& name, std::vector<int> factors = {}) {
  auto activity = engine::Object::Make<Activity>();
  activity->name = name;
  activity->AddComponent<ActivityScene>().scene.sceneName = name;
  if (!factors.empty()) activity->AddComponent<ActivityMultiplicationFactors>().factors = factors;
  return activity;
}

// ---------------------------------------------------------------- the model

TEST(Stages, ChooseActivitiesThatSuit) {
  const auto all = engine::Object::Make<Stage>();
  all->name = "Sevens";
  auto& factors = all->AddComponent<FactorSubStage>();
  factors.count = 2;
  factors.whiteFactors = {7, 3};
  factors.blackFactors = {10};
  EXPECT_EQ(factors.Range().ToString(), "[3..7]x[3..7]");
  const auto any = MakeActivity("Any"), seven = MakeActivity("Seven", {7}),
             ten = MakeActivity("Ten", {7, 10}), two = MakeActivity("Two", {2});
  std::vector<Activity*> pool{any.get(), seven.get(), ten.get(), two.get()};
  for (int i = 0; i < 10; i++)
    EXPECT_THAT(factors.Select(pool), testing::UnorderedElementsAre(any.get(), seven.get()));
  EXPECT_EQ(StageValidator(*all, pool).ReportIssues(), "");
  EXPECT_TRUE(all->Activities().empty());

  factors.count = 3;
  all->AddComponent<ManualSubStage>();
  const std::string report =
      "Stage Sevens issues: \n"
      "-> Impossible to select enough activities for sub stage FactorSubStage\n";
  EXPECT_EQ(StageValidator(*all, pool).ReportIssues(), report);
  const StageCollectionValidator validator(pool, {all.get()});
  EXPECT_EQ(validator.FindIssues(), std::vector{report});
  EXPECT_FALSE(validator.Validate());
}

TEST(Stages, AreWonWithALifeLeft) {
  const auto result = [](int lives, std::vector<State> states) {
    StageResult result(lives);
    for (State state : states) {
      result.activityResults.push_back({std::make_shared<ActivityState>(), nullptr});
      result.activityResults.back().activityState->state = state;
    }
    return result.IsStageComplete();
  };
  EXPECT_TRUE(result(3, {}));
  EXPECT_TRUE(result(3, {State::Complete, State::Failure, State::Timeout}));
  EXPECT_FALSE(result(3, {State::Awake, State::Complete, State::Failure, State::Timeout}));
  EXPECT_FALSE(result(0, {}));
  EXPECT_TRUE(result(3, {State::Failure, State::Complete}));
  EXPECT_FALSE(result(3, {State::Failure, State::Timeout})) << "nothing was won";
}

// ---------------------------------------------------------------- players

/// A run of stand-in mini-games, each ending as it is told, and all that happens with its time.
struct StageRun : testing::Test {
  static inline std::vector<State> outcomes;  // of the rounds to come; then all are complete
  static inline std::vector<std::string> events;

  static void Tell(const std::string& what) {
    events.push_back(std::to_string(std::lround(engine::loop.time * 10) * 100) + " " + what);
  }

  struct Game : engine::Component, IActivityController {
    engine::Inject<ActivityRoundSettings> settings;
    engine::InjectOptional<Activity> activity;
    std::shared_ptr<ActivityState> state = std::make_shared<ActivityState>();
    engine::CompletionSource<bool> unused;
    std::optional<engine::Task<std::shared_ptr<ActivityState>>> round;

    void Start() override { PlaySession({}); }
    engine::Task<std::shared_ptr<ActivityState>> PlaySession(engine::Token cancellation) override {
      if (!round) round = PlayRound(cancellation);
      co_return co_await *round;
    }
    engine::Task<std::shared_ptr<ActivityState>> PlayRound(engine::Token cancellation) {
      Tell(engine::Format("play {0} {1} {2} {3}", std::string(engine::EnumName(settings->speed)),
                          std::string(engine::EnumName(settings->difficulty)), activity->name,
                          settings->fact));
      co_await engine::Delay(settings->playDelay / 1000. + 5, cancellation);
      state->state = State::Complete;
      if (!outcomes.empty()) {
        state->state = outcomes.front();
        outcomes.erase(outcomes.begin());
      }
      co_return state;
    }
    std::shared_ptr<ActivityState> State() const override { return state; }
    bool IsPlaying() const override { return true; }
    Activity* GetActivity() const override { return activity.Get(); }
    const engine::CompletionSource<bool>& OverrideActivityCompletion() const override {
      return unused;
    }
  };

  /// What the screens between two steps are told, by whoever opens them.
  static void TellOfScreen(engine::Scene& scene, engine::LoadMode) {
    const StageStepTransitionSettings* told = scene.container.Find<StageStepTransitionSettings>();
    if (!told) told = scene.container.Find<StageStepInfiniteModeTransitionSettings>();
    if (!told) return;
    std::string steps;
    for (auto type : told->progressTypes)
      steps += type == StageStepProgressType::Default ? '+' : '-';
    Tell(engine::Format("lives {0}-{1} steps {2}/{3} for {4}", told->currentLives, told->lostLives,
                        steps, told->totalSteps, told->displayDuration));
  }

  struct Presenter : engine::Object, IActivityPresenter {
    engine::Task<void> Present(Activity& activity) override {
      Tell("card " + activity.name);
      co_return;
    }
  };

  struct Steps : engine::Object, ISubStageFactory {
    std::shared_ptr<Activity> activity = MakeActivity("StandInGame");
    std::shared_ptr<ManualSubStage> CreateSubStage(std::optional<int> table, bool) override {
      auto step = engine::Object::Make<ManualSubStage>();
      step->activities = {activity};
      step->multiplications = {{table.value_or(1), 9}};
      return step;
    }
  };

  struct Cover : engine::Object, app::ITransitioner {
    engine::Task<void> Intro(engine::Token) override { return Say("covered"); }
    engine::Task<void> Outro(engine::Token) override { return Say("open"); }
    engine::Task<void> Say(std::string what) {
      Tell(what);
      co_return;
    }
  };

  std::shared_ptr<Stage> stage = engine::Object::Make<Stage>();
  std::optional<engine::Rehearsal> rehearsal;

  StageRun() {
    outcomes.clear();
    events.clear();
    stage->name = "Test";
    static const bool areKnown = [] {
      engine::SceneCatalog::Add("StandInGame", [](engine::Scene& scene) {
        scene.container.Bind<IActivityController>(scene.AddChild().Add<Game>());
      });
      return true;
    }();
    EXPECT_TRUE(areKnown);
  }

  void AddStep(Multiplication fact, const std::string& scene = "StandInGame") {
    auto& step = stage->AddComponent<ManualSubStage>();
    step.activities = {MakeActivity(scene)};
    step.multiplications = {fact};
    step.speed = ActivitySpeed::Slow;
    step.difficulty = ActivityDifficulty::Hard;
  }

  template <class Player>
  Player& Open(std::shared_ptr<typename Player::Settings> settings = nullptr) {
    rehearsal.emplace(engine::SceneSetup{
        .name = "StagePlayer", .bindings = [&](engine::Container& container) {
          container.Bind<IStage>(stage);
          if (settings) container.Bind(settings);
          container.BindNew<Presenter, IActivityPresenter>();
          container.BindNew<Steps, ISubStageFactory>();
          container.BindNew<Cover, app::ITransitioner>();
          container
              .BindNew<ActivityMultiplicationTableScriptableObject, IActivityMultiplicationTable>();
          container.BindNew<Player, IStagePlayer, engine::IInitialize, engine::IDispose>();
        }});
    engine::Scene& scene = rehearsal->GetScene();
    engine::Scene::onLoaded.Add(&scene, TellOfScreen);
    return scene.container.template Need<Player>();
  }
};

TEST_F(StageRun, IsPlayedStepByStep) {
  AddStep({3, 4});
  AddStep({5, 6});
  outcomes = {State::Complete, State::Timeout};
  auto& player = Open<ActivityStagePlayerWithLives>();
  const auto play = player.Play({});
  ASSERT_TRUE(rehearsal->Until([&] { return play.Ended(); }));
  EXPECT_EQ(play.Get()->activityResults.size(), 2);
  EXPECT_TRUE(play.Get()->IsStageComplete());
  EXPECT_THAT(events, testing::ElementsAre(
                          "100 lives 3-0 steps /2 for 1800", "600 play Slow Hard StandInGame 3x4",
                          "1100 card StandInGame", "7400 lives 3-0 steps +/2 for 1800",
                          "8300 play Slow Hard StandInGame 5x6", "8800 card StandInGame",
                          "15200 lives 3-1 steps +-/2 for 500"));
  EXPECT_NEAR(engine::loop.time, 15.2 + 1.9 + .5 + .4, .1);
  EXPECT_EQ(engine::Scene::All().size(), 1) << "games and screens have gone";
}

TEST_F(StageRun, EndsWithTheLastLife) {
  for (int i = 1; i <= 5; i++) AddStep({i, i});
  outcomes = {State::Failure, State::Timeout, State::Awake};
  auto& player = Open<ActivityStagePlayerWithLives>();
  const auto play = player.Play({});
  ASSERT_TRUE(rehearsal->Until([&] { return play.Ended(); }));
  EXPECT_EQ(play.Get()->activityResults.size(), 3);
  EXPECT_FALSE(play.Get()->IsStageComplete());
  EXPECT_THAT(events.back(), testing::EndsWith("lives 1-1 steps ---/5 for 1800"));
}

TEST_F(StageRun, IsNotWonWhenAnErrorCutsItShort) {
  AddStep({3, 4});
  AddStep({5, 6}, "NoSuchGame");
  AddStep({7, 8});
  auto& player = Open<ActivityStagePlayerWithLives>();
  const auto play = player.Play({});
  ASSERT_TRUE(rehearsal->Until([&] { return play.Ended(); }));
  EXPECT_EQ(play.Get()->activityResults.size(), 1);
  EXPECT_FALSE(play.Get()->IsStageComplete());
  EXPECT_EQ(engine::Scene::All().size(), 1);
  const auto log = rehearsal->TakeLog();
  EXPECT_TRUE(std::ranges::any_of(log, [](auto& entry) {
    return entry.text.starts_with(
        "Error caught while playing state Test activity NoSuchGame: skipping. \nError: ");
  }));
}

TEST_F(StageRun, StopsWhenNobodyWantsIt) {
  AddStep({3, 4});
  auto& player = Open<ActivityStagePlayerWithLives>();
  engine::CancellationSource source;
  const auto play = player.Play(source);
  rehearsal->Seconds(4);
  source.Cancel();
  ASSERT_TRUE(rehearsal->Until([&] { return play.Ended(); }, 1));
  EXPECT_TRUE(play.WasCancelled());
  play.Ignore();
}

TEST_F(StageRun, GoesOnWhenAScreenClosesEarly) {
  AddStep({3, 4});
  auto& player = Open<ActivityStagePlayerWithLives>();
  const auto play = player.Play({});
  ASSERT_TRUE(rehearsal->Until([] { return engine::Scene::Find("ScStageStepTransition"); }, 1));
  rehearsal->Frames(10);
  engine::Scene::Find("ScStageStepTransition")->Close();
  ASSERT_TRUE(rehearsal->Until([&] { return play.Ended(); }));
  EXPECT_TRUE(play.Get()->IsStageComplete());
}

TEST_F(StageRun, GoesOnUntilNoLifeIsLeft) {
  outcomes = {State::Failure, State::Complete, State::Complete, State::Failure};
  auto& player =
      Open<ActivityStageInfinitePlayer>(std::make_shared<ActivityStageInfinitePlayer::Settings>(
          ActivityStageInfinitePlayer::Settings{.table = 7, .lives = 2, .stepBetweenTiers = 4}));
  const auto play = player.Play({});
  ASSERT_TRUE(rehearsal->Until([&] { return play.Ended(); }));
  EXPECT_EQ(play.Get()->activityResults.size(), 4);
  EXPECT_THAT(events[1], testing::EndsWith("play Normal Medium StandInGame 7x9"));
  EXPECT_THAT(events.back(), testing::EndsWith("lives 1-1 steps -++-/17 for 900"));
}

TEST_F(StageRun, EndsWhenNoStepWorks) {
  rehearsal.reset();
  auto& player = Open<ActivityStageInfinitePlayer>();
  rehearsal->GetScene().container.Need<Steps>().activity = MakeActivity("NoSuchGame");
  const auto play = player.Play({});
  ASSERT_TRUE(rehearsal->Until([&] { return play.Ended(); }));
  EXPECT_TRUE(play.Get()->activityResults.empty());
  rehearsal->TakeLog();
}

TEST_F(StageRun, PlaysOneGameAgainAndAgain) {
  AddStep({3, 4});
  auto& player =
      Open<ActivityStageSinglePlayer>(std::make_shared<ActivityStageSinglePlayer::Settings>(
          ActivityStageSinglePlayer::Settings{.mode = ActivityCompletionMode::Loop}));
  engine::CancellationSource source;
  const auto play = player.Play(source);
  ASSERT_TRUE(rehearsal->Until([&] { return events.size() == 8; }));
  EXPECT_THAT(events[4], testing::EndsWith("covered"));
  EXPECT_THAT(events[5], testing::HasSubstr("play Slow Hard StandInGame"));
  EXPECT_THAT(events[6], testing::EndsWith("open"));
  source.Cancel();
  ASSERT_TRUE(rehearsal->Until([&] { return play.Ended(); }, 1));
  play.Ignore();
}

}  // namespace
}  // namespace core

#include "context/game_rest.h"

#include "accounts/visit_test.h"
#include "app/look/dialogs.h"
#include "engine/application.h"
#include "engine/files_test.h"
#include "engine/preferences.h"
#include "family/login/login_service.h"
#include "family/visit_test.h"
#include "minigames/framework/mini_game.h"
#include "minigames/framework/round_rehearsal.h"
#include "modes/play_stage.h"

namespace context {
namespace {
using engine::Scene;
using minigames::framework::MiniGameCatalog;
using minigames::framework::Timer;

/// Of one game.
void BeginRun() {
  const auto stage = engine::Object::Make<core::Stage>();
  auto& step = stage->AddComponent<core::ManualSubStage>();
  step.activities = {MiniGameCatalog::Find("Tea")->activity};
  step.multiplications = {minigames::framework::exampleFact};
  modes::PlayStageFrom(Scene::Find("ScHub")->container.Need<app::ISceneContextLoader>(), "ScHub",
                       stage);
}

/// Mia and Ben live here, and Mia has begun a run.
struct Visit : family::FamilyVisit {
  Visit() {
    auto& kids = *Manager().ProfileManager;
    for (const char* name : {"Mia", "Ben"}) Await(kids.SynchronizedCreate(name));
    kids.SetCurrent(*kids.Profiles().front());
    Await(Manager().GoToGame(true));
    Seconds(1);
    BeginRun();
    EXPECT_TRUE(Until([] { return Scene::Find("ScStageStepTransition"); }, 5));
  }
  void GoToRound() {
    EXPECT_TRUE(Until([] { return Scene::Find("Tea") && !Scene::Find("ScStageStepTransition"); }));
    Seconds(5);
  }
  static float Elapsed() { return Scene::Find("Tea")->container.Need<Timer>().Elapsed(); }
  /// How far all is that can be heard.
  static std::vector<size_t> Heard() {
    std::vector<size_t> positions;
    for (auto* source : Scene::FindAll<engine::AudioSource>())
      if (source->clip) positions.push_back(source->Position());
    return positions;
  }
  /// Then the question who plays is there.
  void ComeBack() {
    engine::application.Pause(true);
    engine::application.Pause(false);
    Seconds(1);
    Scene::SetActive(*Scene::Find("WumbaFamilyQuickGameMenu"));
  }
};

struct GameRestTest : engine::FilesTest {
  GameRestTest() { engine::preferences.DeleteAll(); }
};

/// What has moved, turned or grown, come or gone, from one call to the next.
struct Movement {
  using Place = std::tuple<engine::Vector3, engine::Vector3, engine::Vector3, bool>;
  std::map<const engine::Node*, Place> places;

  std::string Look(const engine::Node& node) {
    const Place now{node.position, node.scale, node.rotation.EulerAngles(), node.IsSwitchedOn()};
    const auto [known, isNew] = places.try_emplace(&node, now);
    std::string moved = isNew || known->second != now ? " " + node.name : "";
    known->second = now;
    for (const auto* child : node.Children()) moved += Look(*child);
    return moved;
  }
};

TEST_F(GameRestTest, EveryMiniGameStandsStill) {
  for (const auto* game : MiniGameCatalog::All()) {
    minigames::framework::RoundRehearsal round(game->Name());
    round.Begin();
    round.Seconds(2);
    const auto rest = round.GetScene().container.New<RestCommand>();
    rest->Execute({}, {});
    round.Frames(2);
    Movement movement;
    movement.Look(round.GetScene().root);
    engine::input.Tilt(engine::Quaternion::Euler(0, 0, 150));
    round.Seconds(3);
    EXPECT_EQ(movement.Look(round.GetScene().root), "") << game->Name();
    rest->End();
    EXPECT_TRUE(round.Answer(true)) << game->Name();
  }
}

TEST_F(GameRestTest, ARoundThatWasJustOpeningIsHeardOnlyAfterTheRest) {
  minigames::framework::RoundRehearsal round("Tea");
  const auto isHeard = [&] {
    round.Seconds(1);
    return std::ranges::any_of(Scene::FindAll<engine::AudioSource>(),
                               [](auto* source) { return source->IsPlaying(); });
  };
  const auto rest = round.GetScene().container.New<RestCommand>();
  rest->Execute({}, {});
  EXPECT_FALSE(isHeard());
  rest->End();
  EXPECT_TRUE(isHeard());
}

TEST_F(GameRestTest, ARoundGoesOnWhereItWasWhenNothingIsInFrontOfItAnyMore) {
  Visit round;
  round.GoToRound();
  auto& manager = round.Manager();
  const auto rests = [&] {
    const float elapsed = round.Elapsed();
    const auto heard = round.Heard();
    round.Seconds(60);
    return round.Elapsed() == elapsed && round.Heard() == heard;
  };
  const auto goesOn = [&] {
    const float before = round.Elapsed();
    round.Seconds(.5);
    return std::abs(round.Elapsed() - before - .5f) < .05f;
  };
  ASSERT_TRUE(goesOn());
  ASSERT_FALSE(round.Heard().empty());

  {
    const auto waiting = app::ShowWaiting(*manager.Spinner, this);
    round.Frames(2);
    EXPECT_TRUE(rests());
  }
  round.Frames(2);
  EXPECT_TRUE(goesOn());

  round.ComeBack();
  EXPECT_TRUE(rests());
  const auto answer = manager.UserDialogManager->RequestAlert("Something else", "OK");
  round.ComeBack();
  round.PressBack();
  EXPECT_TRUE(answer.Ended());
  EXPECT_TRUE(rests()) << "the other one is still there";
  round.PressBack();
  round.Seconds(1);
  EXPECT_TRUE(goesOn());
}

TEST_F(GameRestTest, TheQuestionWhoPlaysIsInFrontOfWhateverRests) {
  for (const std::string answer : {"GoBack", "Ben"}) {
    Visit run;
    run.Seconds(.5);
    run.ComeBack();
    run.Tap(answer);
    if (answer == "GoBack") {
      run.GoToRound();
    } else {
      EXPECT_TRUE(run.Until([] { return Scene::Find("ScHub"); }, 5));
      EXPECT_EQ(Scene::Find("ScHub")->container.Need<app::IProfile>().Nickname(), answer);
      run.Seconds(1);
    }
    EXPECT_EQ(engine::loop.timeScale, 1);
  }
}

/// For the cloud, after a pause.
TEST_F(GameRestTest, ARoundInTheStudiosFrameRestsWhileItsChildWaits) {
  const accounts::InMode online("FullLogin", "http://127.0.0.1:1");
  accounts::Visit run;
  run.Add("Ann");
  run.Play("Ann");
  BeginRun();
  ASSERT_TRUE(run.Until([] {
    const auto* round = Scene::Find("Tea");
    return round && round->container.Need<Timer>().IsPlaying();
  }));
  const auto& timer = Scene::Find("Tea")->container.Need<Timer>();
  const auto passing = [&] {
    const float before = timer.Elapsed();
    run.Seconds(2);
    return timer.Elapsed() - before;
  };
  {
    const auto waiting = app::ShowWaiting(run.Need<app::SpinnerView>(), this);
    EXPECT_LT(passing(), .1f);
  }
  EXPECT_GT(passing(), 1.9f);
}

}  // namespace
}  // namespace context

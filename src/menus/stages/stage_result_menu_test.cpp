#include <gtest/gtest.h>

#include "core/progression/progression_multiplication_table.h"
#include "engine/input.h"
#include "engine/rehearsal.h"
#include "menus/stages/stage_result_menu_controller.h"
#include "modes/challenge/challenge_mode_controller.h"

namespace menus::stages {
namespace {

using Settings = StageResultMenuController::Settings;

/// Opens the screen as a run does.
struct Landing {
  std::shared_ptr<Settings> settings;
  engine::Rehearsal rehearsal;
  StageResultMenuController& controller = rehearsal.Get<StageResultMenuController>();
  StageResultMenuView& view = *controller.stageResultMenu;
  StageResultScoreBarView& bar = *view.scoreBarView;

  explicit Landing(Settings told, int seed = 1)
      : settings(std::make_shared<Settings>(std::move(told))),
        rehearsal("ScStageResultMenu",
                  {.bindings = [this](engine::Container& container) { container.Bind(settings); }},
                  seed) {}
  bool HasButton() const { return view.buttonView->Button().isInteractable; }
  bool IsPlaying(const std::shared_ptr<app::AudioEvent>& sound) const {
    return controller.Home().container.Need<app::IAudioEventManager>().IsPlaying(*sound);
  }
};

TEST(StageResultMenuTest, CountsInStepsUpToWhatWasEarned) {
  struct Case {
    int brains, stars;
    std::vector<int> bonusXp;
    std::string shown;  // by the counter of brains
  };
  for (const Case& expected : {Case{0, 0, {}, "0"},
                               {3, 1, {}, "0 1 2 3"},
                               {10, 2, {}, "0 1 2 3 4 5 6 7 8 9 10"},
                               {11, 12, {}, "0 8 11"},
                               {20, 3, {7, 4}, "0 8 16 20 27 31"}}) {
    SCOPED_TRACE(expected.shown);
    Landing landing({.success = true,
                     .stars = expected.stars,
                     .brains = expected.brains,
                     .bonusXp = expected.bonusXp});
    std::vector<std::string> shown{""};
    std::string all;
    landing.rehearsal.onFrame = [&] {
      const std::string& now = landing.bar.BrainCounter().text->text;
      if (now != shown.back()) all += (all.empty() ? "" : " ") + now, shown.push_back(now);
    };
    landing.rehearsal.Seconds(6);
    EXPECT_EQ(all, expected.shown);
    EXPECT_EQ(landing.bar.StarCounter().Score(), expected.stars);
    EXPECT_FALSE(landing.IsPlaying(landing.view.countBrainLoopSFX));
  }
}

TEST(StageResultMenuTest, ShowsTheSameHoweverTheChildTaps) {
  for (const double between : {0., 2.2, 3.2, 3.9, .3, .05}) {  // seconds; 0 is never
    SCOPED_TRACE(between);
    Landing landing({.success = true, .stars = 3, .brains = 100, .bonusXp = {10, 7, 9}});
    int counted = 0;
    landing.controller.onStageResultComplete.Add(&landing.controller, [&](const Settings& told) {
      EXPECT_FALSE(landing.HasButton());
      counted += told.brains;
    });
    while (!landing.HasButton() && engine::loop.time < 9) {
      landing.rehearsal.Seconds(between ? between : .1);
      if (between) landing.rehearsal.Tap({300, 300});
    }
    landing.rehearsal.Seconds(2);  // the last rocket lands
    EXPECT_EQ(landing.bar.BrainCounter().Score(), 126);
    EXPECT_EQ(landing.bar.StarCounter().Score(), 3);
    EXPECT_NEAR(landing.bar.BrainCounter().node.scale.x, 1, 1e-3);
    EXPECT_EQ(landing.rehearsal.Find("Scenery").position.Length(), 0);  // it has shaken
    EXPECT_EQ(landing.rehearsal.Find("Scenery").scale.x, 1);
    EXPECT_EQ(counted, 100);

    EXPECT_FALSE(landing.settings->task.Ended());
    for (int i = 0; i < 3; i++) landing.rehearsal.Tap("Continue");
    landing.rehearsal.Seconds(.6);
    EXPECT_FALSE(landing.settings->task.Ended());
    landing.rehearsal.Seconds(.2);
    EXPECT_TRUE(landing.settings->task.Ended());
  }
}

TEST(StageResultMenuTest, CheersOrConsoles) {
  for (const bool success : {true, false}) {
    SCOPED_TRACE(success);
    Landing landing({.success = success, .brains = 10, .title = "Challenge 7"});
    const auto& view = landing.view;
    landing.rehearsal.Frames(1);
    // The last screen turned this sound down when it left.
    if (success)
      EXPECT_EQ(view.characterWinSFX->GetComponent<app::AudioSourceSettings>()->volume, 1);
    EXPECT_EQ(landing.IsPlaying(view.characterWinSFX), success);
    EXPECT_EQ(landing.IsPlaying(view.characterLoseSFX), !success);
    landing.rehearsal.Seconds(3);
    EXPECT_EQ(landing.IsPlaying(view.winMusic), success);
    EXPECT_EQ(landing.IsPlaying(view.loseMusic), !success);
    EXPECT_EQ(view.characterWinAnimator->IsOn(), success);
    EXPECT_EQ(view.characterLoseAnimator->IsOn(), !success);
    EXPECT_EQ(landing.bar.Success(), success);
    EXPECT_EQ(*view.buttonView->text, success ? "GO ON!" : "NEXT TRY!");
    EXPECT_EQ(view.titleBarView->text->text, "Challenge 7");
    landing.rehearsal.Tap("Continue");
    landing.rehearsal.Seconds(1);
  }
}

TEST(StageResultMenuTest, SmilesCalmlyWhereNothingWasRight) {
  Landing landing({.success = true});
  landing.rehearsal.Seconds(3);
  const auto& view = landing.view;
  EXPECT_TRUE(view.characterCalmAnimator->IsOn());
  EXPECT_FALSE(view.characterWinAnimator->IsOn());
  EXPECT_FALSE(landing.IsPlaying(view.winMusic));
  EXPECT_FALSE(landing.bar.BrainCounter().node.IsOn()) << "nobody needs a zero";
  landing.rehearsal.Tap("Continue");
  landing.rehearsal.Seconds(1.1);
  EXPECT_TRUE(landing.settings->task.Ended());
}

TEST(StageResultMenuTest, MayCloseAtAnyMoment) {
  for (double moment = .02; moment < 7; moment += .23) {
    SCOPED_TRACE(moment);
    Landing landing({.success = true, .stars = 2, .brains = 20, .bonusXp = {5, 5, 5, 5, 5}});
    // Behind it lies the run, which stays the active scene.
    engine::Scene::Open(
        {.name = "Run", .build = [](engine::Scene& scene) { engine::Scene::SetActive(scene); }});
    auto& sounds = *engine::Scene::Application()->container.Find<app::IAudioEventManager>();
    while (engine::loop.time < moment) {
      landing.rehearsal.Frames(1);
      if (landing.HasButton()) landing.rehearsal.Tap("Continue");
    }
    landing.rehearsal.GetScene().Close();
    landing.rehearsal.Frames(1);
    const bool hadLeft = landing.settings->task.Ended();
    landing.rehearsal.Seconds(2);
    EXPECT_EQ(landing.settings->task.Ended(), hadLeft);
    EXPECT_TRUE(sounds.Instances().empty()) << "its music does not outlive it";
    for (auto& entry : landing.rehearsal.TakeLog())
      EXPECT_EQ(entry.type, engine::LogType::Log) << entry.text;
  }
}

TEST(StageResultMenuTest, StandsBetweenARunAndTheHub) {
  using engine::Scene;
  engine::Rehearsal child("ScProfile");
  ASSERT_TRUE(child.Until([] { return Scene::Find("ScHub"); }, 2));
  auto& profile = Scene::Find("ScProfile")->container;
  profile.Need<modes::challenge::ChallengeModeController>().PlayChallenge();
  while (!Scene::Find("ScStageResultMenu") && engine::loop.time < 90) {
    child.Tap({1168, 124});  // it only wants the time to be over
    child.Seconds(.4);
  }
  ASSERT_TRUE(Scene::Find("ScStageResultMenu"));
  auto& result = Scene::Find("ScStageResultMenu")->container;
  EXPECT_GE(result.Need<core::IProgressionMultiplicationTable>().BrainCount(),
            result.Need<core::StageResultSettings>().brains)
      << "the profile has what the screen counts";
  for (int i = 0; i < 40; i++) {
    engine::input.PressKey(engine::Key::Back);
    engine::input.ReleaseKey(engine::Key::Back);
    child.Tap({640, 360});
  }
  EXPECT_EQ(Scene::All().size(), 3) << "the profile, the run and its result";
  for (int i = 0; i < 2; i++)
    child.Tap(*Scene::Find("ScStageResultMenu")->root.FindChild("Landing/Safe/Continue"));
  ASSERT_TRUE(child.Until([] { return Scene::Find("ScHub"); }, 3));
  EXPECT_EQ(Scene::All().size(), 2);
}

TEST(StageResultMenuTest, RocketsFlyWhereTheyPoint) {
  for (int seed = 1; seed < 20; seed++) {
    SCOPED_TRACE(seed);
    Landing landing({.success = true, .bonusXp = {5}}, seed);
    ASSERT_TRUE(landing.rehearsal.Until(
        [&] { return !engine::Scene::FindAll<StageResultRocket>().empty(); }, 3));
    const auto& rocket = *engine::Scene::FindAll<StageResultRocket>().front();
    const engine::Vector3 way =
        landing.view.brainCounter->WorldPosition() - rocket.node.WorldPosition();
    const engine::Vector3 nose = rocket.rocketImage->node.WorldRotation() * engine::Vector3(0, 1);
    EXPECT_GT(nose.Dot(way), .99f * way.Length());
  }
}

}  // namespace
}  // namespace menus::stages

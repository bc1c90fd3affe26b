#include <gtest/gtest.h>

#include "engine/rehearsal.h"
#include "menus/stages/stage_step_infinite_mode_transition_controller.h"
#include "menus/stages/stage_step_transition_controller.h"

namespace menus::stages {
namespace {

using Step = StageStepTransitionController;
using EndlessStep = StageStepInfiniteModeTransitionController;
using enum StageStepProgressType;

/// Opens a scene as a run does, and knows when it lets the run go on.
template <class Controller>
struct Screen {
  engine::CompletionSource<void> task;
  engine::Rehearsal rehearsal;
  Controller& controller = rehearsal.Get<Controller>();
  const double opened = engine::loop.time;

  Screen(const std::string& scene, typename Controller::Settings settings)
      : rehearsal(scene, {.bindings = [&](engine::Container& container) {
                    settings.initializeOnStart = true;
                    settings.task = task;
                    container.Bind(std::make_shared<typename Controller::Settings>(settings));
                  }}) {}
  bool IsPlaying(const std::shared_ptr<app::AudioEvent>& sound) const {
    return controller.Home().container.template Need<app::IAudioEventManager>().IsPlaying(*sound);
  }
};

TEST(StageStepTransition, TellsWhatTheStepHasChanged) {
  struct Case {
    const char* name;
    std::vector<StageStepProgressType> steps;
    int lives, lost;
    size_t livesLeft;
    std::string count;
    double seconds;  // until the run may go on
    std::shared_ptr<app::AudioEvent> Step::*music;
  };
  const std::vector<StageStepProgressType> tooMany(4);
  for (const Case& expected : std::initializer_list<Case>{
           {"first", {}, 3, 0, 3, "0/3", .5, &Step::challengeStartMusic},
           {"won", {Default}, 3, 0, 3, "1/3", .9, &Step::transitionMusic},
           {"life lost", {Default, Failed}, 3, 1, 2, "2/3", 1.9, &Step::defeatTransitionMusic},
           {"two lives lost", {Failed}, 3, 2, 1, "1/3", 2.9, &Step::defeatTransitionMusic},
           {"last life lost", {Failed}, 1, 1, 0, "0/3", 1.5, &Step::gameOverMusic},
           {"all won", {Default, Failed, Default}, 2, 0, 2, "3/3", .9, &Step::challendEndMusic},
           {"more than there are", tooMany, 3, 0, 3, "3/3", .5, &Step::transitionMusic}}) {
    SCOPED_TRACE(expected.name);
    Screen<Step> screen("ScStageStepTransition", {.currentLives = expected.lives,
                                                  .lostLives = expected.lost,
                                                  .totalSteps = 3,
                                                  .progressTypes = expected.steps});
    screen.rehearsal.Seconds(.1);
    EXPECT_TRUE(screen.IsPlaying(screen.controller.*expected.music));
    ASSERT_TRUE(screen.rehearsal.Until([&] { return screen.task.Ended(); }, 5));
    EXPECT_NEAR(engine::loop.time - screen.opened, expected.seconds, .1);
    EXPECT_EQ(screen.controller.lifeCounterView->Lives().size(), expected.livesLeft);
    EXPECT_EQ(screen.controller.progressBarView->textProgress->text, expected.count);
  }
}

TEST(StageStepTransition, BringsTheGameBackAsItAsks) {
  static engine::SoundGroup group("the game's own", 0);
  const auto fadeIn = engine::Object::Make<app::AudioEvent>();
  fadeIn->AddComponent<app::AudioMixerSnapshotComponent>().snapshotTransitions = {
      {.snapshot = {{{&group, 1}}}}};
  Screen<Step> screen("ScStageStepTransition",
                      {.displayDuration = 1000, .fadeInMixerSnapshotOverride = fadeIn});
  screen.rehearsal.Seconds(1.4);
  EXPECT_EQ(group.Volume(), 0);
  EXPECT_TRUE(screen.rehearsal.Find("Sheet").IsOn());
  screen.rehearsal.Seconds(.6);
  EXPECT_EQ(group.Volume(), 1);
  EXPECT_FALSE(screen.rehearsal.Find("Sheet").IsOn()) << "what it covered can be touched again";
}

TEST(StageStepInfiniteModeTransition, CountsOnWhenItsRowIsFull) {
  EndlessStep::Settings settings;
  settings.totalSteps = 17;
  settings.stepBetweenTiers = 4;
  settings.progressTypes.resize(18);
  Screen<EndlessStep> screen("ScStageInfiniteModeTransition", settings);
  screen.rehearsal.Seconds(.1);
  EXPECT_EQ(screen.controller.highscore->text, "17");
  ASSERT_TRUE(screen.rehearsal.Until([&] { return screen.task.Ended(); }, 2));
  EXPECT_NEAR(engine::loop.time - screen.opened, .5, .1);
  EXPECT_EQ(screen.controller.highscore->text, "18");
  const auto& steps = screen.controller.progressBarView->Items();
  for (int i = 0; i < 17; i++)
    for (int tier = 0; tier < 5; tier++)
      EXPECT_EQ(steps[i]->icons[tier]->node.IsOn(), tier > 0 && i + 1 == tier * 4) << i;
}

TEST(StageStepInfiniteModeTransition, CountsAFailedStepWhileALifeIsLeft) {
  for (const int lives : {2, 1}) {
    EndlessStep::Settings settings;
    settings.totalSteps = 17;
    settings.currentLives = lives;
    settings.lostLives = 1;
    settings.progressTypes = {Default, Failed};
    Screen<EndlessStep> screen("ScStageInfiniteModeTransition", settings);
    ASSERT_TRUE(screen.rehearsal.Until([&] { return screen.task.Ended(); }, 2));
    EXPECT_EQ(screen.controller.highscore->text, lives == 2 ? "2" : "1");
    EXPECT_EQ(screen.controller.progressBarView->FilledStepCount(), lives);
  }
}

}  // namespace
}  // namespace menus::stages

#include <gtest/gtest.h>

#include "app/audio/screen_sounds.h"
#include "engine/rehearsal.h"
#include "menus/stages/simple_transition_controller.h"

namespace menus::stages {
namespace {

using Settings = SimpleTransitionController::Settings;

struct SimpleTransition : testing::Test {
  std::optional<engine::Rehearsal> rehearsal;

  void Open(Settings settings) {
    rehearsal.emplace(engine::SceneSetup{
        .bindings = [&](auto& container) { container.Bind(std::make_shared<Settings>(settings)); },
        .build =
            [](engine::Scene& scene) {
              engine::Node& node = scene.AddChild();
              auto& controller = node.Add<SimpleTransitionController>();
              controller.music = app::GetStageSounds().transitionMusic;
              controller.animator = &node.Add<engine::Animator>();
              controller.animator->Add({.name = "Away"});
              controller.animator->Add({.name = "In", .seconds = .5f, .trigger = "in"});
              controller.animator->Add({.name = "Out", .trigger = "out"});
            }});
  }
  std::string After(double seconds) {
    rehearsal->Seconds(seconds);
    return rehearsal->Get<engine::Animator>().CurrentState();
  }
  bool HasMusic() const {
    return rehearsal->GetScene().container.Need<app::IAudioEventManager>().IsPlaying(
        *app::GetStageSounds().transitionMusic);
  }
};

TEST_F(SimpleTransition, LeavesByItself) {
  Open({.displayDuration = 1000});
  EXPECT_EQ(After(.4), "In");
  EXPECT_FALSE(HasMusic());
  EXPECT_EQ(After(1), "In");
  EXPECT_TRUE(HasMusic());
  EXPECT_EQ(After(.2), "Out");
}

TEST_F(SimpleTransition, StaysUntilItMayGo) {
  const engine::CompletionSource<void> done;
  Open({.waitTaskCompletionSource = done});
  EXPECT_EQ(After(20), "In");
  done.Complete();
  EXPECT_EQ(After(.1), "Out");
}

}  // namespace
}  // namespace menus::stages

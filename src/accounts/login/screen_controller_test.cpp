#include <gtest/gtest.h>

#include "accounts/login/screen_controller.h"
#include "engine/rehearsal.h"

namespace accounts::login {
namespace {
using engine::Scene;

TEST(ScreenControllerTest, AStepComesAndWaitsUntilItIsComplete) {
  engine::Rehearsal rehearsal({.build = [](Scene& scene) {
    auto& step = scene.AddChild("Step").Add<ScreenController>();
    step.screen = &scene.AddChild("Avatar").Add<app::View>();
    step.screen->invisibleOnStart = true;
    step.delay = 1;
  }});
  auto& step = rehearsal.Get<ScreenController>();
  engine::CancellationSource flow;
  step.Complete();
  const auto played = step.Play(flow);
  rehearsal.Seconds(.5);
  EXPECT_FALSE(step.screen->Visible());
  rehearsal.Seconds(1);
  EXPECT_TRUE(step.screen->Visible());
  flow.Cancel();
  rehearsal.Seconds(1);
  EXPECT_FALSE(played.Ended());
  step.Complete();
  rehearsal.Frames(2);
  EXPECT_TRUE(played.Succeeded());
  EXPECT_FALSE(step.screen->Visible());
}

}  // namespace
}  // namespace accounts::login

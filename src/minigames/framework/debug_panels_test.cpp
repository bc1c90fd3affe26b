#include "minigames/framework/debug_panels.h"

#include <gtest/gtest.h>

#include "app/build_env.h"
#include "engine/rehearsal.h"
#include "engine/screen.h"
#include "main/screen_rehearsal.h"

namespace minigames::framework {
namespace {
using engine::Scene;

/// Opens the debug panel.
template <class Panel>
Panel& Open(engine::Rehearsal& rehearsal) {
  Scene::Application()->container.Need<app::DebuggerMode>().SetActive(true);
  rehearsal.Frames(2);
  return *Scene::Application()->root.FindBelow<Panel>(true);
}

TEST(DebugPanelsTest, WinAndLoseEndTheRoundOnce) {
  for (bool wins : {true, false}) {
    engine::Rehearsal rehearsal("WearMask");
    auto& panel = Open<MultGameDebugger>(rehearsal);
    (wins ? panel.winButton : panel.loseButton)->onClick();
    panel.winButton->onClick();
    const auto& controller = rehearsal.GetScene().container.Need<core::IActivityController>();
    EXPECT_EQ(controller.OverrideActivityCompletion().Get(), wins);
    const engine::Ref<Scene> before = rehearsal.GetScene();
    panel.reloadSceneButton->onClick();
    rehearsal.Seconds(1);
    EXPECT_FALSE(before);
    EXPECT_EQ(Scene::Active()->Name(), "WearMask");
  }
}

TEST(DebugPanelsTest, ASwitchOfTheHubInvertsTheSettingAndReloadsOnce) {
  ScreenRehearsal rehearsal("ScHub");
  auto& toggle = *Open<HubDebugger>(rehearsal).activateTrainingModeToggle;
  auto& settings = Scene::Application()->container.Need<app::ApplicationSettings>();
  settings.trainingModeEnabled = false;  // the toggle still shows the old one
  const size_t before = engine::assetReleases;
  toggle.SetValue(false);
  EXPECT_EQ(rehearsal.TakeLog().back().text, "Is learning mode enabled : True");
  EXPECT_TRUE(settings.trainingModeEnabled);
  EXPECT_TRUE(toggle.Value());
  rehearsal.Seconds(1);
  EXPECT_EQ(engine::assetReleases, before + 1);
}

TEST(DebugPanelsTest, TheAssistantIsForDevelopmentBuilds) {
  struct Assistant : TestAssistant {
    using TestAssistant::CreateScreenPercentageRect;
  };
  const bool wasDevelopment = app::isDevelopmentBuild;
  for (bool isDevelopment : {true, false}) {
    app::isDevelopmentBuild = isDevelopment;
    engine::Rehearsal rehearsal(
        {.build = [](Scene& scene) { scene.AddChild().Add<Assistant>().useDebug = true; }});
    rehearsal.Frames(2);
    ASSERT_EQ(rehearsal.GetScene().root.FindChild("TestAssistant") != nullptr, isDevelopment);
    if (!isDevelopment) continue;
    EXPECT_FALSE(rehearsal.Find("Restart").IsOn());
    rehearsal.Tap("Display");
    EXPECT_TRUE(rehearsal.Find("Restart").IsOn());
  }
  app::isDevelopmentBuild = wasDevelopment;
  engine::screen.pixels = {1001, 720};
  const auto place = Assistant::CreateScreenPercentageRect(90, 0, 10, 5);
  EXPECT_EQ(place.left, 900);
  EXPECT_EQ(place.height, 36);
  engine::screen.pixels = {1280, 720};
}

}  // namespace
}  // namespace minigames::framework

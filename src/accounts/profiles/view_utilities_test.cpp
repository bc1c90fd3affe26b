#include "accounts/profiles/view_utilities.h"

#include <gtest/gtest.h>

#include "engine/canvas.h"
#include "engine/rehearsal.h"

namespace accounts::profiles {
namespace {

TEST(ViewUtilitiesTest, TapsOpenAndCloseAViewAndPullsDont) {
  engine::Rehearsal rehearsal({.build = [](engine::Scene& scene) {
    engine::Node& canvas = scene.AddChild("Canvas");
    canvas.Add<engine::Canvas>();
    auto& view = AddWidget(canvas, "View", {400, 400}).node.Add<app::View>();
    view.root = &canvas.AddChild("Shown");
    auto& switcher = view.node.Add<ViewSwitcher>();
    view.node.Add<engine::TouchArea>();
    switcher.button = &view.node.Add<engine::Button>();
    engine::Node& launcher = AddWidget(canvas, "Launcher", {.5f, .5f}, {400, 0}, {100, 100}).node;
    launcher.Add<engine::TouchArea>();
    launcher.Add<engine::Button>();
    launcher.Add<ViewLauncher>().view = &view;
  }});
  auto& view = rehearsal.Get<app::View>();
  rehearsal.Frames(2);
  rehearsal.Tap("View");
  EXPECT_FALSE(view.Visible());
  const engine::Vector2 middle = rehearsal.PixelOf(view.node);
  rehearsal.Drag(middle, middle + engine::Vector2{90, 0});
  EXPECT_FALSE(view.Visible());
  rehearsal.Tap("Launcher");
  EXPECT_TRUE(view.Visible());
}

}  // namespace
}  // namespace accounts::profiles

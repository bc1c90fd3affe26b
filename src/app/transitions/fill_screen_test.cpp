#include "app/transitions/fill_screen.h"

#include <gtest/gtest.h>

#include "engine/rehearsal.h"
#include "engine/screen.h"

namespace app {
namespace {

TEST(FillScreenTest, FillsWhatTheCameraSees) {
  const engine::Sprite sprite{.name = "wide", .size = {300, 100}, .draw = [](auto&) {}};
  struct {
    engine::Size pixels;
    bool keepRatio, hasSprite;
    engine::Vector2 scale;
  } cases[] = {
      {{1440, 720}, false, true, {10, 2.5f}},  // its parent is twice and four times as large
      {{1440, 720}, true, true, {30, 10}},
      {{360, 720}, true, true, {20, 20 / 3.f}},  // an upright screen sees more
      {{1440, 720}, true, false, {1, 1}}};
  for (auto& [pixels, keepRatio, hasSprite, scale] : cases) {
    engine::screen.pixels = pixels;
    engine::Rehearsal rehearsal({.build = [&](engine::Scene& scene) {
      engine::Node& parent = scene.AddChild();
      parent.scale = {2, 4, 1};
      engine::Node& node = parent.AddChild();
      if (hasSprite) node.Add<engine::SpriteRenderer>(&sprite);
      node.Add<FillScreen>().keepRatio = keepRatio;
    }});
    const auto& filled = rehearsal.Get<FillScreen>().node.scale;
    EXPECT_FLOAT_EQ(filled.x, scale.x);
    EXPECT_FLOAT_EQ(filled.y, scale.y);
  }
  engine::screen.pixels = {1280, 720};
}

}  // namespace
}  // namespace app

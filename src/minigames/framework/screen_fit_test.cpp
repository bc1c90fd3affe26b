#include "minigames/framework/screen_fit.h"

#include <gtest/gtest.h>

#include "engine/rehearsal.h"
#include "engine/screen.h"

namespace minigames::framework {
namespace {
using engine::Size;
using engine::Vector3;

const engine::Sprite stone{"stone", {72, 144}, [](engine::Painter&) {}};  // 1 x 2 in the world

class ScreenFit : public testing::Test {
 protected:
  ~ScreenFit() override { engine::screen.pixels = {1280, 720}; }
  /// The scale of a stone after it was fitted.
  Vector3 Fitted(bool width, bool height, Vector3 adjust = {}, bool fitsAdjust = false) {
    engine::screen.pixels = {1440, 720};  // 20 x 10
    engine::Rehearsal rehearsal({.build = [&](engine::Scene& scene) {
      auto& stretch = scene.AddChild("stone").Add<SpriteResizeToScreen>();
      stretch.node.Add<engine::SpriteRenderer>(&stone);
      stretch.node.scale = {2, 1, 1};
      stretch.fitWidth = width;
      stretch.fitHeight = height;
      stretch.adjustScale = adjust;
      stretch.fitAdjustScaleToScreen = fitsAdjust;
    }});
    rehearsal.Frames(1);
    return rehearsal.Find("stone").scale;
  }
};

TEST_F(ScreenFit, StretchesSpritesToTheScreen) {
  EXPECT_EQ(Fitted(true, true), Vector3(20, 5, 0));
  EXPECT_EQ(Fitted(true, false), Vector3(20, 10, 0));
  EXPECT_EQ(Fitted(false, true), Vector3(10, 5, 0));
  EXPECT_EQ(Fitted(false, false), Vector3(2, 1, 1));
  EXPECT_EQ(Fitted(true, true, {1, 1, 1}), Vector3(21, 6, 1));
  EXPECT_EQ(Fitted(true, true, {1, 1, 1}, true), Vector3(30, 10, 0));
}

TEST_F(ScreenFit, SpreadsPlacesOnWideScreens) {
  engine::screen.pixels = {1600, 450};
  engine::Rehearsal rehearsal({.build = [](engine::Scene& scene) {
    auto& fit = scene.AddChild("tree", {3, 1, 5}).Add<TransformFitToScreen>();
    fit.positionFit = TransformFitToScreen::X;
    fit.scaleFit = TransformFitToScreen::Y;
  }});
  EXPECT_EQ(rehearsal.Find("tree").position, Vector3(6, 1, 5));
  EXPECT_EQ(rehearsal.Find("tree").scale, Vector3(1, 2, 1));
}

TEST_F(ScreenFit, TilesKeepTheirSizeAndLowerThingsStandInFront) {
  engine::Rehearsal rehearsal({.build = [](engine::Scene& scene) {
    engine::Node& wall = scene.AddChild("wall", {0, 1.235f});
    wall.scale = {3, 2, 1};
    wall.Add<engine::SpriteRenderer>(&stone);
    wall.Add<RawImageAutoTile>().unit = 36;
    wall.Add<engine::Group>();
    wall.Add<SpriteAutoZOrder>().refreshInRuntime = true;
    wall.Add<SpriteShadow>().caseShadow = true;
  }});
  engine::Node& wall = rehearsal.Find("wall");
  auto& sprite = *wall.Find<engine::SpriteRenderer>();
  EXPECT_EQ(sprite.textureScale, (Size{2, 4}));
  rehearsal.Frames(1);
  EXPECT_EQ(wall.Find<engine::Group>()->order, -124) << "halves go to the even one";
  EXPECT_TRUE(sprite.castsShadow);
  wall.position = {30, 2};
  rehearsal.Frames(1);
  EXPECT_EQ(wall.Find<engine::Group>()->order, -124) << "nobody sees it there";
}

}  // namespace
}  // namespace minigames::framework

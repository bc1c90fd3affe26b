#include "app/transitions/curtain.h"

#include "app/look/critters.h"
#include "engine/canvas.h"

namespace app {
using namespace look;
using engine::Canvas;
using engine::Ease;
using engine::Eased;

namespace {

constexpr float seconds = .4f;

/// The left half, up to its hem at x = 0.
void DrawHalf(Painter& paint, float width) {
  constexpr Color light = 0xFF8E7E_rgb, cloth = 0xF4695E_rgb, deep = 0xC94A55_rgb;
  constexpr Color gold = 0xFFDB73_rgb, deepGold = 0xE9A02A_rgb;
  constexpr float fold = 76;
  paint.Gradient({-width / 2, 360}, {width, 720}, {cloth, deep});
  for (float x = -fold / 2; x > -width - fold; x -= fold) {
    paint.RoundBox({x, 350}, {fold - 8, 780}, 34, {light, cloth});
    paint.RoundBox({x + 19, 350}, {20, 780}, 10, {cloth, deep.Faded(.5f)});
  }
  paint.Gradient({-width / 2, 694}, {width, 52}, {gold, deepGold});
  for (float x = -14; x > -width; x -= 28)
    paint.RoundBox({x, 700}, {20, 60}, 9, {0xFFE9A8_rgb, palette::sun});
  paint.Gradient({-7, 360}, {14, 720}, {gold, deepGold});
}

/// The oldest critter looks out once it is closed.
struct Cloth : engine::Picture {
  float closed = 0;
  Cloth() { isTouchable = true; }
  bool Covers(Vector2) const override { return closed > 0; }

  void Draw(Painter& paint) override {
    if (closed <= 0) return;
    const Size screen = Canvas::GetSize();
    const float larger = screen.height / Canvas::height, width = screen.width / 2 / larger;
    auto whole = paint.Place({0, 0}, 0, larger);
    for (float side : {1.f, -1.f})
      paint.SoftBox({side * width * (1 - closed), 0}, {30, 800}, 10, 24, palette::ink.Faded(.35f));
    for (float side : {1.f, -1.f}) {
      const float hem = -side * width * (1 - closed);
      auto half =
          paint.Transform(engine::Matrix::Placed({hem - side * width, -360}, {}, {side, 1, 1}));
      paint.Cached("curtain", {width, 720}, [&] {
        auto right = paint.Place({width, 0});
        DrawHalf(paint, width);
      });
    }
    const float size = Eased(Ease::OutBack, std::clamp(closed * 12 - 11, 0.f, 1.f));
    auto place = paint.Place({0, 0}, 0, 2.1f * size);
    if (size > 0) Critter(paint, Moss, Face::Joy);
  }
};

}  // namespace

AnimatorTransitioner& BuildCurtain(engine::Node& parent) {
  engine::Node& node = parent.AddChild("Curtain");
  node.Add<Canvas>();
  node.Add<engine::Group>();
  auto& cloth = node.AddChild("Cloth").Add<Cloth>();
  auto& curtain = node.Add<AnimatorTransitioner>();
  curtain.introDuration = curtain.outroDuration = seconds;
  curtain.animator = &node.Add<engine::Animator>();
  curtain.animator->Add({.name = "Open"});
  curtain.animator->Add({.name = "Closing",
                         .seconds = seconds,
                         .trigger = curtain.introTrigger,
                         .moves = {{cloth.closed, {{0, 0}, {seconds, 1, Ease::OutCubic}}}}});
  curtain.animator->Add({.name = "Opening",
                         .seconds = seconds,
                         .trigger = curtain.outroTrigger,
                         .moves = {{cloth.closed, {{0, 1}, {seconds, 0, Ease::InCubic}}}}});
  return curtain;
}

}  // namespace app

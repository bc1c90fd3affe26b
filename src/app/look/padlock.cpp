#include "app/look/padlock.h"

#include "engine/tween.h"

namespace app::look {
using namespace palette;

namespace {

void DrawPadlock(Painter& paint, float open) {
  constexpr Color steel = 0x7E8BB8_rgb, brown = 0x7A4208_rgb;
  {
    auto shackle = paint.Place({0, -13 * open});
    paint.Arc({0, -28}, 17.5f, 11, 0, 180, steel);
    paint.Line({-17.5f, -28}, {-17.5f, 0}, 11, steel);
    paint.Line({17.5f, -28}, {17.5f, open > 0 ? -22.f : 0.f}, 11, steel);
    paint.Arc({0, -28}, 19.5f, 3.5f, -30, 70, 0xC9D2EE_rgb);
  }
  paint.SoftSpot({0, 20}, {84, 62}, ink.Faded(.3f), .5f);
  paint.RoundBox({0, 12}, {66, 52}, 16, {0xFFDB73_rgb, sun, 0xD9790F_rgb, 6});
  paint.RoundBox({-2, -6}, {44, 5}, 2.5f, white.Faded(.6f));
  paint.Ellipse({0, 8}, {16, 16}, brown);
  paint.RoundBox({0, 18}, {7, 18}, 3.5f, brown);
}

}  // namespace

void Padlock(Painter& paint, float open) {
  if (open != 0 && open != 1) return DrawPadlock(paint, open);
  auto corner = paint.Place({-44, -68});
  paint.Cached(open ? "open lock" : "lock", {88, 124}, [&] {
    auto middle = paint.Place({44, 68});
    DrawPadlock(paint, open);
  });
}

void Rattle(engine::Node& node) {
  engine::Tween::RewindAll(&node);
  engine::Tween::PunchRotation(node, {0, 0, 16}, .5f, {.vibrato = 12});
}

}  // namespace app::look

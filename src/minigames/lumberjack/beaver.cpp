#include "minigames/lumberjack/beaver.h"

#include "engine/loop.h"

namespace minigames::lumberjack {
using namespace app::look;
using namespace palette;

namespace {

constexpr Color light = 0xC98F5F_rgb, fur = 0xA9693F_rgb, dark = 0x7C4628_rgb;

void Tail(Painter& paint, float side, float wag) {
  auto place = paint.Place({side * 44, -24}, side * (62 + wag));
  paint.Ellipse({0, -44}, {50, 96}, {0x8A5A44_rgb, 0x6E4436_rgb, 0x553028_rgb, 5});
  for (int i = -1; i <= 1; i++) {
    paint.Line({-16, -44 + i * 20.f}, {16, -56 + i * 20.f}, 3, 0x553028_rgb);
    paint.Line({-16, -56 + i * 20.f}, {16, -44 + i * 20.f}, 3, 0x553028_rgb);
  }
}

void Shirt(Painter& paint, Color color) {
  const Color deep = Mix(color, ink, .28f);
  paint.RoundBox({0, -50}, {122, 92}, 44, {color, color, deep, 5});
  for (float x : {-34.f, 0.f, 34.f}) paint.RoundBox({x, -50}, {13, 82}, 4, deep.Faded(.45f));
  for (float y : {-68.f, -34.f}) paint.RoundBox({0, y}, {112, 13}, 5, deep.Faded(.45f));
}

}  // namespace

void DrawPaw(Painter& paint) {
  paint.Ellipse({0, 0}, {32, 30}, {light, fur, dark, 3});
  for (float y : {-6.f, 2.f}) paint.Line({-6, y}, {8, y}, 3, dark);
}

void DrawSweat(Painter& paint, float seconds) {
  for (int i = 0; i < 6; i++) {
    const float way = (i - 2.5f) * 42;
    paint.Ellipse({way * (.5f + 2 * seconds), -70 * seconds - i % 2 * 14 + 420 * seconds * seconds},
                  Size{13, 17} * std::min(1.f, 4 * (.5f - seconds)), 0x9BE3F7_rgb);
  }
}

void Beaver::Draw(Painter& paint) {
  const float clock = engine::loop.time, side = look.side;
  const bool holds = hand.IsOn();
  const float hop = mood == Glad ? 24 * std::abs(std::sin(time * 9)) : 0;
  const float breath = std::sin(clock * 3 + side);
  GroundShadow(paint, {0, 0}, {150, 34});
  for (float foot : {-1.f, 1.f})
    paint.Ellipse({foot * 32, -8 - hop}, {54, 20}, {0x8A5A44_rgb, 0x6E4436_rgb, 0x553028_rgb, 3});
  const float tilt = mood == Busy ? -side * engine::Mix(-9, 11, lean) : 0;
  auto body = paint.Place({0, -hop}, tilt);
  Tail(paint, side, mood == Glad ? 14 * std::sin(time * 18) : 3 * breath);

  const float top = look.height;
  for (float ear : {-1.f, 1.f})
    paint.Ellipse({ear * 48, -top + 34}, {28, 28}, {light, fur, dark, 3});
  paint.RoundBox({0, -top / 2 - 4}, {120, top - 8}, 56, {light, fur, dark, 5});
  Shirt(paint, look.shirt);

  auto face = paint.Place({0, -top + 66});
  for (float eye : {-1.f, 1.f}) {
    paint.SoftSpot({eye * 42, 16}, {26, 18}, coral.Faded(.7f));
    if (mood == Glad) {
      paint.Arc({eye * 24, 4}, 11, 6, 0, 150, ink);
      continue;
    }
    paint.Ellipse({eye * 24, -4}, {28, 31}, white);
    paint.Ellipse({eye * 24 - side * 4, mood == Wet ? 1.f : -1.f}, {16, 18}, ink);
    paint.Ellipse({eye * 24 - side * 4 - 3, -5}, {6, 6}, white);
    if (mood == Wet) paint.Line({eye * 10, -26}, {eye * 36, -17}, 6, dark);
  }
  // Wet, it hangs down.
  const float length = mood == Wet ? 1.35f : 1, width = mood == Wet ? .8f : 1;
  const Color shade = Mix(look.beard, dark, .3f);
  for (float x : {-30.f, 30.f, 0.f})
    paint.Ellipse({x * width, (x == 0 ? 60 : 46) * length}, {52 * width, 62 * length},
                  {look.beard, look.beard, shade, 4});
  paint.RoundBox({0, 36}, {100 * width, 40}, 20, look.beard);
  for (float tooth : {-1.f, 1.f})
    paint.RoundBox({tooth * 7.5f, 42}, {14, 22}, 4, {white, white, 0xE3DCCB_rgb, 2});
  for (float half : {-1.f, 1.f})
    paint.Ellipse({half * 21, 26}, {46, 24}, {look.beard, look.beard, shade, 3}, half * 14);
  paint.Ellipse({0, 13}, {26, 18}, ink);
  paint.Ellipse({-5, 9}, {8, 5}, white.Faded(.7f));

  // The cap jumps with it.
  auto cap = paint.Place({0, -34 - hop * .5f + (mood == Wet ? 8 : 0)});
  paint.Ellipse({0, -42}, {30, 30}, white);
  paint.RoundBox({0, -14}, {96, 50}, 25, {look.cap, look.cap, Mix(look.cap, ink, .25f), 3});
  paint.RoundBox({0, 2}, {110, 24}, 12, {white, 0xEDE8F5_rgb, 0xD4D3EA_rgb, 3});

  if (!holds) {
    for (float arm : {-1.f, 1.f})
      paint.Line({arm * 54, 70}, {arm * (mood == Glad ? 86 : 66), mood == Glad ? 20.f : 112}, 24,
                 look.shirt);
    return;
  }
}

}  // namespace minigames::lumberjack

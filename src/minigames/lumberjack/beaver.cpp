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

void Paw(Painter& paint, Vector2 at) {
  paint.Ellipse(at, {32, 30}, {light, fur, dark, 3});
  for (float y : {-6.f, 2.f}) paint.Line(at + Vector2{-6, y}, at + Vector2{8, y}, 3, dark);
}

}  // namespace

void DrawPaw(Painter& paint) { Paw(paint, {}); }

void DrawSweat(Painter& paint, float seconds) {
  for (int i = 0; i < 6; i++) {
    const float way = (i - 2.5f) * 42;
    paint.Ellipse({way * (.5f + 2 * seconds), -70 * seconds - i % 2 * 14 + 420 * seconds * seconds},
                  Size{19, 25} * std::min(1.f, 4 * (.5f - seconds)), 0x9BE3F7_rgb);
  }
}

void DrawSawdust(Painter& paint, float seconds) {
  const float size = 9 * std::min(1.f, 5 * (.5f - seconds));
  for (int i = 0; i < 20; i++) {
    const float side = i % 2 ? 1 : -1, far = 50 + i * 7 % 20 + (40 + i * 31 % 130) * seconds;
    const float rise = i * 5 % 17 + (20 + i * 47 % 160) * seconds - 520 * seconds * seconds;
    paint.Ellipse({side * far, -rise}, {size, size}, 0xF2C77C_rgb);
  }
}

void Beaver::Face(Painter& paint, float at) const {
  auto place = paint.Place({0, at});
  const bool blinks = std::fmod(float(engine::loop.time) + look.side, 3.3f) < .12f;
  for (float eye : {-1.f, 1.f}) {
    paint.SoftSpot({eye * 44, 18}, {26, 18}, coral.Faded(.7f));
    if (mood == Glad) {
      paint.Arc({eye * 24, 4}, 11, 6, 0, 150, ink);
      continue;
    }
    if (blinks) {
      paint.Line({eye * 24 - 11, 0}, {eye * 24 + 11, 0}, 6, ink);
      continue;
    }
    const float gaze = eye * 24 - look.side * 4;  // at the log
    paint.Ellipse({eye * 24, -4}, {29, 32}, white);
    paint.Ellipse({gaze, 0}, {17, 19}, ink);
    paint.Ellipse({gaze - 3, -5}, {6, 6}, white);
    if (mood == Wet) paint.Line({eye * 8, -22}, {eye * 40, -11}, 15, fur);
  }
  const float length = mood == Wet ? 1.25f : 1, wide = mood == Wet ? .8f : 1;  // it hangs down
  const Color shade = Mix(look.beard, dark, .3f);
  for (float x : {-30.f, 30.f, 0.f})
    paint.Ellipse({x * wide, (x == 0 ? 62 : 48) * length}, {52 * wide, 62 * length},
                  {look.beard, look.beard, shade, 4});
  paint.RoundBox({0, 36}, {100 * wide, 40}, 20, look.beard);
  if (mood == Glad) Snack(paint);
  for (float tooth : {-1.f, 1.f})
    paint.RoundBox({tooth * 7.5f, 42}, {14, 22}, 4, {white, white, 0xE3DCCB_rgb, 2});
  for (float half : {-1.f, 1.f})
    paint.Ellipse({half * 21, 26}, {46, 24}, {look.beard, look.beard, shade, 3}, half * 14);
  paint.Ellipse({0, 13}, {26, 18}, ink);
  paint.Ellipse({-5, 9}, {8, 5}, white.Faded(.7f));
}

/// A slice of the log, which gets less with each bite.
void Beaver::Snack(Painter& paint) const {
  const float up = 5 * std::sin(time * 14);
  auto place = paint.Place({0, 84 + up});
  paint.Ellipse({0, 0}, {96, 96}, {0xB97C4E_rgb, 0xB97C4E_rgb, 0x8E5833_rgb, 4});
  paint.Ellipse({0, 0}, {80, 80}, 0xFFE3B8_rgb);
  paint.Arc({0, 0}, 20, 3, 0, 360, 0xE0AE70_rgb);
  const int bites = std::min(5, int(time * 2.5f));
  for (int i = 0; i < bites; i++)
    paint.Ellipse({(i * 2 % 5 - 2) * 17.f, -36 + i / 3 * 8.f}, {32, 32}, look.beard);
  for (float side : {-1.f, 1.f}) Paw(paint, {side * 42, 10});
}

void Beaver::Draw(Painter& paint) {
  const float hop = mood == Glad ? 22 * std::abs(std::sin(time * 7 + look.side)) : 0;
  GroundShadow(paint, {0, 0}, {170 - hop, 36});
  for (float foot : {-1.f, 1.f})
    paint.Ellipse({foot * 32, -8 - hop}, {54, 20}, {0x8A5A44_rgb, 0x6E4436_rgb, 0x553028_rgb, 3});
  Body(paint, hop);
  if (!hand.IsOn()) return;
  const Vector2 held = node.World().Inverse().Apply(hand.WorldPosition()).Flat() * perWorldUnit;
  Sleeve(paint, {-look.side * 30, -92}, {held.x, -held.y});
}

void Beaver::Body(Painter& paint, float hop) const {
  const float slump = mood == Wet ? 64 * EaseOut(std::min(1.f, time * 2)) : 0;
  const float side = look.side, top = look.height - slump;
  const float breath = std::sin(float(engine::loop.time) * 3 + side);
  auto body = paint.Place({0, -hop}, mood == Busy ? side * engine::Mix(8, -9, lean) : 0);
  Tail(paint, side, mood == Glad ? 14 * std::sin(time * 14) : 3 * breath);
  for (float ear : {-1.f, 1.f})
    paint.Ellipse({ear * 52, -top + 36}, {30, 30}, {light, fur, dark, 3});
  paint.RoundBox({0, -top / 2 - 4}, {128, top - 8}, 60, {light, fur, dark, 5});
  Shirt(paint, look.shirt);
  if (mood == Wet)
    for (float arm : {-1.f, 1.f}) {
      Sleeve(paint, {arm * 54, -80}, {arm * 66, -38});
      Paw(paint, {arm * 66, -32});
    }
  Face(paint, -top + 72);
  Cap(paint, -top + 32 - hop / 2);
}

void Beaver::Cap(Painter& paint, float at) const {
  auto place = paint.Place({0, at});
  paint.Ellipse({0, -44}, {32, 32}, white);
  paint.RoundBox({0, -15}, {102, 54}, 27, {look.cap, look.cap, Mix(look.cap, ink, .25f), 3});
  paint.RoundBox({0, 2}, {118, 26}, 13, {white, 0xEDE8F5_rgb, 0xD4D3EA_rgb, 3});
}

void Beaver::Sleeve(Painter& paint, Vector2 shoulder, Vector2 paw) const {
  const Color deep = Mix(look.shirt, ink, .28f);
  paint.Line(shoulder + Vector2{0, 4}, paw + Vector2{0, 4}, 28, deep);
  paint.Line(shoulder, paw, 28, look.shirt);
}

}  // namespace minigames::lumberjack

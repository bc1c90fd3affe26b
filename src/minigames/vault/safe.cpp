#include "minigames/vault/safe.h"

#include "app/look/calculation.h"
#include "minigames/framework/finger_hint.h"

namespace minigames::vault {
using namespace app::look;
using namespace palette;
using engine::Mix;

namespace {

constexpr Color steelLight = 0xB9D3E8_rgb, steel = 0x7FA6C9_rgb, steelRim = 0x4A6F94_rgb;
constexpr Color gold = 0xFFCF57_rgb, goldRim = 0xC98B26_rgb;

void Cob(Painter& paint, Vector2 at, float degrees) {
  const auto place = paint.Place(at, degrees);
  for (float side : {-1.f, 1.f})
    paint.Ellipse({side * 24, 26}, {34, 96}, {0x9FDB84_rgb, 0x5FAE5A_rgb, 0x3F8A45_rgb, 3},
                  side * 14);
  paint.RoundBox({0, -10}, {52, 116}, 26, {0xFFE88A_rgb, 0xFFC53A_rgb, goldRim, 4});
  for (int row = 0; row < 6; row++)
    for (int i = -1; i <= 1; i++)
      paint.Ellipse({i * 15.f, row * 17.f - 54}, {12, 13}, white.Faded(.35f));
}

void Popcorn(Painter& paint, Vector2 at, float size) {
  const auto place = paint.Place(at, size * 90, size);
  paint.Ellipse({0, 6}, {34, 30}, 0xE8B95A_rgb);
  for (auto blob : {Vector2{-13, -4}, {12, -6}, {0, 11}, {0, -13}})
    paint.Ellipse(blob, {30, 28}, {white, 0xFFF1CC_rgb, 0xE3C58A_rgb, 2});
}

}  // namespace

// ---------------------------------------------------------------- the place

void DrawBurrow(Painter& paint, float width) {
  const float middle = width / 2;
  paint.Gradient({middle, 360}, {width, 720}, {0x8A5E46_rgb, 0xB98462_rgb});
  for (int i = 0; i < 60; i++)
    paint.Ellipse({std::fmod(i * 233.f, width), std::fmod(i * 97.f, 640.f)},
                  {20.f + i % 4 * 12, 14.f + i % 3 * 6},
                  (i % 2 ? 0x6E4733_rgb : 0xD3A27C_rgb).Faded(.35f));
  for (int i = 0; i * 170 < width + 170; i++) {  // roots
    const float x = i * 170.f + i * 61 % 50;
    paint.Curve({x, -10}, {x + 30, 60}, {x - 14, 110.f + i * 43 % 60}, 9, 0xE0C49A_rgb);
  }
  for (float side : {-1.f, 1.f}) {
    const Vector2 lamp{middle + side * (middle - 110), 250};
    paint.SoftSpot(lamp, {460, 460}, (0xFFE08A_rgb).Faded(.6f));
    paint.Emoji("🕯️", lamp, 120);
    paint.RoundBox(lamp + Vector2{0, 70}, {150, 20}, 8,
                   {0xD9A06C_rgb, 0xB57E4C_rgb, 0x7E5230_rgb, 4});
  }
  paint.Ellipse({middle, 830}, {width * 1.3f, 420}, {0xE8B98A_rgb, 0xC08A5E_rgb});
}

void DrawSafe(Painter& paint) {
  const auto [width, height] = doorSize;
  paint.SoftSpot({0, height / 2 + 34}, {width + 160, 90}, ink.Faded(.45f), .3f);
  for (float side : {-1.f, 1.f})
    paint.RoundBox({side * 220, height / 2 + 30}, {90, 44}, 12, {steel, steelRim});
  paint.RoundBox({0, 0}, {width + 56, height + 56}, 44,
                 {Mix(steelRim, white, .25f), steelRim, 0x35506E_rgb, 10});
  paint.RoundBox({0, 0}, {width - 10, height - 10}, 26, {0x33405A_rgb, 0x4B3B45_rgb});
  for (int i = 0; i < 7; i++) Cob(paint, {i * 86.f - 258, 130.f + i % 2 * 26}, i * 37 % 60 - 30.f);
  for (int i = 0; i < 40; i++)
    paint.Ellipse({i * 173 % 560 - 280.f, 204.f + i * 7 % 24}, {17, 15},
                  {0xFFE88A_rgb, 0xFFC53A_rgb});
}

void DrawDoor(Painter& paint) {
  const auto [width, height] = doorSize;
  paint.RoundBox({0, 0}, doorSize, 30, {steelLight, steel, steelRim, 8});
  paint.RoundBox({0, 0}, {width - 34, height - 34}, 22,
                 {Mix(steel, white, .35f), Mix(steel, white, .1f)});
  for (float x : {-1.f, 1.f})
    for (float y : {-1.f, 1.f})
      paint.Ellipse({x * (width / 2 - 42), y * (height / 2 - 42)}, {24, 24},
                    {0xFFE79A_rgb, gold, goldRim, 3});
  paint.RoundBox({0, -150}, {250, 112}, 26, {0xFFE79A_rgb, gold, goldRim, 6});
  paint.RoundBox({0, -150}, {222, 86}, 18, {white, cream});
  for (float side : {-1.f, 1.f})
    paint.RoundBox({side * 140, -40}, {136, 88}, 20, {white, cream, steelRim, 5});
  paint.Text(Written("x"), {0, -42}, 72, white);
}

void DrawKnob(Painter& paint) {
  paint.SoftBox({0, 12}, {176, 176}, 88, 16, ink.Faded(.35f));
  for (int i = 0; i < 16; i++) {
    const auto notch = paint.Place({0, 0}, i * 22.5f);
    paint.RoundBox({0, -86}, {22, 22}, 8, 0xDDE4F0_rgb);
  }
  paint.Ellipse({0, 0}, {170, 170}, {white, 0xDDE4F0_rgb, 0x97A5C0_rgb, 6});
  paint.Ellipse({0, 0}, {112, 112}, {0xEEF2F8_rgb, white});
  paint.RoundBox({0, -56}, {16, 46}, 8, coral);
  paint.Ellipse({0, 0}, {36, 36}, {0xC9D3E4_rgb, 0xA9B6CE_rgb});
}

void DrawTurnArrow(Painter& paint, float seconds) {
  const float turned = std::fmod(seconds, 1.8f) / 1.2f;
  if (turned > 1) return;
  const float opening = 250 * EaseOut(turned), end = (opening - 90) * engine::radian;
  paint.Arc({0, 0}, 112, 12, opening / 2, opening, white.Faded(.9f));
  const Vector2 tip{112 * std::cos(end), 112 * std::sin(end)};
  framework::DrawPointingHand(paint, tip, .5f);
}

// ---------------------------------------------------------------- the hamster

void Hamster::Draw(Painter& paint) {
  const float time = float(engine::loop.time), cheeks = mood == Full ? 1.5f : 1;
  const auto place = paint.Place(
      {0, mood == Full ? -10 * Hop(std::fmod(time, .5f) / .5f) : 3 * std::sin(time * 3)});
  constexpr Color light = 0xFFDDA8_rgb, fur = 0xF0AE66_rgb, rim = 0xB9763A_rgb;
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 66, -62}, {54, 54}, {light, fur, rim, 4});
    paint.Ellipse({side * 66, -60}, {28, 28}, 0xF2B4A8_rgb);
  }
  paint.Superellipse({0, 0}, {196, 150}, 2.4f, {light, fur, rim, 6});
  for (float side : {-1.f, 1.f})
    paint.Ellipse({side * (58 + 14 * cheeks), 32}, Size{84, 76} * cheeks,
                  {white, 0xFFF1DC_rgb, 0xE0BC90_rgb, 4});
  paint.Ellipse({0, 36}, {104, 62}, white);
  for (float side : {-1.f, 1.f}) {
    const Vector2 eye{side * 40, -18};
    if (mood == Full) {
      paint.Arc(eye + Vector2{0, 6}, 15, 7, 0, 150, ink);
      continue;
    }
    paint.Ellipse(eye, {34, 38}, ink);
    paint.Ellipse(eye + Vector2{-5, -7}, {12, 12}, white);
    if (mood == Popped)
      paint.Line(eye + Vector2{-side * 18, -32}, eye + Vector2{side * 16, -24}, 7, rim);
  }
  paint.Ellipse({0, 14}, {22, 16}, 0xE5798A_rgb);
  if (mood == Popped)
    paint.Arc({0, 52}, 13, 5, 0, 130, ink);
  else
    for (float side : {-1.f, 1.f}) paint.Arc({side * 9, 26}, 9, 4, 180, 150, ink);
  for (float side : {-1.f, 1.f}) paint.Ellipse({side * 46, 78}, {48, 34}, {light, fur, rim, 3});
  if (mood == Popped)
    for (int i = 0; i < 5; i++) Popcorn(paint, {i * 34.f - 68, -76.f - i % 2 * 18}, .9f);
}

void DrawPopcorn(Painter& paint, float seconds) {
  const float flash = std::clamp(1 - seconds * 2.5f, 0.f, 1.f);
  if (flash > 0) paint.SoftSpot({0, 0}, {1300, 1000}, (0xFFF6C8_rgb).Faded(flash), .3f);
  for (int i = 0; i < 44; i++) {
    const float way = (i * 37 % 44 - 21.5f) * 34, up = 480 + i * 53 % 420;
    const float land = 236 - i * 29 % 60, time = std::max(0.f, seconds - i % 6 * .05f);
    const float y = std::min(land, -up * time + 900 * time * time);
    const float x = way * std::min(time, 1.1f);
    if (time > 0) Popcorn(paint, {x, y}, 1.f + i % 3 * .25f);
  }
}

}  // namespace minigames::vault

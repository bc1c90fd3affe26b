#include "minigames/bingo/hands.h"

#include "app/look/kit.h"
#include "minigames/bingo/turtle.h"

namespace minigames::bingo {
using namespace app::look;
using namespace palette;

namespace {

constexpr Color blue = 0x2466E0_rgb, darkBlue = 0x143E96_rgb;
constexpr Fill wool{0xC5B0F6_rgb, 0x9A7BE0_rgb, 0x6B4DB0_rgb, 5};

/// A sleeve with stitches, from below up to the wrist.
void Sleeve(Painter& paint, float wrist, float width) {
  paint.Line({0, 60}, {0, wrist + 30}, width, {0x9A7BE0_rgb, 0x7D5FC8_rgb});
  paint.RoundBox({0, wrist + 14}, {width + 18, 44}, 18, wool);
  for (float x = -width / 2 + 4; x <= width / 2 - 2; x += 15)
    paint.Line({x, wrist + 3}, {x, wrist + 25}, 4, white.Faded(.35f));
}

/// It has a face, since it is what all this happens to.
void Pen(Painter& paint, float length, bool isAfraid) {
  paint.RoundBox({0, length / -2}, {38, length}, 12, {0x5B93FF_rgb, blue, darkBlue, 4});
  paint.RoundBox({0, -length - 8}, {26, 26}, 7, {white, 0xD5DCF2_rgb});
  paint.RoundBox({0, -length - 24}, {14, 18}, 6, darkBlue);
  for (float side : {-1.f, 1.f}) {
    const Vector2 eye{side * 9, -length + 30};
    paint.Ellipse(eye, isAfraid ? Size{18, 24} : Size{16, 18}, white);
    paint.Ellipse(eye + Vector2{0, isAfraid ? -3.f : 1.f}, isAfraid ? Size{6, 7} : Size{9, 10},
                  ink);
  }
  if (isAfraid)
    paint.Ellipse({0, -length + 53}, {12, 16}, ink);
  else
    paint.Arc({0, -length + 42}, 7, 4, 180, 130, white);
}

/// Four fingers around something upright.
void Fist(Painter& paint, float y, Color light, Color dark, Color rim) {
  for (int i = 0; i < 4; i++)
    paint.RoundBox({6, y - 54 + i * 30.f}, {108, 36}, 17, {light, dark, rim, 4});
  paint.RoundBox({-46, y - 6}, {42, 84}, 20, {light, dark, rim, 4}, 12);
}

void DrawAngryHand(Painter& paint) {
  constexpr Color hot = 0xF59A6A_rgb, hotter = 0xE5694F_rgb, hotRim = 0xA83A35_rgb;
  Sleeve(paint, -120, 88);
  {
    auto held = paint.Place({0, -170}, 5);
    Pen(paint, 150, true);
  }
  Fist(paint, -176, hot, hotter, hotRim);
  for (int i = 0; i < 3; i++) {  // it steams
    auto at = paint.Place({-80.f + i * 16, -262.f - i * 14}, -50 + i * 24.f);
    paint.Line({0, 0}, {0, -20}, 8, coral);
  }
}

void DrawEmptyHand(Painter& paint) {
  Sleeve(paint, -100, 88);
  for (int i = 0; i < 4; i++) {
    auto finger = paint.Place({-36.f + i * 25, -190}, -24 + i * 16.f);
    paint.RoundBox({0, -26}, {29, 86}, 14, {skinLight, skin, skinRim, 4});
  }
  {
    auto thumb = paint.Place({-52, -150}, -62);
    paint.RoundBox({0, -22}, {30, 74}, 15, {skinLight, skin, skinRim, 4});
  }
  paint.Superellipse({0, -158}, {112, 104}, 2.6f, {skinLight, skin, skinRim, 4});
  // What is left of the pen, and what was in it.
  for (const auto& [at, size] : {std::pair{Vector2{0, -156}, Size{92, 70}},
                                 {Vector2{-34, -180}, Size{36, 34}},
                                 {Vector2{38, -136}, Size{40, 32}},
                                 {Vector2{20, -112}, Size{18, 34}}})
    paint.Ellipse(at, size, blue);
  for (float side : {-1.f, 1.f}) {
    auto half = paint.Place({side * 30, -158 - side * 10}, side * 62);
    paint.RoundBox({0, 0}, {24, 56}, 8, {0x8FB6FF_rgb, 0x5B93FF_rgb, darkBlue, 3});
  }
  for (float side : {-1.f, 1.f}) {  // it takes it well
    paint.Ellipse({-30 + side * 8, -152 + side * 4}, {13, 14}, white);
    paint.Ellipse({-30 + side * 8, -150 + side * 4}, {6, 7}, ink);
  }
}

}  // namespace

void DrawPointingHand(Painter& paint) {
  auto turned = paint.Place({10, 18}, -32, .62f);
  paint.Line({0, 190}, {0, 130}, 58, {0x9A7BE0_rgb, 0x7D5FC8_rgb});
  paint.RoundBox({0, 122}, {72, 32}, 14, wool);
  paint.RoundBox({-16, 34}, {26, 76}, 13, {skinLight, skin, skinRim, 3});
  paint.Superellipse({0, 82}, {68, 62}, 2.8f, {skinLight, skin, skinRim, 4});
  for (int i = 0; i < 3; i++)
    paint.RoundBox({4.f + i * 14, 66.f + i * 3}, {19, 34}, 9, {skinLight, skin, skinRim, 3});
}

void DrawPenHand(Painter& paint) {
  Sleeve(paint, -80, 76);
  {
    auto held = paint.Place({0, -120}, 8);
    Pen(paint, 130, false);
  }
  Fist(paint, -126, skinLight, skin, skinRim);
}

const engine::Sprite angrySprite{"angry hand", {200, 380}, DrawAngryHand},
    lossSprite{"hand without a pen", {200, 380}, DrawEmptyHand};

void DrawInk(Painter& paint, float seconds) {
  for (int i = 0; i < 16; i++) {
    const float side = (i - 7.5f) / 7.5f, up = 420 + i * 7 % 5 * 70;
    const Vector2 at{side * 190 * seconds, -up * seconds + 900 * seconds * seconds};
    paint.Ellipse(at, Size{14.f + i % 4 * 6, 18.f + i % 3 * 7}, blue, side * 40);
  }
}

}  // namespace minigames::bingo

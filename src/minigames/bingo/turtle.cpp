#include "minigames/bingo/turtle.h"

#include "app/look/kit.h"

namespace minigames::bingo {
using namespace app::look;
using namespace palette;

namespace {

constexpr Fill skinFill{skinLight, skin, skinRim, 4};
constexpr Color wool = 0xF3F0FF_rgb, woolShadow = 0xCFC8EC_rgb, slipper = 0xF27C8A_rgb;
constexpr Size screenSize{166, 136};

float Time() { return float(engine::loop.time); }

/// From the shoulder downwards.
void Arm(Painter& paint, float side, float degrees) {
  auto shoulder = paint.Place({side * 112, -176}, side * -degrees);
  paint.Line({0, 0}, {0, 66}, 40, skinRim);
  paint.Line({0, -2}, {0, 62}, 36, {skinLight, skin});
  paint.RoundBox({0, 58}, {48, 20}, 9, {wool, woolShadow});  // a knitted cuff
  paint.Ellipse({0, 82}, {46, 44}, skinFill);
}

void Foot(Painter& paint, float side) {
  paint.Line({side * 58, -50}, {side * 60, -18}, 44, {skin, skinRim});
  paint.Ellipse({side * 66, -10}, {82, 40}, {0xFFA3A6_rgb, slipper, 0xB8485E_rgb, 5});
  paint.Ellipse({side * 74, -24}, {22, 20}, {wool, woolShadow});
}

/// Her hair is held by knitting needles, which are the antenna, too.
void Hair(Painter& paint) {
  for (float side : {-1.f, 1.f}) {
    paint.Line({side * -12, -380}, {side * 74, -440}, 7, {0xFFDFA0_rgb, 0xD8913C_rgb});
    paint.Ellipse({side * 76, -441}, {22, 22}, {0xFF9A8E_rgb, coral, 0xC2413F_rgb, 2});
  }
  paint.Ellipse({0, -396}, {66, 56}, {white, woolShadow});
  paint.Arc({0, -392}, 14, 5, 20, 250, woolShadow);
}

void Shell(Painter& paint, Size size, Fill fill, Color seam, Color bezel, Color bezelRim) {
  const Vector2 middle{size.width / 2, size.height / 2 - 4};
  paint.Superellipse(middle, {size.width - 8, size.height - 16}, 3, fill);
  const Vector2 screen = middle + Vector2{0, -2};
  for (const float x : {-1.f, 1.f}) {  // plates, as every turtle has them
    for (const float y : {-1.f, 1.f})
      paint.Line(screen + Vector2{x * 84, y * 68}, screen + Vector2{x * 116, y * 94}, 6, seam);
    paint.Line(screen + Vector2{x * 92, 0}, screen + Vector2{x * 134, 0}, 6, seam);
  }
  for (const float y : {-1.f, 1.f})
    paint.Line(screen + Vector2{0, y * 74}, screen + Vector2{0, y * 104}, 6, seam);
  paint.Superellipse(screen, {screenSize.width + 24, screenSize.height + 22}, 5,
                     {bezel, bezelRim, seam, 4});
}

}  // namespace

// ---------------------------------------------------------------- who looks out

void Turtle::DrawEye(Painter& paint, float side) const {
  auto place = paint.Place({side * 31, -330});
  if (mood == Mood::Glad) {
    paint.Ellipse({0, 0}, {52, 52}, white.Faded(.75f));
    paint.Arc({0, 7}, 13, 7, 0, 150, ink);
  } else {
    const bool blinks = std::fmod(Time(), 3.4f) > 3.25f;
    paint.Ellipse({0, 0}, {52, 52}, white);
    const Vector2 look = mood == Mood::Sorry ? Vector2{0, 6} : Vector2{-7, 5};  // at the card
    if (blinks) {
      paint.Arc({0, -7}, 13, 6, 180, 130, ink);
    } else {
      paint.Ellipse(look, {25, 28}, ink);
      paint.Ellipse(look + Vector2{-4, -6}, {9, 9}, white);
    }
  }
  paint.Arc({0, 0}, 27, 6, 0, 360, coral);  // her glasses
  if (mood == Mood::Sorry) paint.Line({side * -14, -42}, {side * 16, -34}, 7, skinRim);
}

void Turtle::DrawHead(Painter& paint) const {
  Hair(paint);
  paint.Line({0, -240}, {0, -300}, 62, {skin, skinRim});  // her neck
  for (float y : {-268.f, -256.f}) paint.Arc({0, y - 16}, 22, 4, 180, 80, skinRim.Faded(.6f));
  paint.Superellipse({0, -326}, {136, 112}, 2.5f, skinFill);
  for (const float x : {-54.f, -28.f, 0.f, 28.f, 54.f})  // curls
    paint.Ellipse({x, -376 + std::abs(x) * .32f}, {38, 32}, {white, woolShadow});
  for (float side : {-1.f, 1.f})
    paint.SoftSpot({side * 48, -298}, {38, 26}, (0xFF7F8A_rgb).Faded(.8f), .2f);
  paint.Line({-6, -332}, {6, -332}, 6, coral);
  for (float side : {-1.f, 1.f}) DrawEye(paint, side);
  if (mood == Mood::Glad) {
    paint.Ellipse({0, -292}, {34, 26}, 0x7A2F45_rgb);
    paint.Ellipse({0, -285}, {22, 11}, 0xFF8A96_rgb);
  } else if (mood == Mood::Sorry) {
    paint.Arc({0, -286}, 9, 5, 0, 150, ink);
  } else {
    paint.Arc({0, -306}, 15, 5, 180, 110, ink);
  }
}

void Turtle::Draw(Painter& paint) {
  GroundShadow(paint, {0, 2}, {250, 34});
  for (float side : {-1.f, 1.f}) {
    Foot(paint, side);
    const float wave = mood == Mood::Glad    ? 140 + 16 * std::sin(Time() * 11 + side)
                       : mood == Mood::Sorry ? 10
                                             : 26 + 4 * std::sin(Time() * 2);
    Arm(paint, side, wave);
  }
  const float nod =
      mood == Mood::Glad ? 10 * std::abs(std::sin(Time() * 5.5f)) : 3 * std::sin(Time() * 2);
  auto head = paint.Place({0, mood == Mood::Sorry ? 16.f : -nod});
  DrawHead(paint);
}

// ---------------------------------------------------------------- her shell

void DrawOldShell(Painter& paint, Size size) {
  Shell(paint, size, {0xC98A55_rgb, 0x9A5C34_rgb, 0x663A22_rgb, 8}, 0x7A472A_rgb, 0xEBD9B4_rgb,
        0xC9AE80_rgb);
  // It was mended, and more than once.
  paint.RoundBox({44, 186}, {40, 20}, 4, (0xF7E9C2_rgb).Faded(.95f), -24);
  paint.RoundBox({242, 52}, {38, 20}, 4, (0xF7E9C2_rgb).Faded(.95f), 38);
}

void DrawFancyShell(Painter& paint, Size size) {
  Shell(paint, size, {0xFFEB9C_rgb, 0xFFC02E_rgb, 0xB9700F_rgb, 8}, 0xE09A1C_rgb, white,
        0xFFE6A8_rgb);
  constexpr Color jewels[] = {coral, aqua, lilac, leaf};
  int next = 0;
  for (float x : {30.f, size.width - 30})
    for (float y : {74.f, 156.f}) {
      const Color jewel = jewels[next++];
      paint.Ellipse({x, y}, {26, 26}, {Mix(jewel, white, .35f), jewel, 0xB9700F_rgb, 3});
      paint.Ellipse({x - 5, y - 6}, {8, 7}, white);
    }
}

void Screen::Draw(Painter& paint) {
  paint.Superellipse({0, 0}, screenSize, 5, {0x2B3F86_rgb, 0x4C6CC4_rgb});
  paint.Arc({0, 0}, 54, 5, 0, 360, white.Faded(.35f));
  for (int i = 0; i < 6; i++) {
    const float time = Time() * (1.7f + i % 3 * .35f) + i * 1.9f, far = 26 + i % 2 * 10;
    auto place = paint.Place({far * 1.3f * std::sin(time), far * std::cos(time * 1.3f)});
    DrawBall(paint, i, 32);
  }
}

void DrawBall(Painter& paint, size_t color, float diameter) {
  constexpr Color colors[] = {coral, sun, aqua, lilac, leaf};
  const Color body = colors[color % 5];
  paint.Ellipse({0, 0}, {diameter, diameter},
                {Mix(body, white, .3f), body, Mix(body, ink, .35f), diameter * .04f});
  paint.Ellipse({0, 0}, Size{.7f, .7f} * diameter, {white, cream});
  paint.Ellipse({diameter * -.26f, diameter * -.34f}, Size{.16f, .11f} * diameter, white.Faded(.9f),
                -35);
}

}  // namespace minigames::bingo

#include "minigames/train/quilt.h"

#include "app/look/calculation.h"
#include "minigames/train/toys.h"

namespace minigames::train {
using namespace app::look;
using namespace palette;

namespace {

constexpr Color thread = 0xFFFDF4_rgb;

/// A seam along an ellipse. Angles are degrees from its top, clockwise.
void Seam(Painter& paint, Vector2 middle, Size size, float from, float to, Color color) {
  const auto at = [&](float degrees) {
    const float turn = degrees * engine::radian;
    return middle + Vector2{size.width / 2 * std::sin(turn), size.height / -2 * std::cos(turn)};
  };
  const float step = 1900 / (size.width + size.height);
  for (float degrees = from; degrees < to; degrees += step)
    paint.Line(at(degrees), at(degrees + step * .55f), 3.5f, color);
}

void Cloud(Painter& paint, Vector2 middle, float size) {
  paint.Line({middle.x, 0}, {middle.x, middle.y}, 2.5f, thread.Faded(.9f));
  auto place = paint.Place(middle, 0, size);
  const auto shape = [&](float y, float smaller, Color color) {
    paint.RoundBox({0, 18 + y}, {200 - smaller, 54 - smaller}, 27 - smaller / 2, color);
    paint.Ellipse({-36, y}, {86 - smaller, 78 - smaller}, color);
    paint.Ellipse({28, -12 + y}, {104 - smaller, 98 - smaller}, color);
  };
  shape(6, 0, 0xB9DCEB_rgb);
  shape(0, 0, white);
  shape(0, 16, 0xF1F8FB_rgb);
}

/// A button, sewn on with a cross.
void Button(Painter& paint, Vector2 middle, float size, Fill fill) {
  auto place = paint.Place(middle, 12, size / 100);
  paint.Ellipse({0, 0}, {100, 100}, fill);
  paint.Arc({0, 0}, 38, 5, 0, 360, fill.rim.Faded(.4f));
  for (float side : {-1.f, 1.f}) paint.Line({-11, side * 11}, {11, side * -11}, 6, thread);
  for (auto hole : {Vector2{-11, -11}, {11, -11}, {-11, 11}, {11, 11}})
    paint.Ellipse(hole, {10, 10}, fill.rim);
}

/// Fields, each with a pattern of its own.
void Patches(Painter& paint, Vector2 middle, Size size, float degrees, int first) {
  constexpr Color cloths[] = {0xCDE9C0_rgb, 0xF7E9AE_rgb, 0xAEDDB8_rgb, 0xF6D2BE_rgb,
                              0xBFE3DC_rgb, 0xE0E9A6_rgb, 0xDCCDEE_rgb};
  constexpr float side = 104;
  auto inside = paint.Inside([&] { paint.Ellipse(middle, size, white); });
  auto turned = paint.Place(middle, degrees);
  const int across = int(size.width / side / 2) + 1, up = int(size.height / side / 2) + 1;
  for (int row = -up; row <= 0; row++)
    for (int column = -across; column <= across; column++) {
      const int kind = first + column * 3 + row * 5 + 700;
      const Color cloth = cloths[kind % 7];
      auto patch = paint.Place({column * side, row * side});
      paint.Gradient({0, 0}, {side, side}, cloth);
      const Color pattern = white.Faded(.5f);
      if (kind % 3 == 0)
        for (float x : {-32.f, 0.f, 32.f}) paint.RoundBox({x, 0}, {12, side}, 0, pattern);
      if (kind % 3 == 1)
        for (float x : {-30.f, 0.f, 30.f})
          for (float y : {-30.f, 0.f, 30.f}) paint.Ellipse({x, y}, {12, 12}, pattern);
      for (float at = -side / 2 + 6; at < side / 2; at += 17) {
        paint.Line({at, side / -2}, {at + 8, side / -2}, 3, thread);
        paint.Line({side / -2, at}, {side / -2, at + 8}, 3, thread);
      }
    }
}

/// A pompom on a stick.
void Tree(Painter& paint, Vector2 foot, float size, Fill wool) {
  auto place = paint.Place(foot, 0, size);
  GroundShadow(paint, {6, 0}, {90, 18});
  paint.RoundBox({0, -34}, {12, 72}, 5, {0xF3C98F_rgb, 0xD9A06C_rgb});
  for (int i = 0; i < 22; i++) {
    const float turn = i * 360 / 22.f * engine::radian, far = 42 + i % 2 * 5;
    paint.Ellipse({far * std::cos(turn), -98 + far * std::sin(turn)}, {16, 16}, wool.bottom);
  }
  paint.Ellipse({0, -98}, {92, 92}, wool);
  for (int i = 0; i < 12; i++)
    paint.Ellipse(
        {34 * std::cos(i * 2.4f) * (i / 12.f), -102 + 34 * std::sin(i * 2.4f) * (i / 12.f)}, {9, 9},
        white.Faded(.28f));
}

void Track(Painter& paint, float width) {
  constexpr float top = 360 - rail;
  const Size bed{width + 40, 40};
  paint.SoftBox({width / 2, top + 2}, {width + 40, 40}, 0, 14, ink.Faded(.2f));
  paint.Gradient({width / 2, top + 18}, bed, {0xF7D3A0_rgb, 0xE3AC6E_rgb});
  paint.Gradient({width / 2, top - 2}, {width, 6}, 0xFFE6C2_rgb);
  paint.Gradient({width / 2, top + 10}, {width, 7}, 0xC08A50_rgb);
  for (float x = width / 2 - 240 * 5 + 90; x < width; x += 240) {
    paint.RoundBox({x, top + 16}, {5, 40}, 2, 0xA9713F_rgb);
    paint.Ellipse({x + 14, top + 24}, {15, 15}, 0xC08A50_rgb);
  }
}

}  // namespace

void DrawQuilt(Painter& paint, float width) {
  const float middle = width / 2;
  paint.Gradient({middle, 280}, {width, 560}, {0x8FD3EE_rgb, 0xF0F9F2_rgb});
  Cloud(paint, {width * .2f, 150}, .8f);
  Cloud(paint, {width * .83f, 262}, .7f);
  paint.Line({width * .91f, 0}, {width * .91f, 90}, 2.5f, thread);
  Button(paint, {width * .91f, 118}, 108, {0xFFE48F_rgb, 0xFFC83D_rgb, 0xD9861A_rgb, 6});

  const Vector2 left{width * .12f, 640}, right{width * .92f, 660};
  const Size far{width * .95f, 620}, near{width * .9f, 560};
  Patches(paint, left, far, -8, 0);
  Seam(paint, left, {far.width - 14, far.height - 14}, -80, 80, thread);
  Patches(paint, right, near, 9, 4);
  Seam(paint, right, {near.width - 14, near.height - 14}, -80, 80, thread);

  const Vector2 felt{middle, 1060};
  paint.Ellipse(felt, {width * 1.9f, 1070}, {0x9ED99A_rgb, 0x58AE73_rgb});
  paint.Ellipse({felt.x, felt.y + 6}, {width * 1.9f, 1070}, {0x86CC8A_rgb, 0x4FA56C_rgb});
  Seam(paint, {felt.x, felt.y + 20}, {width * 1.9f, 1070}, -60, 60, thread.Faded(.8f));
  constexpr Fill wools[] = {
      {0xA6E0A0_rgb, 0x5DBB7C_rgb}, {0xFFC2B5_rgb, 0xF58C7E_rgb}, {0xFFE08A_rgb, 0xF7B93C_rgb}};
  for (float side : {-1.f, 1.f}) {
    Tree(paint, {middle + side * (middle - 44), 596}, 1.05f, wools[side > 0 ? 1 : 0]);
    if (width > 1100) Tree(paint, {middle + side * (middle - 138), 574}, .8f, wools[2]);
    if (width > 1400) Tree(paint, {middle + side * (middle - 226), 566}, .95f, wools[side < 0]);
  }
  Track(paint, width);
}

void DrawBoard(Painter& paint, int riders, const std::string& answer) {
  constexpr Size board{560, 108}, whole{640, 200};
  {
    auto corner = paint.Place({whole.width / -2, whole.height / -2});
    paint.Cached("station board for " + std::to_string(riders), whole, [&] {
      auto middle = paint.Place({whole.width / 2, whole.height / 2});
      for (float side : {-1.f, 1.f}) paint.Line({side * 210, -90}, {side * 210, -40}, 4, thread);
      Panel(paint, board, 30);
      {
        auto wagon = paint.Place({-180, 46}, 0, .84f);
        DrawWagon(paint, 0);
      }
      paint.Text(std::to_string(riders), {-180, -11}, 54, ink);
    });
  }
  paint.Text(Written("x"), {-68, -2}, 72, softInk);
  paint.Text("=", {96, -2}, 72, softInk);
  AnswerSlot(paint, {194, 0}, {132, 76}, answer);
}

}  // namespace minigames::train

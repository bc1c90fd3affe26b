#include "minigames/warrior_adventure/hero.h"

namespace minigames::warrior_adventure {
using namespace app::look;
using namespace palette;

namespace {

constexpr Fill fur{white, 0xE4E6F5_rgb, 0xB4B7D6_rgb, 4};
constexpr Color pink = 0xFFA9B4_rgb;

void Pan(Painter& paint) {
  paint.Line({-34, -98}, {-82, -108}, 11, {0x5A5C8C_rgb, ink});
  paint.RoundBox({2, -112}, {76, 42}, 13, {0xC3CCF2_rgb, 0x7F8FDB_rgb, 0x4C5CAE_rgb, 4});
  paint.RoundBox({2, -94}, {86, 10}, 5, 0xD9DFFA_rgb);
}

void Cap(Painter& paint) {
  paint.Line({2, -118}, {2, -136}, 6, 0xE58A12_rgb);
  for (float side : {-1.f, 1.f})
    paint.Ellipse({2 + side * 18, -137}, {36, 13}, {0xFF9C86_rgb, coral}, side * 8);
  paint.RoundBox({2, -106}, {74, 38}, 19, {0xFFDB73_rgb, sun});
  paint.RoundBox({2, -106}, {24, 38}, 10, {0x6FD0DB_rgb, aqua});
  paint.RoundBox({12, -89}, {98, 11}, 5, {0xFF9C86_rgb, coral});
}

void Fork(Painter& paint) {
  paint.Line({0, 26}, {0, -34}, 7, {0xD9DFFA_rgb, 0x7F8FDB_rgb});
  paint.RoundBox({0, -36}, {27, 9}, 4, 0xC3CCF2_rgb);
  for (float x : {-10.f, 0.f, 10.f}) paint.Line({x, -38}, {x, -58}, 5, 0xC3CCF2_rgb);
}

void MouseFace(Painter& paint, Hero::Mood mood) {
  for (float x : {0.f, 28.f}) {
    if (mood == Hero::Glad) {
      paint.Arc({x, -66}, 8, 5, 0, 150, ink);
      continue;
    }
    paint.Ellipse({x, -70}, {13, 17}, ink);
    paint.Ellipse({x + 3, -74}, {5, 5}, white);
  }
  paint.Ellipse({42, -60}, {15, 12}, coral);
  paint.SoftSpot({-8, -54}, {24, 18}, pink, .3f);
  if (mood == Hero::Glad) return paint.Ellipse({20, -54}, {20, 20}, ink);
  if (mood == Hero::Sorry) return paint.Arc({20, -38}, 9, 4, 0, 120, ink);
  paint.Arc({20, -60}, 9, 4, 180, 120, ink);
}

}  // namespace

void Hero::Draw(Painter& paint) {
  paint.SoftSpot({0, 0}, {100, 26}, ink.Faded(.35f), .3f);
  paint.Curve({-20, -16}, {-56, -6}, {-58, -40}, 7, pink);
  for (float side : {-1.f, 1.f})  // the one that goes ahead is lifted
    paint.Ellipse({side * (13 + stride * .5f), -6 - .3f * std::max(0.f, side * stride)}, {28, 15},
                  {pink, 0xE98793_rgb});
  paint.Ellipse({0, -30}, {60, 50},
                isKnight ? Fill{0xFF8A78_rgb, coral, 0xC94A45_rgb, 3}
                         : Fill{aqua, deepAqua, 0x14707F_rgb, 3});
  for (float x : {-26.f, 26.f}) {
    paint.Ellipse({x, -92}, {42, 42}, fur);
    paint.Ellipse({x, -90}, {26, 27}, pink);
  }
  paint.Superellipse({4, -66}, {86, 66}, 2.3f, fur);
  MouseFace(paint, mood);
  {
    auto slipped = paint.Place({0, hat});
    isKnight ? Pan(paint) : Cap(paint);
  }
  auto shoulder = paint.Place({16, -34}, 38 - arm);
  if (isKnight) {
    auto hand = paint.Place({24, 0}, 20);
    Fork(paint);
  }
  paint.Line({0, 0}, {24, 0}, 15, fur.top);
  paint.Ellipse({25, 0}, {18, 18}, fur);
}

}  // namespace minigames::warrior_adventure

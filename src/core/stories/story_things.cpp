#include "core/stories/story_things.h"

#include "app/look/kit.h"

namespace core::stories {
using namespace app::look;
using namespace palette;

namespace {

constexpr Color lightWood = 0xFFD9A0_rgb, wood = 0xE9AE6B_rgb, darkWood = 0xB97C3E_rgb;

// Each in a square of 100.

void Stool(Painter& paint) {
  for (float x : {-1.f, 1.f}) paint.Line({x * 20, 2}, {x * 30, 44}, 12, 0xA86F45_rgb);
  paint.Line({4, -8}, {13, -48}, 12, 0xC98D5E_rgb);
  paint.Ellipse({0, -4}, {88, 28}, {lightWood, wood, darkWood, 9});
}

void Stone(Painter& paint) {
  paint.Emoji("🪨", {0, 0}, 100);
  for (float x : {-13.f, 13.f}) {
    paint.Ellipse({x, 6}, {17, 19}, white);
    paint.Ellipse({x, 4}, {9, 11}, ink);
  }
  paint.Arc({0, 18}, 9, 3.5f, 180, 110, ink);
}

void AppleTree(Painter& paint) {
  paint.Emoji("🌳", {0, 0}, 100);
  constexpr Vector2 apples[] = {{-28, -16}, {-14, -34}, {6, -40},  {26, -28},
                                {32, -8},   {10, -20},  {-8, -10}, {14, 2}};
  for (Vector2 at : apples) paint.Emoji("🍎", at, 15);
}

void Chocolate(Painter& paint) {
  constexpr float cell = 11;
  const auto part = [&](int rows, float y, float degrees) {
    auto place = paint.Place({0, y}, degrees);
    paint.RoundBox({0, 0}, {8 * cell + 4, rows * cell + 4}, 4,
                   {0x8A5237_rgb, 0x6E3C26_rgb, 0x4A2517_rgb, 4});
    for (int i = 0; i < 8 * rows; i++)
      paint.RoundBox({(i % 8 - 3.5f) * cell, (i / 8 - (rows - 1) / 2.f) * cell}, {9, 9}, 2,
                     {0xB2765A_rgb, 0x94583D_rgb});
  };
  part(5, -16, 0);
  part(2, 33, 5);
}

/// From a thumb outwards: -1 for a left hand.
void Hand(Painter& paint, float side, int folded) {
  constexpr Fill skin{0xFFDC6B_rgb, 0xFFC83D_rgb, 0xD9962A_rgb, 2};
  constexpr float heights[] = {25, 29, 26, 20};
  paint.Line({side * -10, 14}, {side * -19, 2}, 8, skin);
  for (int i = 0; i < 4; i++) {
    const float x = side * (i * 9.f - 10), top = i == folded ? 2 : -heights[i];
    paint.Line({x, 6}, {x, top}, 8, skin);
  }
  paint.RoundBox({side * 3.5f, 13}, {35, 25}, 10, skin);
  if (folded >= 0)
    paint.RoundBox({side * (folded * 9.f - 10), 7}, {9, 14}, 4.5f, {0xFFE38A_rgb, 0xF2B632_rgb});
}

void Fingers(Painter& paint) {
  for (float x : {-1.f, 1.f}) paint.Line({x * 24, 20}, {x * 32, 48}, 6, darkWood);
  paint.RoundBox({0, -8}, {112, 72}, 9, {lightWood, wood, darkWood, 4});
  paint.RoundBox({0, -8}, {102, 62}, 6, {0x3F7F74_rgb, 0x2F665F_rgb});
  for (float side : {-1.f, 1.f}) {
    auto hand = paint.Place({side * 26, -4});
    Hand(paint, side, side < 0 ? 0 : -1);
  }
}

void Snails(Painter& paint) {
  for (auto [x, y, digit] : {std::tuple{-25.f, 14.f, "3"}, {27, 20, "6"}}) {
    paint.Emoji("🐌", {x, y}, 62);
    for (float rim : {.2f, 0.f})
      paint.Text(digit, {x + 7, y - 3}, 32, rim > 0 ? ink : 0xFFE08A_rgb, rim);
  }
}

const std::map<std::string, void (*)(Painter&)> drawn{
    {"stool", Stool},          {"snails", Snails},       {"stone", Stone},
    {"apple tree", AppleTree}, {"chocolate", Chocolate}, {"fingers", Fingers}};

}  // namespace

void DrawThing(Painter& paint, const std::string& name, Vector2 middle, float size, float degrees) {
  const auto known = drawn.find(name);
  if (known == drawn.end()) return paint.Emoji(name, middle, size, degrees);
  auto place = paint.Place(middle, degrees, size / 100);
  known->second(paint);
}

}  // namespace core::stories

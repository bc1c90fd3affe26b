#include "minigames/calendar/jungle.h"

namespace minigames::calendar {
using namespace app::look;
using namespace palette;
using engine::Mix;

namespace {

constexpr Color furLight = 0xC9A98A_rgb, fur = 0x9C7B5E_rgb, furRim = 0x6B4F3A_rgb;

void Leaf(Painter& paint, Vector2 root, float degrees, float size, Color color) {
  const auto place = paint.Place(root, degrees, size);
  constexpr char leaf[] = R"(<svg viewBox='0 0 120 260'>
    <path d='M60 254 C6 200 0 96 60 6 C120 96 114 200 60 254 Z' fill='#fff'/></svg>)";
  paint.Svg(leaf, {0, -124}, {120, 260}, color);
  paint.Line({0, -16}, {0, -222}, 5, Mix(color, white, .25f));
}

}  // namespace

// ---------------------------------------------------------------- the place

void DrawJungle(Painter& paint, float width) {
  const float middle = width / 2;
  paint.Gradient({middle, 360}, {width, 720}, {0xFFE6A0_rgb, 0xB9E08A_rgb});
  paint.SoftSpot({middle - 120, 240}, {900, 760}, (0xFFFBE0_rgb).Faded(.8f));
  for (int i = 0; i * 130 < width + 130; i++)
    Leaf(paint, {i * 130.f, 760}, i * 47 % 40 - 20.f, 1.7f, i % 2 ? 0x9BD07A_rgb : 0x86C470_rgb);
  paint.Gradient({middle + 250, 360}, {150, 720}, {0xB98A62_rgb, 0x95694A_rgb});  // its tree
  for (int i = 0; i < 7; i++)
    paint.Arc({middle + 216 + i % 2 * 60, 80.f + i * 96}, 26, 5, 180, 100,
              (0x6B4A35_rgb).Faded(.5f));
  paint.RoundBox({middle + 300, 424}, {470, 44}, 22, {0xB98A62_rgb, 0x95694A_rgb, 0x6B4A35_rgb, 6});
  for (float side : {-1.f, 1.f})
    for (int i = 0; i < 5; i++)
      Leaf(paint, {middle + side * (middle + 10), 60.f + i * 16}, side * -(70 + i * 24),
           1.1f + i % 2 * .25f, i % 2 ? 0x4FA65C_rgb : 0x3F8F52_rgb);
  for (auto [x, y] : {std::pair{-540.f, 420.f}, {560, 560}, {-420, 640}})
    paint.Emoji("🌺", {middle + x, y}, 86);
}

void DrawBoard(Painter& paint) {
  const auto [width, height] = sheetSize;
  paint.Curve({-90, -height / 2 - 30}, {0, -height / 2 - 110}, {90, -height / 2 - 30}, 8,
              0x7E5230_rgb);
  paint.SoftBox({8, 22}, {width + 44, height + 70}, 26, 22, ink.Faded(.3f));
  paint.RoundBox({0, -4}, {width + 44, height + 74}, 26,
                 {0xE8B37C_rgb, 0xC98B54_rgb, 0x92592B_rgb, 8});
}

void DrawSheet(Painter& paint) {
  const auto [width, height] = sheetSize;
  paint.RoundBox({0, 0}, sheetSize, 16, {white, cream, 0xD8CDB6_rgb, 5});
  paint.RoundBox({0, -height / 2 + 37}, {width, 74}, 16, {0xFF8A7C_rgb, 0xF0645A_rgb});
  paint.Gradient({0, -height / 2 + 60}, {width, 30}, 0xF0645A_rgb);
  for (float x : {-84.f, 84.f}) paint.Ellipse({x, -height / 2 + 8}, {17, 17}, 0x7A2E2A_rgb);
}

// ---------------------------------------------------------------- the sloth

void DrawHand(Painter& paint) {
  for (float x : {-24.f, 0.f, 24.f})
    paint.Curve({x, 0}, {x - 6, 44}, {x - 26, 50}, 13, 0xF4E6CF_rgb);
  paint.Ellipse({0, -8}, {92, 70}, {furLight, fur, furRim, 5});
}

void Sloth::Draw(Painter& paint) {
  const float time = float(engine::loop.time),
              bob = mood == Party ? 12 * std::abs(std::sin(time * 7)) : 2 * std::sin(time * 1.4f);
  const Vector2 way = (hand->WorldPosition() - node.WorldPosition()).Flat() * perWorldUnit;
  const Vector2 reach{way.x, -way.y};
  if (mood == Sleepy) {
    paint.Curve({-52, 44}, Mix(Vector2{-52, 44}, reach, .5f) + Vector2{0, 66}, reach, 48, furRim);
    paint.Curve({-52, 40}, Mix(Vector2{-52, 40}, reach, .5f) + Vector2{0, 62}, reach, 40, fur);
  }
  const auto place = paint.Place({0, -bob});
  paint.RoundBox({0, 70}, {176, 190}, 80, {furLight, fur, furRim, 6});
  paint.Ellipse({0, 92}, {112, 120}, 0xE3CBAE_rgb);
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 62, 158}, {70, 44}, {furLight, fur, furRim, 4});
    if (mood == Party) {
      paint.Curve({side * 70, 40}, {side * 140, 10}, {side * 128, -74}, 40, fur);
      for (float x : {-12.f, 0.f, 12.f})
        paint.RoundBox({side * 128 + x, -100}, {9, 34}, 4, 0xF4E6CF_rgb);
    }
  }
  if (mood == Late)  // paws on its cheeks
    for (float side : {-1.f, 1.f})
      paint.Curve({side * 74, 50}, {side * 120, 40}, {side * 78, -14}, 38, fur);
  const auto head = paint.Place({0, -56}, mood == Sleepy ? 4 * std::sin(time * .9f) : 0);
  paint.Ellipse({0, 0}, {190, 164}, {furLight, fur, furRim, 6});
  paint.Ellipse({0, 10}, {156, 118}, {0xFBE9D0_rgb, 0xF0D5B0_rgb});
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 42, 6}, {64, 34}, 0x8A6A50_rgb, side * 22);
    const Vector2 eye{side * 38, 2};
    if (mood == Party) {
      paint.Arc(eye + Vector2{0, 6}, 14, 7, 0, 150, white);
    } else {
      paint.Ellipse(eye, mood == Late ? Size{40, 44} : Size{30, 32}, white);
      paint.Ellipse(eye + Vector2{-3, 3}, mood == Late ? Size{13, 14} : Size{17, 19}, ink);
      if (mood == Sleepy) paint.Arc(eye, 13, 12, 0, 170, 0x8A6A50_rgb);
    }
  }
  paint.Ellipse({0, 26}, {34, 22}, {softInk, ink});
  if (mood == Late)
    paint.Ellipse({0, 56}, {26, 24}, ink);
  else
    paint.Arc({0, 30}, 26, 6, 180, mood == Party ? 140 : 100, ink);
  if (mood != Party) return;
  constexpr char hat[] = R"(<svg viewBox='0 0 70 80'>
    <path d='M35 6 L64 74 Q35 82 6 74 Z' fill='#a98beb' stroke='#7353be' stroke-width='5'
      stroke-linejoin='round'/></svg>)";
  paint.Svg(hat, {0, -108}, {84, 96});
  paint.Ellipse({0, -154}, {30, 30}, sun);
}

}  // namespace minigames::calendar

#include "minigames/labyrinth/beach.h"

namespace minigames::labyrinth {
using namespace app::look;
using namespace palette;
using engine::Mix;

void DrawBeach(Painter& paint, float width) {
  const float middle = width / 2;
  paint.Gradient({middle, 360}, {width, 720}, {0xFFEFC4_rgb, 0xF9DD9F_rgb});
  for (int i = 0; i < 60; i++)
    paint.Ellipse({std::fmod(i * 167.f, width), 150.f + i * 97 % 570}, {9, 6},
                  (0xE3BC74_rgb).Faded(.6f));
  // The sea comes in from above.
  for (int wave = 0; wave < 3; wave++)
    for (int i = 0; i * 190 < width + 190; i++)
      paint.Ellipse({i * 190.f + wave * 60, 46.f - wave * 26}, {250, 150.f - wave * 18},
                    wave == 0   ? white
                    : wave == 1 ? 0xA9E7EF_rgb
                                : 0x6FCFE2_rgb);
  paint.Gradient({middle, 14}, {width, 60}, {0x4FBBD8_rgb, 0x6FCFE2_rgb});
  for (auto [x, y, glyph] : {std::tuple{-560.f, 330.f, "🐚"},
                             {-430, 620, "⭐"},
                             {430, 270, "🐚"},
                             {600, 340, "🥥"},
                             {-600, 560, "🥥"},
                             {-410, 420, "⭐"}})
    paint.Emoji(glyph, {middle + x, y}, 46, x);
  for (int i = 0; i < 9; i++)  // tracks, sideways as crabs go
    for (float side : {-1.f, 1.f})
      paint.Ellipse({middle - 520 + i * 44.f, 196 + side * 15 + i % 2 * 5}, {13, 7},
                    (0xD9AE66_rgb).Faded(.7f), 30);
}

// ---------------------------------------------------------------- the castle

void DrawCastle(Painter& paint) {
  const float wall = 2 * castleRadius;
  paint.Ellipse({0, 12}, {wall + 110, wall + 110}, (0xC9965A_rgb).Faded(.35f));
  paint.Ellipse({0, 0}, {wall + 84, wall + 84}, {0xF5D18A_rgb, 0xEBC074_rgb, 0xC08B47_rgb, 8});
  paint.Ellipse({0, 0}, {wall - 70, wall - 70}, {0xFBE3AC_rgb, 0xF5D592_rgb});
  for (int i = 0; i < 24; i++) {  // battlements
    const auto place = paint.Place({0, 0}, i * 15.f);
    paint.RoundBox({0, -castleRadius - 30}, {36, 26}, 7,
                   {0xFFE3A6_rgb, 0xE9BC6E_rgb, 0xC08B47_rgb, 4});
  }
  for (int i = 0; i < 5; i++) {  // rings, raked into the sand
    const float size = wall - 120 - i * 66.f;
    paint.Arc({0, 0}, size / 2, 4, i * 70.f, 290, (0xDDB267_rgb).Faded(.7f));
  }
}

void DrawGate(Painter& paint) {
  for (float side : {-1.f, 1.f}) {
    paint.RoundBox({side * 43, 0}, {22, 96}, 10, {0xFFE3A6_rgb, 0xE3B25F_rgb, 0xB07A38_rgb, 6});
    paint.Ellipse({side * 43, -44}, {30, 26}, {0xFFD0C4_rgb, coral, 0xB9473F_rgb, 3});
  }
  paint.RoundBox({0, 0}, {66, 104}, 20, {0xB98245_rgb, 0x8F5E2C_rgb});
  paint.RoundBox({0, 2}, {74, 64}, 24, {white, cream, creamLip, 4});
}

void DrawTreasure(Painter& paint) {
  GroundShadow(paint, {0, 40}, {170, 40});
  paint.RoundBox({0, 12}, {140, 70}, 14, {0xC98547_rgb, 0x98592B_rgb, 0x6E3D1C_rgb, 6});
  for (int i = -2; i <= 2; i++)
    paint.Ellipse({i * 26.f, -24.f + std::abs(i) * 5}, {36, 34},
                  {0xFFF0A0_rgb, sun, 0xD6901B_rgb, 3});
  paint.Emoji("💎", {4, -44}, 46);
  paint.RoundBox({0, 12}, {150, 12}, 6, 0xFFD45C_rgb);
  paint.RoundBox({0, 18}, {30, 36}, 8, {0xFFE79A_rgb, sun, 0xB97A16_rgb, 3});
}

// ---------------------------------------------------------------- the crab

void Crab::Draw(Painter& paint) {
  const float time = float(engine::loop.time), pace = mood == Running || mood == Rich ? 34
                                                      : mood == Buried                ? 26
                                                                                      : 5;
  const Fill shell{0xFF9C86_rgb, 0xF2604F_rgb, 0xB33A3C_rgb, 5};
  GroundShadow(paint, {0, 40}, {130, 24});
  for (float side : {-1.f, 1.f}) {
    for (int leg = 0; leg < 3; leg++) {
      const float step = 7 * std::sin(time * pace + leg * 2 + side);
      paint.Curve({side * 36, 14.f + leg * 8}, {side * (66.f + leg * 3), 4.f + leg * 10},
                  {side * (68.f + leg * 4), 30.f + leg * 8 + step}, 9, 0xDE5348_rgb);
    }
    const float wave = mood == Rich     ? -30 + 10 * std::sin(time * 16 + side)
                       : mood == Buried ? -24
                                        : 4 * std::sin(time * 3 + side);
    paint.Curve({side * 40, 0}, {side * 78, 0}, {side * 74, -30 + wave * .6f}, 14, 0xDE5348_rgb);
    const auto claw = paint.Place({side * 76, -46 + wave * .6f}, side * 20);
    paint.Ellipse({0, 0}, {46, 50}, shell);
    const Painter::Knot gap[] = {{{0, -26}, 16, 0xFFEFC4_rgb}, {{0, 0}, 3, 0xFFEFC4_rgb}};
    paint.Polyline(gap);
  }
  paint.Ellipse({0, 6}, {116, 82}, shell);
  if (mood == Buried) return;  // a bucket sits on it
  for (float side : {-1.f, 1.f}) {
    const Vector2 eye{side * 22, -38};
    paint.Line({side * 18, -16}, eye, 9, 0xDE5348_rgb);
    paint.Ellipse(eye, {32, 34}, white);
    if (mood == Rich)
      paint.Emoji("⭐", eye, 24);
    else if (side > 0)
      paint.Ellipse(eye + Vector2{0, 4}, {18, 20}, ink);
    else
      paint.Ellipse(eye, {35, 36}, ink);  // a pirate's patch
  }
  paint.Line({-42, -56}, {4, -30}, 5, ink);
  paint.Ellipse({0, 18}, mood == Eager ? Size{34, 12} : Size{38, 26}, {0x7A2338_rgb, 0xB23A55_rgb});
  paint.Ellipse({0, -62}, {92, 24}, {softInk, ink});  // its hat
  paint.Ellipse({0, -74}, {60, 40}, {softInk, ink});
  paint.Emoji("☠️", {0, -74}, 24);
}

void DrawBucket(Painter& paint) {
  const float time = float(engine::loop.time);
  const auto place = paint.Place({0, -30}, 4 * std::sin(time * 18));
  const Painter::Knot pail[] = {{{0, -56}, 96, 0x5FC4E8_rgb}, {{0, 14}, 138, 0x35A3D1_rgb}};
  paint.Polyline(pail);
  paint.RoundBox({0, 50}, {158, 24}, 12, {0x9BE0F5_rgb, 0x4FB5DC_rgb, 0x2A7FA8_rgb, 4});
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 24, -10}, {40, 42}, white);
    paint.Arc({side * 24, -10}, 10, 4, time * 300, 300, ink);
  }
  for (int i = 0; i < 7; i++)
    paint.Ellipse({i * 30.f - 90, 72.f + i % 2 * 8}, {40, 24}, {0xFBE3AC_rgb, 0xE9BC6E_rgb});
}

void DrawCoins(Painter& paint, float seconds) {
  for (int i = 0; i < 24; i++) {
    const float part = std::fmod(seconds * .8f + i / 24.f, 1.f), way = (i * 7 % 24 - 11.5f) * 26;
    const float turn = std::abs(std::sin(seconds * 8 + i));
    paint.Ellipse({way * part, -(180.f + i * 13 % 24 * 9) * Hop(part) - 30}, {34 * turn + 4, 34},
                  {0xFFF0A0_rgb, sun, 0xD6901B_rgb, 3});
  }
}

}  // namespace minigames::labyrinth

#include "minigames/tea/pavilion.h"

namespace minigames::tea {
using namespace app::look;
using namespace palette;
using engine::Mix;

namespace {

constexpr Color porcelain = 0xF1F6FF_rgb, porcelainRim = 0xB4C2E4_rgb, royal = 0x5A78D6_rgb;
constexpr Color gold = 0xFFD35C_rgb, goldRim = 0xD0912B_rgb;
constexpr Color wool = 0xFFF3F7_rgb, woolShade = 0xF7D3E0_rgb, woolRim = 0xD3A1B8_rgb;

void Rose(Painter& paint, Vector2 at, float size, Color color) {
  const auto place = paint.Place(at, 0, size);
  for (float side : {-1.f, 1.f}) paint.Ellipse({side * 22, 12}, {30, 16}, 0x6FBF8E_rgb, side * 28);
  paint.Ellipse({0, 0}, {42, 40}, color);
  paint.Arc({0, 1}, 12, 5, 60, 230, Mix(color, white, .5f));
  paint.Ellipse({0, 1}, {10, 10}, Mix(color, white, .4f));
}

}  // namespace

// ---------------------------------------------------------------- the place

void DrawPavilion(Painter& paint, float width) {
  const float middle = width / 2;
  constexpr float heights[] = {0, 200, 400, 600};
  SkyGradient(paint, width, {0xA9E3F2_rgb, 0xCFF0F2_rgb, 0xF0FAEC_rgb, 0xFFF6E0_rgb}, heights);
  for (int i = 0; i * 86 < width + 90; i++) {
    const float tall = 190.f + i * 47 % 3 * 34;
    paint.Ellipse({i * 86.f, 640}, {210, tall * 2}, {0xC2EBC4_rgb, 0xA2DBB2_rgb});
  }
  paint.Gradient({middle, 560}, {width, 180}, 0x98D6A8_rgb);
  for (int i = 0; i * 64 < width + 64; i++)
    Rose(paint, {i * 64.f + 12, 520.f - i * 53 % 4 * 17}, .8f + i % 3 * .14f,
         i % 2 ? 0xFF9DB4_rgb : 0xFFC4CE_rgb);
  // Pillars, and a roof of white wood with roses.
  for (float x : {middle - 420, middle + 420, middle - 760, middle + 760}) {
    paint.Gradient({x, 340}, {54, 560}, {white, 0xE7ECF7_rgb});
    paint.Gradient({x - 16, 340}, {8, 560}, 0xD8E0F0_rgb);
    paint.RoundBox({x, 88}, {92, 28}, 8, {white, 0xE7ECF7_rgb, 0xC3CEE4_rgb, 4});
  }
  paint.Gradient({middle, 24}, {width, 50}, {white, 0xEDF1FA_rgb});
  for (int i = 0; i * 70 < width + 70; i++) {
    paint.Ellipse({i * 70.f + 35, 48}, {70, 54}, {0xEDF1FA_rgb, 0xDCE4F3_rgb});
    Rose(paint, {i * 70.f, 46}, .85f, i % 2 ? 0xFF8BA5_rgb : 0xFFB3C1_rgb);
  }
}

void DrawTeaTable(Painter& paint, float width) {
  constexpr float height = 190;
  paint.Gradient({0, height / 2}, {width + 300, height}, {white, 0xF3E9F4_rgb});
  const int count = int(width / 2 / 60) + 3;
  for (int i = -count; i <= count; i++) {
    paint.Ellipse({i * 60.f, 60}, {66, 62}, {0xFFE3EC_rgb, 0xFBC9D8_rgb});
    paint.Ellipse({i * 60.f, 52}, {60, 56}, {white, 0xFFF3F7_rgb});
    paint.Ellipse({i * 60.f, 64}, {12, 12}, 0xFBC9D8_rgb);
  }
  paint.Gradient({0, 24}, {width + 300, 50}, {white, 0xFFF8FB_rgb});
  paint.Gradient({0, 1}, {width + 300, 4}, 0xE9D5E2_rgb);
}

// ---------------------------------------------------------------- the china

void DrawCup(Painter& paint, float full) {
  GroundShadow(paint, {0, 92}, {280, 40});
  paint.Ellipse({0, 84}, {236, 34}, {porcelain, 0xD9E3F8_rgb, porcelainRim, 5});
  paint.Arc({108, -6}, 34, 15, 90, 230, porcelainRim);
  paint.Arc({108, -9}, 34, 13, 90, 230, porcelain);
  // Of glass below its rim: one sees the tea rise.
  paint.RoundBox({0, 0}, {196, 150}, 58, {white, 0xDDEBFA_rgb, porcelainRim, 6});
  const float high = 128 * std::min(full, 1.f);
  if (high > 2) {
    const float round = std::min(48.f, high / 2);
    paint.RoundBox({0, 64 - high / 2}, {176 - (48 - round) * .9f, high}, round,
                   {0xE7A052_rgb, teaColor});
  }
  paint.RoundBox({-72, -6}, {10, 70}, 5, white.Faded(.75f));
  paint.RoundBox({0, -70}, {210, 16}, 8, {gold, gold, goldRim, 3});
}

void DrawPot(Painter& paint, float wings) {
  for (float side : {-1.f, 1.f}) {
    const auto wing = paint.Place({side * 60, -50}, side * (38 - 46 * wings));
    for (int i = 0; i < 3; i++)
      paint.Ellipse({side * (40.f + i * 14), 14.f - i * 17}, {92, 34},
                    {white, 0xE3ECFA_rgb, porcelainRim, 3}, side * -14);
  }
  paint.Arc({100, 2}, 42, 19, 90, 210, royal);
  constexpr char spout[] = R"(<svg viewBox='0 0 120 130'>
    <path d='M112 124 C70 116 66 66 40 44 C28 34 12 32 6 22 C16 8 44 4 62 20 C86 42 92 66 116 70 Z'
      fill='#fff' stroke='#b4c2e4' stroke-width='5' stroke-linejoin='round'/></svg>)";
  paint.Svg(spout, {-112, -6}, {112, 122});
  paint.Superellipse({0, 0}, {194, 156}, 2.3f, {white, porcelain, porcelainRim, 7});
  paint.RoundBox({0, -72}, {104, 18}, 9, {0x8BA3EC_rgb, royal, 0x3F59AE_rgb, 3});
  paint.Ellipse({0, -92}, {30, 28}, {0xFFE79A_rgb, gold, goldRim, 3});
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 62, 30}, {34, 22}, (0xFF9DB8_rgb).Faded(.7f));
    paint.Ellipse({side * 62, -22}, {15, 18}, ink);
    paint.Ellipse({side * 62 - 3, -27}, {5, 5}, white);
  }
}

void DrawDrop(Painter& paint) {
  constexpr char drop[] = R"(<svg viewBox='0 0 60 76'>
    <path d='M30 4 C38 24 54 34 54 50 A24 23 0 0 1 6 50 C6 34 22 24 30 4 Z' fill='#c9772e'/></svg>)";
  paint.Svg(drop, {0, 0}, {46, 58});
  paint.Ellipse({-8, 10}, {9, 13}, white.Faded(.6f), 20);
}

void DrawTag(Painter& paint) {
  paint.Curve({-34, -112}, {10, -116}, {0, -52}, 4, 0xC9A77C_rgb);
  paint.SoftBox({0, 10}, {122, 106}, 18, 10, ink.Faded(.22f));
  paint.RoundBox({0, 4}, {122, 106}, 18, {0xFFEFA8_rgb, 0xFFDB73_rgb, goldRim, 5});
  paint.Ellipse({0, -38}, {13, 13}, 0x8A5620_rgb);
}

void DrawCloseUp(Painter& paint, float full) {
  const Size screen = engine::Canvas::GetSize();
  paint.Gradient({0, 0}, screen, {0xFFF3F7_rgb, 0xFFD3E0_rgb});
  for (int i = 0; i < 14; i++) {
    const auto ray = paint.Place({0, 60}, i * 360 / 14.f);
    const Painter::Knot knots[] = {{{0, -60}, 20, white.Faded(.8f)},
                                   {{0, -900}, 210, white.Faded(.5f)}};
    paint.Polyline(knots);
  }
  const auto tilted = paint.Place({0, 70}, -16 + 5 * std::sin(float(engine::loop.time) * 9), 1.9f);
  DrawCup(paint, full);
}

void DrawSteam(Painter& paint, float seconds) {
  for (int i = 0; i < 3; i++) {
    const float part = std::fmod(seconds * .4f + i / 3.f, 1.f);
    paint.SoftSpot({(i - 1) * 34.f + 12 * std::sin(part * 7 + i), -90 - 110 * part},
                   Size{1, 1} * (34 + 50 * part), white.Faded(.5f * Hop(part)));
  }
}

// ---------------------------------------------------------------- the queen

namespace {

void Curl(Painter& paint, Vector2 at, float size) {
  paint.Ellipse(at, Size{1, 1} * size, {wool, woolShade, woolRim, 4});
  paint.Arc(at + Vector2{0, 2}, size * .22f, 4, 40, 250, woolRim.Faded(.55f));
}

void Crown(Painter& paint, Vector2 at, float degrees) {
  constexpr char crown[] = R"(<svg viewBox='0 0 110 80'>
    <path d='M10 70 L4 20 L32 42 L55 8 L78 42 L106 20 L100 70 Z' fill='#ffd35c' stroke='#d0912b'
      stroke-width='6' stroke-linejoin='round'/></svg>)";
  const auto place = paint.Place(at, degrees);
  paint.Svg(crown, {0, 0}, {100, 73});
  for (auto [x, color] : {std::pair{-26.f, coral}, {0.f, aqua}, {26.f, coral}})
    paint.Ellipse({x, 20}, {13, 13}, color);
}

void Wig(Painter& paint, float puff) {
  const float up = 1 + .35f * puff;
  for (int row = 3; row >= 0; row--) {
    const int count = 5 - row;
    for (int i = 0; i < count; i++) {
      const float x = (i - (count - 1) / 2.f) * (52 + 14 * puff);
      Curl(paint, {x, (-64.f - row * 42) * up + std::abs(x) * .16f}, 70 + 10 * puff);
    }
  }
  for (float side : {-1.f, 1.f})
    for (int i = 0; i < 3; i++)
      Curl(paint, {side * (98 + 8 * puff), -34.f + i * 36}, 50 - i * 5 + 8 * puff);
  Crown(paint, {0, -226 * up - 8}, 0);
}

void WetWig(Painter& paint) {
  for (int i = 5; i >= 0; i--)
    for (float side : {-1.f, 1.f}) {
      const float x = side * (20.f + i * 19), low = i < 3 ? -46.f : i * 26 - 60;
      const auto strand = [&](float thicker, Color color) {
        const Painter::Knot knots[] = {{{x * .5f, -86}, 24 + thicker, color},
                                       {{x, -62 + i * 4.f}, 22 + thicker, color},
                                       {{x * 1.1f, low}, 16 + thicker, color},
                                       {{x * 1.04f, low + 26}, 5 + thicker, color}};
        paint.Polyline(knots);
      };
      strand(6, woolRim);
      strand(0, i % 2 ? woolShade : wool);
    }
  Crown(paint, {34, -104}, 24);
}

}  // namespace

void QueenPicture::Draw(Painter& paint) {
  paint.RoundBox({0, 180}, {270, 210}, 90, {0x9C86E6_rgb, 0x7A62CC_rgb, 0x5A45A3_rgb, 6});
  for (int i = -3; i <= 3; i++)
    paint.Ellipse({i * 34.f, 92 + std::abs(i) * 3.f}, {52, 44}, {white, 0xF3E9F4_rgb, woolRim, 3});
  for (float side : {-1.f, 1.f})
    paint.Ellipse({side * 96, mood == Wet ? 18.f : 2}, {66, 34},
                  {0xF6CDB4_rgb, 0xE8AD90_rgb, 0xB97B60_rgb, 4}, side * (mood == Wet ? 40 : 12));
  paint.Superellipse({0, 8}, {168, 166}, 2.4f, {0xFFEADC_rgb, 0xFBD3BC_rgb, 0xD29C80_rgb, 5});
  for (float side : {-1.f, 1.f}) {
    paint.SoftSpot({side * 54, 38}, {46, 32}, coral.Faded(.6f), .2f);
    const Vector2 eye{side * 37, -4};
    if (mood == Glad) {
      paint.Arc(eye + Vector2{0, 6}, 16, 7, 0, 150, ink);
      continue;
    }
    if (mood == Asleep) {
      paint.Arc(eye - Vector2{0, 10}, 18, 7, 180, 130, ink);
      continue;
    }
    paint.Ellipse(eye, {40, 44}, white);
    paint.Ellipse(eye + look, {23, 26}, ink);
    paint.Ellipse(eye + look - Vector2{5, 7}, {8, 8}, white);
    if (mood == Wet) {
      paint.Line(eye + Vector2{-side * 16, -30}, eye + Vector2{side * 18, -20}, 7, 0xB97B60_rgb);
    } else {  // lashes, and a lid that waits
      paint.Arc(eye, 22, 9, 0, 150, 0xA99BEA_rgb);
      for (float lash : {.9f, 1.2f})
        paint.Line(eye + Vector2{side * 18, -10 * lash}, eye + Vector2{side * 28, -15 * lash}, 4,
                   ink);
    }
  }
  paint.Ellipse({0, 34}, {30, 18}, {0xE58C86_rgb, 0xC96A66_rgb});
  if (mood == Glad) {
    paint.Ellipse({0, 62}, {44, 32}, ink);
    paint.Ellipse({0, 70}, {26, 14}, coral);
  } else if (mood == Wet) {
    paint.Arc({0, 74}, 15, 6, 0, 130, ink);
  } else {
    paint.Ellipse({0, 60}, {20, 13}, 0xD9455C_rgb);
  }
  mood == Wet ? WetWig(paint) : Wig(paint, puff);
}

void DrawFountain(Painter& paint, float seconds) {
  for (int i = 0; i < 22; i++) {
    const float time = seconds - i * .03f, way = i % 2 ? 1 : -1;
    if (time < 0 || time > 1.1f) continue;
    const Vector2 at{way * (30 + i * 9) * time * 2, -430 * time + 620 * time * time - 60};
    paint.Ellipse(at, Size{1, 1.2f} * (16.f + i % 3 * 6), teaColor);
  }
}

void DrawSleep(Painter& paint, float seconds) {
  for (int i = 0; i < 3; i++) {
    const float part = std::fmod(seconds * .45f + i / 3.f, 1.f);
    paint.Text("z", {80 + 70 * part, -60 - 130 * part}, 40 + 34 * part, white.Faded(Hop(part)));
  }
}

void DrawPetals(Painter& paint, float seconds) {
  constexpr Color colors[] = {0xFF8BA5_rgb, 0xFFC4CE_rgb, white, 0xFFE08A_rgb};
  for (int i = 0; i < 34; i++) {
    const float x = std::fmod(i * 97.f, 620.f) - 310 + 26 * std::sin(seconds * 3 + i);
    const float y = -420 - i * 29 % 34 * 14 + 300 * seconds;
    if (y < 330) paint.Ellipse({x, y}, {22, 13}, colors[i % 4], i * 40 + seconds * 120);
  }
}

}  // namespace minigames::tea

#include "minigames/feed_kids/nest.h"

namespace minigames::feed_kids {
using namespace app::look;
using namespace palette;
using engine::Mix;

// ---------------------------------------------------------------- the tree

void DrawTreetop(Painter& paint, float width) {
  const float middle = width / 2;
  constexpr float heights[] = {0, 240, 460, 720};
  SkyGradient(paint, width, {0x9FE4E8_rgb, 0xCDF5E4_rgb, 0xF3FBDC_rgb, 0xFFF4C9_rgb}, heights);
  paint.SoftSpot({middle + 330, 90}, {620, 620}, (0xFFF9CF_rgb).Faded(.9f));
  for (int i = 0; i * 120 < width + 120; i++)  // other trees, far below
    paint.Ellipse({i * 120.f, 700.f - i * 37 % 3 * 24}, {230, 260}, {0xBFE8B8_rgb, 0x9AD6A4_rgb});
  for (float side : {-1.f, 1.f})
    for (int i = 0; i < 9; i++) {
      const float far = i * 62.f;
      const Vector2 at{middle + side * (middle + 30 - far * .72f),
                       20 + i * 29 % 4 * 34 - far * .12f};
      paint.Ellipse(at, {190, 150},
                    i % 2 ? Fill{0x8FD37E_rgb, 0x5FB565_rgb} : Fill{0x79C673_rgb, 0x4FA65C_rgb});
    }
}

void DrawBranch(Painter& paint, float width) {
  constexpr float height = 220;
  paint.SoftBox({0, height / 2 - 8}, {width + 60, height}, 10, 18, ink.Faded(.25f));
  paint.Gradient({0, height / 2}, {width + 60, height}, {0xB98456_rgb, 0x8A5A3A_rgb});
  paint.Gradient({0, 5}, {width + 60, 10}, 0xD6A477_rgb);
  for (int i = -7; i <= 7; i++)
    paint.Arc({i * 130.f + 30, 120.f + i * i % 3 * 18}, 34, 4, 180, 90, (0x6B4129_rgb).Faded(.5f));
  for (float side : {-1.f, 1.f})
    for (int i = 0; i < 3; i++)
      paint.Ellipse({side * (width / 2 - 30 - i * 34), 10.f - i % 2 * 18}, {76, 38},
                    {0x9BDD86_rgb, 0x5FB565_rgb, 0x3F8F4A_rgb, 3}, side * (20 + i * 26));
}

void DrawNest(Painter& paint) {
  constexpr Color twigs[] = {0xC79A64_rgb, 0xA87A48_rgb, 0xDDB47E_rgb, 0x8F643A_rgb};
  paint.RoundBox({0, 0}, {760, 96}, 44, {0xB98A55_rgb, 0x8F643A_rgb});
  for (int i = 0; i < 44; i++) {
    const Vector2 at{i * 173 % 720 - 360.f, i * 61 % 74 - 38.f};
    paint.RoundBox(at, {96.f + i % 4 * 18, 11}, 5, twigs[i % 4], i * 47 % 50 - 25.f);
  }
}

// ---------------------------------------------------------------- who is hungry

namespace {

struct Plumage {
  Color light, feather, rim;
};
constexpr Plumage plumages[] = {{0xFFE27A_rgb, 0xFFC233_rgb, 0xD08F1E_rgb},
                                {0x9FDCFF_rgb, 0x5DB4F0_rgb, 0x3680BA_rgb},
                                {0xFFAFA6_rgb, 0xFF7F73_rgb, 0xC4514A_rgb}};

void Beak(Painter& paint, float open) {
  const Fill horn{0xFFC46B_rgb, 0xF79A38_rgb, 0xBF6B1A_rgb, 4};
  paint.Ellipse({0, 30}, {94, 40 + 70 * open}, horn);
  if (open < .2f) return paint.Line({-34, 30}, {34, 30}, 5, 0xBF6B1A_rgb);
  paint.Ellipse({0, 30}, {70, 14 + 62 * open}, {0x8E2440_rgb, 0x6A1730_rgb});
  paint.Ellipse({0, 40 + 14 * open}, {44, 26 * open}, 0xFF8FA0_rgb);
}

void Flames(Painter& paint, float time) {
  for (int i = 0; i < 7; i++) {
    const float part = std::fmod(time * 1.8f + i / 7.f, 1.f);
    paint.SoftSpot({14 * std::sin(i * 2 + time * 5) * part, 30 - 150 * part},
                   Size{1, 1} * (40 + 70 * part),
                   Mix(0xFFE066_rgb, 0xFF5A3C_rgb, part).Faded(1 - part), .4f);
  }
}

}  // namespace

void Nestling::Draw(Painter& paint) {
  const auto& [light, feather, rim] = plumages[kind];
  const float time = float(engine::loop.time) + kind * .7f,
              shown = float(engine::loop.time - since);
  const float call = mood == Hungry ? .75f + .25f * std::sin(time * 5) : mood == Hot ? 1 : 0;
  const float bob = mood == Fed ? -16 * Hop(std::fmod(shown, .5f) / .5f) : 3 * std::sin(time * 5);
  const auto place = paint.Place({mood == Hot ? 5 * std::sin(shown * 50) : 0, bob});
  paint.RoundBox({0, 110}, {150, 200}, 70, {light, feather, rim, 5});
  for (float turn : {-24.f, 0.f, 24.f})
    paint.Ellipse({turn * .9f, -94}, {20, 58}, {light, feather, rim, 3}, turn);
  const Color face = mood == Hot ? 0xFF8A70_rgb : feather;
  paint.Ellipse({0, 0}, {176, 172}, {mood == Hot ? 0xFFB39C_rgb : light, face, rim, 6});
  for (float side : {-1.f, 1.f}) {
    const Vector2 eye{side * 44, -34};
    if (mood == Fed) {
      paint.Arc(eye + Vector2{0, 8}, 17, 7, 0, 150, ink);
      paint.SoftSpot({side * 66, 14}, {40, 28}, coral.Faded(.6f), .2f);
      continue;
    }
    paint.Ellipse(eye, {46, 50}, white);
    paint.Ellipse(eye + Vector2{0, mood == Hot ? 0.f : 10},
                  mood == Hot ? Size{13, 13} : Size{25, 28}, ink);
    if (mood == Hungry) paint.Ellipse(eye + Vector2{-5, 3}, {8, 8}, white);
  }
  Beak(paint, call);
  if (mood == Fed) {  // the last one is slurped
    const float left = std::max(0.f, 1 - shown * 1.2f);
    const Painter::Knot worm[] = {{{8, 34}, 13, 0xF7A3B4_rgb},
                                  {{26, 34 + 60 * left}, 13, 0xF7A3B4_rgb},
                                  {{4, 34 + 110 * left}, 11, 0xF7A3B4_rgb}};
    if (left > 0) paint.Polyline(worm);
  }
  if (mood == Hot) Flames(paint, shown);
}

// ---------------------------------------------------------------- the dishes

static void DrawLid(Painter& paint) {
  paint.RoundBox({0, 4}, {184, 104}, 50, {0x9BE08C_rgb, 0x58B26A_rgb, 0x3A8A4C_rgb, 6});
  for (float side : {-1.f, 1.f})
    paint.Curve({0, -44}, {side * 60, -30}, {side * 78, 24}, 4, (0x3A8A4C_rgb).Faded(.5f));
  paint.Ellipse({0, -54}, {34, 28}, {coral, 0xE9586A_rgb, 0xB93A50_rgb, 3});
}

void Dish::Draw(Painter& paint) {
  GroundShadow(paint, {0, 62}, {210, 36});
  paint.Ellipse({0, 50}, {196, 44}, {0xF7E3C3_rgb, 0xDDBB8B_rgb, 0xA9804F_rgb, 6});
  if (content == Worms)
    for (int i = 0; i < 5; i++)
      paint.Arc({(i - 2) * 30.f, -26}, 22, 14, 0, 200, i % 2 ? 0xF7A3B4_rgb : 0xEE879D_rgb);
  if (content == Chilli)
    for (int i = 0; i < 3; i++) paint.Emoji("🌶️", {(i - 1) * 46.f, -38}, 66, i * 30 - 30);
  if (content == Covered) DrawLid(paint);
  paint.RoundBox({0, 10}, {126, 66}, 18, {white, cream, creamLip, 3});
}

void DrawBubble(Painter& paint) {
  paint.SoftBox({0, 8}, {128, 92}, 40, 12, ink.Faded(.22f));
  paint.Ellipse({-8, 56}, {24, 20}, {cream, cream, creamLip, 3});
  paint.RoundBox({0, 0}, {136, 96}, 42, {white, cream, creamLip, 5});
}

}  // namespace minigames::feed_kids

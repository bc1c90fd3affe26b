#include "minigames/bridge/goat.h"

namespace minigames::bridge {
using namespace app::look;
using namespace palette;
using Mood = Goat::Mood;

namespace {

constexpr Color woolShade = 0xF1E7F6_rgb, woolRim = 0xBFAED6_rgb;
constexpr Color skin = 0xFBDCCB_rgb, skinRim = 0xD99F8B_rgb, hoof = 0x6B4A4E_rgb;

/// Two of its four. `swing` bends the knees, or throws the feet apart.
void Legs(Painter& paint, std::array<float, 2> hips, Color color, Mood mood, float swing) {
  for (float x : hips) {
    const float side = x < 0 ? -1 : 1, far = mood == Mood::Afraid ? side * 26 + swing * 3 : 0;
    const Vector2 foot{x + far, mood == Mood::Wet ? 84.f : 106.f};
    const Painter::Knot leg[] = {
        {{x, 58}, 26, color}, {{x + far / 2 - side * swing, 84}, 17, color}, {foot, 17, color}};
    paint.Polyline(leg);
    paint.RoundBox(foot + Vector2{2, 3}, {26, 16}, 6, hoof);
  }
}

/// They bend back.
void Horns(Painter& paint) {
  for (float x : {38.f, 68.f}) {
    std::vector<Painter::Knot> horn;
    for (int i = 0; i <= 8; i++) {
      const float turn = i * 17 * engine::radian, part = i / 8.f;
      horn.push_back({{x - 34 + 34 * std::cos(turn), -82 - 36 * std::sin(turn)},
                      24 - 17 * part,
                      Mix(0xA06E48_rgb, 0xF0D8B4_rgb, part)});
    }
    paint.Polyline(horn);
  }
}

void Eye(Painter& paint, float x, Mood mood, bool blinks) {
  if (mood == Mood::Eating) return paint.Arc({x, -46}, 14, 7, 0, 150, ink);
  if (blinks) return paint.Arc({x, -58}, 14, 6, 180, 120, ink);
  const bool isCalm = mood == Mood::Careful;
  paint.Ellipse({x, -53}, isCalm ? Size{42, 46} : Size{46, 54}, {white, white, woolRim, 3});
  const Vector2 look{x + 4, isCalm ? -50.f : -54.f};
  paint.Ellipse(look, isCalm ? Size{24, 27} : Size{15, 16}, ink);
  paint.Ellipse(look + Vector2{-4, -6}, {8, 8}, white);
}

void Head(Painter& paint, Mood mood, float time) {
  Horns(paint);
  const float flap = mood == Mood::Afraid ? 40 * std::sin(time * 30) : 4 * std::sin(time * 2);
  paint.Ellipse({14, -44}, {58, 28}, {white, woolShade, woolRim, 4}, flap - 18);
  paint.Ellipse({16, -43}, {34, 12}, 0xFFC9C4_rgb, flap - 18);
  paint.Superellipse({66, -44}, {98, 90}, 2.4f, {white, woolShade, woolRim, 4});
  const float chew = mood == Mood::Eating ? 6 * std::sin(time * 15) : 0;
  const Painter::Knot beard[] = {{{76 + chew, 0}, 26, woolShade}, {{70 + chew, 30}, 8, woolRim}};
  paint.Polyline(beard);
  paint.Ellipse({82 + chew / 2, -16}, {78, 48}, {skin, skin, skinRim, 4});
  for (float x : {70.f, 96.f}) paint.Ellipse({x, -28}, {8, 6}, 0xA8695F_rgb);
  if (mood == Mood::Afraid || mood == Mood::Wet)
    paint.Ellipse({83, -9}, {24, 18}, 0x7A3B44_rgb);
  else
    paint.Arc({83 + chew, -20}, 13, 5, 180, 120, 0xA8695F_rgb);
  for (float x : {50.f, 90.f}) Eye(paint, x, mood, std::fmod(time, 3.1f) < .12f);
  for (int i = 0; i < 3; i++)  // a fringe
    paint.Ellipse({50.f + i * 15, -86 + std::abs(i - 1) * 4.f}, {25, 24}, {white, woolShade});
}

}  // namespace

void Goat::Draw(Painter& paint) {
  const auto onItsFeet = paint.Place({0, -14});
  const float time = float(engine::loop.time);
  const bool stands = mood == Mood::Eating || mood == Mood::Wet;
  const float swing = stands ? 0 : 6 * std::sin(time * 19);
  Legs(paint, {-30, 42}, 0xD9CBE6_rgb, mood, -swing);
  paint.Ellipse({-98, 0}, {46, 27}, {white, woolShade, woolRim, 3}, 34 + 12 * std::sin(time * 5));
  paint.Superellipse({-12, 30}, {172, 100}, 2.5f, {white, woolShade, woolRim, 5});
  for (int i = 0; i < 4; i++)  // curls
    paint.Arc({-68.f + i * 34, 36.f - i % 2 * 22}, 12, 5, 180, 190, woolRim.Faded(.7f));
  Legs(paint, {-58, 22}, woolShade, mood, swing);
  const auto place = paint.Place({0, 2 * std::sin(time * 3)});
  Head(paint, mood, time);
}

}  // namespace minigames::bridge

#include "minigames/bridge/goat.h"

namespace minigames::bridge {
using namespace app::look;
using namespace palette;
using engine::operator""_rgb;

namespace {

constexpr Color wool = white, woolShade = 0xF1E9F4_rgb, woolRim = 0xC4B5D6_rgb;
constexpr Color skin = 0xF7D9CB_rgb, horn = 0xB98A62_rgb, hoof = 0x6B4A4E_rgb;

void Legs(Painter& paint, bool areNear, float tremble) {
  for (float x : areNear ? std::array{-52.f, 26.f} : std::array{-26.f, 46.f}) {
    const float knee = x + tremble * (x < 0 ? 1 : -1);
    const Color color = areNear ? woolShade : woolRim;
    const Painter::Knot leg[] = {
        {{x, 62}, 22, color}, {{knee, 86}, 16, color}, {{x, 106}, 16, color}};
    paint.Polyline(leg);
    paint.RoundBox({x + 2, 108}, {24, 14}, 5, hoof);
  }
}

/// Their pupils lie on their side, as goats have them.
void Eyes(Painter& paint, Goat::Mood mood) {
  for (float x : {50.f, 88.f}) {
    if (mood == Goat::Mood::Eating) {
      paint.Arc({x, -44}, 13, 6, 0, 150, ink);
      continue;
    }
    const bool isAfraid = mood == Goat::Mood::Afraid;
    paint.Ellipse({x, -50}, isAfraid ? Size{38, 42} : Size{32, 34}, {white, white, woolRim, 2});
    paint.RoundBox({x + 3, isAfraid ? -50.f : -46.f}, isAfraid ? Size{12, 7} : Size{20, 11}, 4,
                   ink);
  }
}

void Head(Painter& paint, Goat::Mood mood, float time) {
  for (float x : {34.f, 62.f}) {
    const Painter::Knot bow[] = {{{x + 8, -78}, 21, horn},
                                 {{x - 2, -104}, 17, horn},
                                 {{x - 24, -116}, 12, 0xD9B48A_rgb},
                                 {{x - 42, -106}, 7, 0xF0D8B4_rgb}};
    paint.Polyline(bow);
  }
  paint.Ellipse({20, -44}, {50, 24}, {woolShade, woolShade, woolRim, 3}, -24);
  paint.Superellipse({66, -42}, {92, 84}, 2.4f, {wool, woolShade, woolRim, 4});
  const float chew = mood == Goat::Mood::Eating ? 4 * std::sin(time * 14) : 0;
  paint.Ellipse({80 + chew, -4}, {20, 44}, woolRim);  // its beard
  paint.Ellipse({80 + chew, -18}, {72, 44}, {skin, skin, 0xDDAE9C_rgb, 4});
  for (float x : {68.f, 92.f}) paint.Ellipse({x, -28}, {7, 5}, 0xA8695F_rgb);
  if (mood == Goat::Mood::Afraid || mood == Goat::Mood::Wet)
    paint.Ellipse({80, -11}, {20, 14}, ink);
  else
    paint.Arc({80 + chew, -20}, 12, 5, 180, 120, 0xA8695F_rgb);
  Eyes(paint, mood);
}

}  // namespace

void Goat::Draw(Painter& paint) {
  const float time = float(engine::loop.time);
  const float tremble = mood == Mood::Careful ? 4 * std::sin(time * 17) : 0;
  Legs(paint, false, -tremble);
  paint.Ellipse({-96, 2}, {40, 24}, {wool, woolShade, woolRim, 3}, 30);
  paint.Superellipse({-12, 32}, {164, 92}, 2.5f, {wool, woolShade, woolRim, 5});
  Legs(paint, true, tremble);
  const auto place = paint.Place({0, 1.5f * std::sin(time * 3)});
  Head(paint, mood, time);
}

}  // namespace minigames::bridge

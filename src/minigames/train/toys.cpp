#include "minigames/train/toys.h"

namespace minigames::train {
using namespace app::look;
using namespace palette;

namespace {

constexpr Fill wood{0xFFE0B2_rgb, 0xEFBB80_rgb, 0xBC8148_rgb, 4};

/// Neighbours differ as much as they can.
const Coat& CoatAt(int index) {
  constexpr int order[coats] = {3, 7, 1, 5, 9, 2, 8, 4, 6};
  return CoatOf(order[index % coats]);
}

void Wheel(Painter& paint, Vector2 middle, float radius) {
  const Size size = Size{2, 2} * radius;
  paint.Ellipse(middle, size, {0xF7C98E_rgb, 0xDC9D5C_rgb, 0x9A6435_rgb, 3});
  paint.Ellipse(middle, size * .62f, {0xE2A869_rgb, 0xF7C98E_rgb});
  paint.Ellipse(middle, size * .26f, 0x9A6435_rgb);
}

/// Where a peg beside its axle is by now.
Vector2 Turned(float way, float radius, float peg) {
  return Vector2{std::sin(way / radius), -std::cos(way / radius)} * peg;
}

void DollFace(Painter& paint, DollMood mood) {
  for (float side : {-1.f, 1.f}) {
    paint.SoftSpot({side * 14, -1}, {13, 10}, coral.Faded(.6f));
    if (mood == DollMood::Waiting) paint.Ellipse({side * 8, -8}, {7, 9}, ink);
    if (mood == DollMood::Fallen) {
      paint.Ellipse({side * 8, -9}, {13, 15}, white);
      paint.Ellipse({side * 8, -8}, {5, 5}, ink);
    }
    if (mood == DollMood::Counted || mood == DollMood::Cheering)
      paint.Arc({side * 8, -5}, 4.5f, 3, 0, 160, ink);
  }
  if (mood == DollMood::Waiting) return paint.Arc({0, -5}, 6, 2.8f, 180, 120, ink);
  paint.Ellipse({0, 3}, mood == DollMood::Fallen ? Size{8, 10} : Size{13, 10}, 0x8E2F45_rgb);
}

void DrawDoll(Painter& paint, const Coat& coat, DollMood mood) {
  auto larger = paint.Place({0, 0}, 0, 1.25f);
  const Fill cloth{coat.light, coat.body, coat.rim, 3};
  if (mood == DollMood::Counted) {  // it lights up all around
    paint.RoundBox({0, 22}, {60, 52}, 22, 0xFFE95C_rgb);
    paint.Ellipse({0, -13}, {60, 66}, 0xFFE95C_rgb);
  }
  if (mood == DollMood::Cheering)
    for (float side : {-1.f, 1.f}) {
      paint.Curve({side * 15, 12}, {side * 28, 4}, {side * 25, -22}, 9, coat.body);
      paint.Ellipse({side * 25, -25}, {12, 12}, 0xFFD7A0_rgb);
    }
  paint.RoundBox({0, 23}, {42, 40}, 15, cloth);
  paint.Ellipse({0, -9}, {42, 42}, {0xFFE3BC_rgb, 0xF5C48E_rgb, 0xCC9258_rgb, 2});
  DollFace(paint, mood);
  paint.Ellipse({0, -25}, {38, 22}, {coat.light, coat.body});
  paint.RoundBox({0, -19}, {44, 8}, 4, coat.rim);
  paint.Ellipse({0, -37}, {11, 11}, white);
}

}  // namespace

const engine::Sprite& Doll(int coat, DollMood mood) {
  static const auto sprites = [] {
    std::vector<engine::Sprite> made;
    for (int i = 0; i < coats * 4; i++) {
      const std::string name = "peg doll " + std::to_string(i);
      made.push_back({name, dollSize, [=](Painter& paint) {
                        paint.Figure(name, dollSize,
                                     [&] { DrawDoll(paint, CoatAt(i / 4), DollMood(i % 4)); });
                      }});
    }
    return made;
  }();
  return sprites[coat % coats * 4 + int(mood)];
}

// ---------------------------------------------------------------- the train

void DrawLocomotive(Painter& paint, float way, bool isWild) {
  constexpr float middle = 93;
  auto place = paint.Place({0, -middle});
  paint.Figure(isWild ? "wild locomotive" : "locomotive", {220, 200}, [&] {
    auto rail = paint.Place({0, middle});
    paint.RoundBox({46, -146}, {28, 44}, 6, {0x6E78C8_rgb, 0x4A5AA8_rgb});
    paint.RoundBox({46, -168}, {42, 16}, 8, {0xFFDB73_rgb, sun, 0xE58A12_rgb, 3});
    paint.RoundBox({20, -88}, {146, 86}, 40, {0xFF9C8B_rgb, 0xF4604F_rgb, 0xB83A3E_rgb, 5});
    paint.Ellipse({-2, -118}, {60, 10}, white.Faded(.45f));
    paint.RoundBox({-56, -102}, {70, 122}, 14, {0x7FDCE4_rgb, aqua, 0x1B91A6_rgb, 5});
    paint.RoundBox({-56, -124}, {42, 44}, 12, {0xFFF6DC_rgb, 0xFFE9B5_rgb});
    paint.RoundBox({-56, -168}, {92, 20}, 10, {0xFFDB73_rgb, sun, 0xE58A12_rgb, 4});
    paint.RoundBox({0, -36}, {184, 20}, 10, wood);
    paint.Ellipse({92, -36}, {18, 30}, {0xFF9C8B_rgb, 0xF4604F_rgb});
    for (float x : {26.f, 66.f}) {
      paint.Ellipse({x, -98}, isWild ? Size{36, 42} : Size{30, 34}, white);
      paint.Ellipse({x + (isWild ? 2.f : 5.f), -96}, isWild ? Size{11, 11} : Size{17, 20}, ink);
      if (!isWild) paint.Ellipse({x + 2, -102}, {6, 6}, white);
    }
    if (isWild) {
      paint.Ellipse({48, -64}, {38, 28}, ink);
      paint.Ellipse({48, -57}, {22, 12}, coral);
    } else {
      paint.Arc({47, -80}, 14, 5, 180, 120, ink);
    }
    for (float x : {-58.f, -6.f}) Wheel(paint, {x, -24}, 24);
    Wheel(paint, {58, -18}, 18);
  });
  const Vector2 rod = Vector2{0, middle - 24} + Turned(way, 24, 10);
  paint.Line(rod + Vector2{-58, 0}, rod + Vector2{-6, 0}, 9,
             {0x6E78C8_rgb, 0x6E78C8_rgb, 0x4A5AA8_rgb, 2});
  paint.Ellipse(Vector2{58, middle - 18} + Turned(way, 18, 10), {7, 7}, 0x9A6435_rgb);
}

void DrawSteam(Painter& paint, float seconds) {
  constexpr int balls = 5;
  for (int i = 0; i < balls; i++) {
    const float age = std::fmod(seconds * 1.1f + float(i) / balls, 1.f);
    const Size size = Size{1, 1} * (24 + 44 * EaseOut(age));
    const Vector2 at{-190 * age, -64 * EaseOut(age)};
    paint.Ellipse(at, size, {white.Faded(1 - age), (0xE4EEF6_rgb).Faded(1 - age)});
  }
}

void DrawWagon(Painter& paint, int coat, float way) {
  constexpr float middle = 58;
  auto place = paint.Place({0, -middle});
  paint.Figure("toy wagon " + std::to_string(coat % coats), {200, 126}, [&] {
    const auto& [light, body, rim] = CoatAt(coat);
    auto rail = paint.Place({0, middle});
    paint.RoundBox({0, -72}, {168, 70}, 16, {light, body, rim, 6});
    paint.RoundBox({0, -104}, {176, 12}, 6, {light, light, rim, 3});
    paint.RoundBox({0, -68}, {104, 62}, 20, {white, cream, rim, 3});
    for (float x : {-56.f, 56.f}) Wheel(paint, {x, -21}, 21);
  });
  for (float x : {-56.f, 56.f})
    paint.Ellipse(Vector2{x, middle - 21} + Turned(way, 21, 12), {8, 8}, 0x9A6435_rgb);
}

void DrawDeck(Painter& paint, int coat) {
  const auto& [light, body, rim] = CoatAt(coat);
  for (float side : {-1.f, 1.f}) paint.RoundBox({side * 80, 16}, {9, 40}, 4, rim);
  paint.RoundBox({0, 2}, {176, 9}, 4.5f, {light, body, rim, 3});
}

void DrawSleeves(Painter& paint, Size pad) {
  for (float side : {-1.f, 1.f}) {
    auto arm = paint.Place({side * (pad.width / 2 + 8), 0}, side * 3);
    paint.RoundBox({0, 320}, {70, 420}, 24, {0xFF9C8B_rgb, 0xF4604F_rgb, 0xB83A3E_rgb, 4});
    paint.RoundBox({0, 122}, {82, 28}, 13, {0xFFDB73_rgb, sun, 0xE58A12_rgb, 4});
    paint.Ellipse({0, 76}, {70, 84}, {white, 0xEDF1FA_rgb, 0xB9C3DE_rgb, 4});
  }
}

void DrawThumbs(Painter& paint, Size pad) {
  for (float side : {-1.f, 1.f})
    paint.Ellipse({side * (pad.width / 2 + 2), 56}, {34, 62},
                  {white, 0xEDF1FA_rgb, 0xB9C3DE_rgb, 4}, side * -14);
}

// ---------------------------------------------------------------- the station

void DrawPlatform(Painter& paint) { paint.RoundBox({0, 14}, {hallSize.width + 90, 34}, 14, wood); }

void DrawHall(Painter& paint) {
  constexpr float width = hallSize.width, height = hallSize.height;
  constexpr Size whole{width, height + 10};
  auto corner = paint.Place({width / -2, -height});
  paint.Cached("toy station's hall", whole, [&] {
    auto middle = paint.Place({width / 2, height / 2});
    paint.RoundBox({0, 0}, {width, height}, 26, {0xF7C583_rgb, 0xE5A55C_rgb, 0xA9713F_rgb, 6});
    const Size inside{width - 28, height - 28};
    paint.RoundBox({0, 0}, inside, 16, {0xFFF6E2_rgb, 0xFFE9C6_rgb});
    for (int i = -5; i <= 5; i++)
      paint.RoundBox({i * 52.f, 0}, {22, inside.height}, 0, white.Faded(.6f));
    paint.RoundBox({0, height / 2 - 12}, {inside.width, 36}, 14, {0xF0C08A_rgb, 0xDDA263_rgb});
  });
}

void DrawStep(Painter& paint, float height) {
  paint.RoundBox({0, -height / 2}, {hallSize.width - 48, height}, 10, {0xF9D9AC_rgb, 0xEFC088_rgb});
  paint.RoundBox({0, 5 - height}, {hallSize.width - 40, 14}, 6, wood);
}

void StationLid::Draw(Painter& paint) {
  constexpr float width = hallSize.width + 24, height = hallSize.height + 26;
  {
    auto corner = paint.Place({-width / 2 - 20, -height - 20});
    paint.Cached("toy station's lid", {width + 40, height + 40}, [&] {
      auto ground = paint.Place({width / 2 + 20, height + 20});
      paint.RoundBox({0, -100}, {width - 30, 200}, 24,
                     {0xFFE9B8_rgb, 0xFFD27A_rgb, 0xD58D2E_rgb, 6});
      paint.RoundBox({0, -258}, {width, 172}, 84, {0xFF9C8B_rgb, 0xF4604F_rgb, 0xB83A3E_rgb, 12});
      for (int i = -2; i <= 2; i++)
        paint.Curve({i * 110.f, -336 + std::abs(i) * 12.f}, {i * 124.f, -260}, {i * 126.f, -182}, 5,
                    0xE2574B_rgb);
      paint.Ellipse({-150, -318}, {150, 18}, white.Faded(.4f), -6);
      paint.RoundBox({0, -62}, {176, 128}, 62, {0xD58D2E_rgb, 0xB8721F_rgb});
      paint.RoundBox({0, -58}, {150, 118}, 54, {0x6B2B45_rgb, 0x42192A_rgb});
      paint.Ellipse({0, -10}, {110, 44}, {0xFF9C8B_rgb, coral});
      for (float side : {-1.f, 1.f}) paint.SoftSpot({side * 222, -60}, {90, 54}, coral.Faded(.55f));
    });
  }
  for (float side : {-1.f, 1.f}) {
    const Vector2 at{side * 158, -128};
    const Size size = Size{96, 104} * (1 + .16f * fright);
    paint.Ellipse(at, {size.width + 14, size.height + 14}, 0xD58D2E_rgb);
    if (blinks) {
      paint.Ellipse(at, size, {0xFFE09A_rgb, 0xFFD27A_rgb});
      paint.Arc(at + Vector2{0, -16}, 38, 9, 180, 100, 0xB8721F_rgb);
      continue;
    }
    paint.Ellipse(at, size, white);
    paint.Ellipse(at + look, Size{50, 56} * (1 - .5f * fright), ink);
    paint.Ellipse(at + look + Vector2{-9, -13}, Size{16, 16} * (1 - .4f * fright), white);
  }
}

}  // namespace minigames::train

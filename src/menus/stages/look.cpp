#include "menus/stages/look.h"

#include <cmath>

#include "engine/canvas.h"
#include "engine/format.h"

namespace menus::stages {
using namespace app::look;
using namespace app::look::palette;
using namespace colors;
using engine::Format;
using engine::Mix;

namespace {

/// What never changes is drawn once, around its middle. Its size has room for all of it.
template <class Draw>
void Once(Painter& paint, const std::string& name, Size size, Draw draw) {
  auto corner = paint.Place({size.width / -2, size.height / -2});
  paint.Cached("stages " + name, size, [&] {
    auto middle = paint.Place({size.width / 2, size.height / 2});
    draw();
  });
}

/// A wall of clouds in one colour: gradients of overlapping shapes would show their seams.
void CloudBank(Painter& paint, float width, float top, float puff, int series, Color color) {
  const int count = std::max(2, int(std::lround(width / (puff * .62f))));
  for (int i = 0; i <= count; i++) {
    const float large = puff * (.82f + .36f * std::abs(std::sin(i * 2.3f + series * 1.7f)));
    paint.Ellipse({width * i / count, top + puff * .5f}, {large, large * .92f}, color);
  }
}

void HillTop(Painter& paint, Vector2 center, float scale) {
  auto place = paint.Place(center, 0, scale);
  paint.Ellipse({0, 60}, {300, 170}, {0xBFE9C4_rgb, 0x8CCFA4_rgb});
  paint.Ellipse({0, 66}, {300, 170}, {0xA9E0B2_rgb, 0x7CC698_rgb});
  for (auto [x, size] : {std::pair{-46.f, 1.f}, {10.f, 1.35f}, {58.f, .8f}}) {
    auto tree = paint.Place({x, -14}, 0, size);
    paint.RoundBox({0, -10}, {7, 34}, 3, 0xA98A70_rgb);
    paint.Ellipse({0, -40}, {40, 50}, {0x9BD6B1_rgb, 0x6BB98B_rgb});
    paint.Ellipse({-6, -49}, {18, 21}, 0xB4E3C5_rgb);
  }
}

/// From the upper left corner of its rim.
void DrawSky(Painter& paint, float width) {
  const float middle = width / 2;
  CloudBank(paint, width, 8, 130, 4, 0xDDF1FC_rgb);
  auto screen = paint.Place({0, skyRim});
  paint.Gradient({middle, 65}, {width, 290}, {0x7CCBF5_rgb, 0xA6DEF9_rgb});
  CloudBank(paint, width, -136, 124, 1, white);
  paint.Gradient({middle, 310}, {width, 200}, {0xA6DEF9_rgb, 0xE4F6FB_rgb});
  paint.Gradient({middle, 565}, {width, 310}, {0xE4F6FB_rgb, 0xFFF4DC_rgb});
  paint.SoftSpot({middle, 330}, {1100, 760}, (0xFFF6C8_rgb).Faded(.75f));
  CloudBank(paint, width, 486, 130, 7, 0xF3FAFA_rgb);
  HillTop(paint, {width * .13f, 520}, 1);
  HillTop(paint, {width * .9f, 500}, .8f);
  CloudBank(paint, width, 520, 170, 2, 0xF4FAFF_rgb);
  paint.Gradient({middle, 670}, {width, 110}, 0xF4FAFF_rgb);
  CloudBank(paint, width, 590, 190, 5, 0xCFE4FA_rgb);
  paint.Gradient({middle, 710}, {width, 80}, 0xCFE4FA_rgb);
}

// ---------------------------------------------------------------- faces

/// A laughing eye is an arc, any other one looks somewhere.
void Eye(Painter& paint, Vector2 at, Feeling feeling, Vector2 look, float open) {
  auto place = paint.Place(at);
  if (feeling == Feeling::Laughing) return paint.Arc({0, 9}, 17, 10, 0, 152, ink);
  if (open < .3f) return paint.Arc({0, -5}, 17, 8, 180, 130, ink);
  const bool isWide = feeling == Feeling::Surprised;
  const Size white{isWide ? 56.f : 50.f, (isWide ? 64.f : 56.f) * open};
  paint.Ellipse({0, 0}, white, palette::white);
  const Vector2 pupil{look.x * 8, 2 + look.y * 9};
  const float size = isWide ? .8f : 1;
  paint.Ellipse(pupil, Size{31, 35 * open} * size, ink);
  paint.Ellipse({pupil.x - 6, pupil.y - 8 * open}, Size{12, 12 * open} * size, palette::white);
  paint.Ellipse({pupil.x + 6, pupil.y + 8 * open}, Size{5, 5 * open}, palette::white.Faded(.7f));
}

void Mouth(Painter& paint, Feeling feeling) {
  switch (feeling) {
    case Feeling::Calm:
      return paint.Arc({0, 22}, 18, 8, 180, 130, ink);
    case Feeling::Brave:
      return paint.Arc({0, 16}, 24, 8, 180, 92, ink);
    case Feeling::Sorry:
      return paint.Arc({0, 26}, 15, 7, 180, 104, ink);
    case Feeling::Surprised:
      paint.Ellipse({0, 40}, {24, 28}, ink);
      return paint.Ellipse({0, 46}, {13, 11}, coral);
    case Feeling::Laughing:
      paint.Ellipse({0, 36}, {46, 38}, ink);
      return paint.Ellipse({0, 46}, {28, 16}, coral);
  }
}

/// From the forehead, 0, down to the eyes, 1.
void Goggles(Painter& paint, float down) {
  const float y = Mix(-57, -4, down), size = Mix(1, 1.42f, down), strap = Mix(-34, -8, down);
  const Color lens = (0xBDEBF5_rgb).Faded(Mix(1, .42f, down));
  const float outer = 46 * size;
  for (float side : {-1.f, 1.f}) {
    const float x = side * Mix(28, 37, down);
    paint.Curve({side * 82, strap}, {side * 70, Mix(strap, y, .6f)}, {x + side * outer * .4f, y},
                16, 0x8A5A34_rgb);
    paint.Ellipse({x, y}, {outer, outer * .9f}, lens);
    paint.Arc({x, y + 3}, outer / 2, 9 * size, 0, 360, 0x6F4522_rgb);
    paint.Arc({x, y}, outer / 2, 8.5f * size, 0, 360, 0xC08550_rgb);
    paint.Line({x - 9 * size, y - 2}, {x, y - 11 * size}, 5 * size, white.Faded(.75f));
  }
  paint.Line({-6, y - 2}, {6, y - 2}, 10, 0x8A5A34_rgb);
}

}  // namespace

float Wave(double seconds, float shift) {
  return float(std::sin(engine::loop.time * 360 * engine::radian / seconds + shift));
}

// ---------------------------------------------------------------- places

void Sky::Draw(Painter& paint) {
  const Size screen = engine::Canvas::GetSize();
  const float larger = screen.height / engine::Canvas::height, rim = skyRim * larger;
  auto corner = paint.Place({screen.width / -2, screen.height / -2 - rim});
  paint.Cached("sky", {screen.width, screen.height + rim}, [&] {
    auto whole = paint.Place({0, 0}, 0, larger);
    DrawSky(paint, screen.width / larger);
  });
}

bool Sky::Covers(Vector2 point) const {
  return std::abs(point.y) <= engine::Canvas::GetSize().height / 2;
}

void PassingCloud(Painter& paint) {
  Once(paint, "passing cloud", {224, 124}, [&] {
    paint.RoundBox({0, 16}, {200, 46}, 23, white);
    paint.Ellipse({-38, 4}, {84, 72}, white);
    paint.Ellipse({26, -8}, {104, 94}, white);
  });
}

/// Triangles, because a picture of them all would be mostly empty.
void Sunburst(Painter& paint, float radius, Color color) {
  constexpr float pitch = 30 * engine::radian;
  std::vector<Painter::Corner> corners;
  for (float turn = 0; turn < 11.5f * pitch; turn += pitch) {
    const float left = turn - pitch / 4, right = turn + pitch / 4;
    corners.push_back({{0, 0}, {.5f, 0}, color});
    for (auto [side, edge] : {std::pair{left, 0.f}, {right, 1.f}})
      corners.push_back(
          {{radius * std::sin(side), -radius * std::cos(side)}, {edge, 1}, color.Faded(0)});
  }
  paint.Triangles(
      "ray of light", {64, 256},
      [&] {  // narrower than its picture, so that its sides are smooth
        paint.Svg("<svg viewBox='0 0 64 256'><path d='M32 0 L62 256 H2 Z' fill='#fff'/></svg>",
                  {32, 128}, {64, 256});
      },
      corners);
}

// ---------------------------------------------------------------- those who feel

void Pilot::Draw(Painter& paint) {
  for (float side : {-1.f, 1.f}) {
    const float up = EaseOut(arms);
    const Vector2 shoulder{side * 76, 18}, elbow{side * (112 - 4 * up), 44 - 40 * up};
    const Vector2 hand{side * (96 + 26 * up), 66 - 122 * up};
    paint.Curve(shoulder, elbow, hand, 27, drop);
  }
  Once(paint, hasPlaster ? "pilot with a plaster" : "pilot", {220, 250}, [&] {
    paint.Ellipse({8, -100}, {30, 30}, lightDrop);
    paint.Ellipse({0, -72}, {66, 62}, lightDrop);
    paint.Superellipse({0, 0}, {190, 150}, 2.5f, {lightDrop, drop, dropRim, 8});
    paint.Ellipse({-58, -44}, {34, 19}, white.Faded(.75f), -32);
    for (float side : {-1.f, 1.f})
      paint.SoftSpot({side * 70, 24}, {44, 31}, (0xFF8F7A_rgb).Faded(.75f), .1f);
    if (!hasPlaster) return;
    auto plaster = paint.Place({52, -50}, 32);
    paint.RoundBox({0, 0}, {58, 23}, 11, {0xFFDDB8_rgb, 0xF7C292_rgb, 0xDD9E68_rgb, 3});
    paint.RoundBox({0, 0}, {20, 17}, 5, 0xFFEBD3_rgb);
  });
  const float since = std::fmod(float(engine::loop.time) + .9f, 3.4f);
  const float open = blinks && since < .14f ? std::abs(since - .07f) / .07f : 1;
  for (float side : {-1.f, 1.f}) Eye(paint, {side * 37, -4}, feeling, look, open);
  if (feeling == Feeling::Sorry)
    for (float side : {-1.f, 1.f})
      paint.Curve({side * 56, -40}, {side * 40, -48}, {side * 24, -52}, 7, 0x4C8A22_rgb);
  Mouth(paint, feeling);
  if (!hasGoggles) return;
  if (goggles > .02f && goggles < .98f) return Goggles(paint, goggles);
  const float down = std::round(goggles);
  Once(paint, down > 0 ? "goggles down" : "goggles up", {220, 250}, [&] { Goggles(paint, down); });
}

void HeartBalloon::Draw(Painter& paint) {
  Once(paint, Format("heart {0}", int(feeling)), Size{176, 190}, [&] {
    constexpr char heart[] = R"(<svg viewBox='0 0 160 168'>
      <linearGradient id='a' gradientUnits='userSpaceOnUse' x1='0' y1='0' x2='0' y2='150'>
        <stop offset='0' stop-color='#ff9d8f'/><stop offset='1' stop-color='#f2505c'/></linearGradient>
      <path d='M80 143 L92 166 Q80 160 68 166 Z' fill='#c23350' stroke='#c23350' stroke-width='5'
        stroke-linejoin='round'/>
      <path d='M80 153 C36 124 4 94 4 55 C4 29 24 11 48 11 C62 11 74 18 80 29 C86 18 98 11 112 11
        C136 11 156 29 156 55 C156 94 124 124 80 153 Z' fill='#c23350'/>
      <path d='M80 146 C36 117 4 87 4 48 C4 22 24 4 48 4 C62 4 74 11 80 22 C86 11 98 4 112 4
        C136 4 156 22 156 48 C156 87 124 117 80 146 Z' fill='url(#a)'/></svg>)";
    paint.Svg(heart, {0, 9}, {160, 168});
    paint.Ellipse({-46, -44}, {38, 22}, white.Faded(.7f), -35);
    paint.Ellipse({-64, -22}, {10, 12}, white.Faded(.6f), -20);
    for (float side : {-1.f, 1.f}) {
      paint.SoftSpot({side * 46, 2}, {30, 20}, (0xFFC2A8_rgb).Faded(.8f), .1f);
      if (feeling == Feeling::Laughing) {
        paint.Arc({side * 25, -8}, 10, 6.5f, 0, 150, ink);
        continue;
      }
      const bool isWide = feeling == Feeling::Surprised;
      paint.Ellipse({side * 25, -12}, isWide ? Size{22, 27} : Size{17, 21}, ink);
      paint.Ellipse({side * 25 - 3, -17}, {7, 7}, white);
    }
    if (feeling == Feeling::Surprised) return paint.Ellipse({0, 18}, {15, 18}, ink);
    paint.Arc({0, 4}, 12, 6, 180, 140, ink);
  });
}

namespace {

/// Glad, with a tuft in the colour of its light.
void GladDroplet(Painter& paint, Color light, Color body, Color rim) {
  paint.Ellipse({2, -29}, {9, 9}, light);
  paint.Ellipse({0, -21}, {20, 18}, light);
  paint.Superellipse({0, 1}, {56, 46}, 2.5f, {light, body, rim, 4});
  for (float side : {-1.f, 1.f}) paint.Arc({side * 11, 2}, 5.5f, 4, 0, 150, ink);
  paint.Ellipse({0, 11}, {12, 10}, ink);
  paint.Ellipse({0, 14}, {7, 4}, coral);
}

}  // namespace

void Droplet(Painter& paint, bool isRight) {
  Once(paint, isRight ? "right" : "wrong", Size{76, 84}, [&] {
    if (isRight) return GladDroplet(paint, lightDrop, drop, dropRim);
    paint.Ellipse({0, 10}, {62, 30}, {lightLilac, colors::lilac, deepLilac, 4});
    for (float side : {-1.f, 1.f}) {
      paint.Ellipse({side * 11, 6}, {12, 14}, white);
      paint.Ellipse({side * 11, 7}, {6, 8}, ink);
    }
    paint.Arc({0, 14}, 4, 3, 180, 120, ink);
  });
}

const Coat coats[] = {{0x9BE8EF_rgb, aqua, deepAqua},
                      {0xFFB3A6_rgb, 0xFF7F70_rgb, 0xC94A55_rgb},
                      {0xFFE79A_rgb, sun, 0xDE8412_rgb},
                      {lightLilac, colors::lilac, deepLilac}};

void Friend(Painter& paint, int which) {
  Once(paint, Format("friend {0}", which), Size{76, 84}, [&] {
    const auto& [light, body, rim] = coats[which];
    GladDroplet(paint, light, body, rim);
  });
}

void TinyBalloon(Painter& paint, int which) {
  Once(paint, Format("balloon {0}", which), Size{130, 250}, [&] {
    const auto& [light, body, rim] = coats[3 - which];
    for (float side : {-1.f, 1.f}) paint.Line({side * 34, -20}, {side * 24, 62}, 3, 0xB98A5A_rgb);
    paint.Ellipse({0, -52}, {116, 124}, {light, body, rim, 5});
    paint.Ellipse({0, -52}, {46, 123}, Mix(light, white, .45f));
    paint.Ellipse({-36, -82}, {18, 26}, white.Faded(.6f), 28);
    auto rider = paint.Place({0, 48});
    Friend(paint, which);
    paint.RoundBox({0, 26}, {62, 34}, 11, {0xF1C58C_rgb, 0xD79A5C_rgb, 0xA86C38_rgb, 4});
  });
}

// ---------------------------------------------------------------- things

void Basket(Painter& paint) {
  Once(paint, "basket", Size{240, 150}, [&] {
    constexpr Color light = 0xF1C58C_rgb, dark = 0xD79A5C_rgb, lip = 0xA86C38_rgb;
    paint.RoundBox({0, -6}, {206, 86}, 30, {light, dark, lip, 8});
    for (int row = 0; row < 2; row++)
      for (int i = 0; i < 5; i++) {
        const float x = -76 + 38 * i + (row % 2 ? 0 : 10);
        paint.RoundBox({x - 5, -7 + row * 23.f}, {28, 13}, 6.5f, lip.Faded(.28f));
      }
    paint.RoundBox({0, -42}, {230, 30}, 15, {0xFFE0B0_rgb, 0xEDB877_rgb, lip, 6});
  });
}

void Podium(Painter& paint, Size size, bool isWon) {
  Once(paint, isWon ? "podium" : "pillow", Size{size.width + 60, size.height + 90}, [&] {
    const auto [width, height] = size;
    const float radius = isWon ? 46 : height / 2;
    const Color rim = isWon ? 0xD97C0E_rgb : deepLilac;
    paint.SoftBox({0, 18}, {width - 6, height}, radius, 20, ink.Faded(.28f));
    paint.RoundBox({0, 0}, size, radius,
                   isWon ? Fill{0xFFE07A_rgb, 0xFFB82E_rgb, rim, 14}
                         : Fill{0xCFC6FC_rgb, 0xA294F1_rgb, rim, 14});
    const Color light = white.Faded(isWon ? .38f : .3f);
    paint.RoundBox({0, 13 - height / 2}, {width - 2 * radius, 9}, 4.5f, light);
    if (isWon) return;
    for (float side : {-1.f, 1.f}) {  // a pillow has seams
      const float x = side * (width / 2 - 30);
      paint.Curve({x, -34}, {x + side * 12, 0}, {x, 34}, 5, 0x8E7EE4_rgb);
    }
  });
}

}  // namespace menus::stages

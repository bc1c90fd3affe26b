#include "menus/training/look.h"

#include <cmath>
#include <tuple>

#include "app/look/rewards.h"

namespace menus::training {
using namespace palette;
using engine::Mix;

const Water& WaterOf(int table) {
  static constexpr Water waters[] = {
      {0xFFA59B_rgb, 0xFF7F73_rgb, 0xE9586A_rgb}, {0xFFC98A_rgb, 0xFFA548_rgb, 0xEB7E26_rgb},
      {0xFFE58A_rgb, 0xFFD044_rgb, 0xF0A922_rgb}, {0xCDF08F_rgb, 0x9FDB55_rgb, 0x6DB832_rgb},
      {0x8FE3B4_rgb, 0x4CC98A_rgb, 0x239F66_rgb}, {0x8DE9EC_rgb, 0x3FCBD6_rgb, 0x1C9DB5_rgb},
      {0x9AD2FF_rgb, 0x56ADF2_rgb, 0x2F80D0_rgb}, {0xB4BCFF_rgb, 0x8792F4_rgb, 0x5E66D2_rgb},
      {0xD3BDFF_rgb, 0xB08FF0_rgb, 0x8764D0_rgb}, {0xFFBDE0_rgb, 0xF78BC2_rgb, 0xD75F9E_rgb}};
  return waters[(table + 9) % 10];
}

// ---------------------------------------------------------------- the brain

namespace {

constexpr Size brain{116, 104};

void DrawBrain(Painter& paint, BrainMood mood) {
  if (mood == BrainMood::Asleep)
    SleepingBrain(paint);
  else
    Brain(paint, mood == BrainMood::Happy);
}

std::string NameOf(BrainMood mood) { return "swimming brain " + std::to_string(int(mood)); }

}  // namespace

void BrainFigure(Painter& paint, BrainMood mood) {
  paint.Figure(NameOf(mood), brain, [&] { DrawBrain(paint, mood); });
}

// ---------------------------------------------------------------- water

namespace {

constexpr int columns = 12;  // of a wave

float SurfaceOf(const Vessel& vessel, const Waves& waves) {
  return vessel.size.height * (.5f - waves.level);
}

float HeightAt(float x, const Vessel& vessel, const Waves& waves) {
  return SurfaceOf(vessel, waves) + waves.height * std::sin(x * .052f + waves.phase);
}

/// Half of its width, so far below its middle.
float HalfWidth(const Vessel& vessel, float y) {
  const auto& [size, radius, brain] = vessel;
  const float beyond = std::abs(y) - (size.height / 2 - radius);
  if (beyond <= 0) return size.width / 2;
  return size.width / 2 - radius + std::sqrt(std::max(0.f, radius * radius - beyond * beyond));
}

}  // namespace

void WaterIn(Painter& paint, const Vessel& vessel, const Waves& waves, const Water& water) {
  constexpr float margin = 2;
  const Size whole{vessel.size.width + 2 * margin, vessel.size.height + 2 * margin};
  const float ground = whole.height / 2;
  const Color top = Mix(water.light, water.main, .5f), bottom = Mix(water.main, water.deep, .8f);
  std::vector<Painter::Corner> corners;
  corners.reserve(6 * columns);
  auto add = [&](float x, float y, Color color) {
    corners.push_back({{x, y}, {x / whole.width + .5f, y / whole.height + .5f}, color});
  };
  auto height = [&](float x) { return std::clamp(HeightAt(x, vessel, waves), -ground, ground); };
  for (int i = 0; i < columns; i++) {
    const float left = whole.width * (float(i) / columns - .5f);
    const float right = left + whole.width / columns;
    add(left, height(left), top), add(right, height(right), top), add(right, ground, bottom);
    add(left, height(left), top), add(right, ground, bottom), add(left, ground, bottom);
  }
  auto draw = [&] {
    paint.RoundBox({whole.width / 2, whole.height / 2}, vessel.size, vessel.radius, white);
  };
  paint.Triangles("water " + std::to_string(int(vessel.radius)), whole, draw, corners);
}

void Surface(Painter& paint, const Vessel& vessel, const Waves& waves, const Water& water) {
  const float half = HalfWidth(vessel, SurfaceOf(vessel, waves)) - 8;
  if (half < 8) return;
  std::array<Painter::Knot, columns + 1> shine;
  for (int i = 0; i <= columns; i++) {
    const float x = half * (2.f * i / columns - 1);
    shine[i] = {{x, HeightAt(x, vessel, waves)}, 4.5f, Mix(water.light, white, .55f)};
  }
  paint.Polyline(shine);
}

void SwimmingBrain(Painter& paint, const Vessel& vessel, const Waves& waves, const Water& water,
                   BrainMood mood) {
  const float round = 60 * std::max(0.f, vessel.radius / vessel.size.width - .35f);
  const float reach = vessel.size.height / 2 - 38 * vessel.brain - round;
  const float swims = SurfaceOf(vessel, waves) - 12 * vessel.brain;
  const float sway = std::clamp((reach - swims) / 12, 0.f, 1.f);
  const Vector2 at{5 * sway * std::sin(waves.phase * .37f),
                   std::clamp(swims, 16 - reach, reach)};  // a full vessel has no room above
  auto place = paint.Place(at, 5 * sway * std::sin(waves.phase * .53f), vessel.brain);
  const Color wet = Mix(white, water.light, .26f);
  const float half = brain.width / 2, high = brain.height / 2;
  const float cut = std::clamp((HeightAt(at.x, vessel, waves) - at.y) / vessel.brain, -high, high);
  std::array<Painter::Corner, 12> corners;
  auto* corner = corners.data();
  for (auto [top, bottom, color] : {std::tuple(-high, cut, white), std::tuple(cut, high, wet)})
    for (auto [x, y] : {std::pair(-half, top),
                        {half, top},
                        {half, bottom},
                        {-half, top},
                        {half, bottom},
                        {-half, bottom}})
      *corner++ = {{x, y}, {x / brain.width + .5f, y / brain.height + .5f}, color};
  auto draw = [&] {
    auto middle = paint.Place({brain.width / 2, brain.height / 2});
    DrawBrain(paint, mood);
  };
  paint.Triangles(NameOf(mood) + " in parts", brain, draw, corners);
}

void Bubbles(Painter& paint, const Vessel& vessel, const Waves& waves, float perSecond,
             float seconds) {
  constexpr float life = 2.2f;
  const float surface = SurfaceOf(vessel, waves), ground = vessel.size.height / 2 - 8;
  const int count = std::ceil(perSecond * life);
  for (int i = 0; i < count && ground - surface > 16; i++) {
    const float turn = seconds / life + float(i) / count, part = turn - std::floor(turn);
    const float place = (i + std::floor(turn) * count) * .618f, chance = place - std::floor(place);
    const float y = Mix(ground, surface + 8, part), size = 4 + (i * 5 % 7) * .8f;
    const float half = std::max(0.f, HalfWidth(vessel, y) - 10);
    const float x = (chance * 2 - 1) * half + 3 * std::sin(part * 9 + i);
    paint.Ellipse({x, y}, Size{size, size} * std::min(1.f, part * 5), white.Faded(.5f));
  }
}

// ---------------------------------------------------------------- glass

void JarBack(Painter& paint) {
  paint.SoftSpot({0, jarFoot}, {170, 34}, ink.Faded(.42f), .35f);
  paint.RoundBox({0, 0}, jar, 48, {0xFFFFFF_rgb, 0xE6F3FA_rgb, 0x9DB9D6_rgb, 5});
  paint.RoundBox({0, 0}, jarInside.size, jarInside.radius, {0xD5E9F5_rgb, 0xEEF8FC_rgb});
  paint.RoundBox({0, -jarFoot - 3}, {92, 16}, 7, {0xF4FBFF_rgb, 0xC6DDEE_rgb});
}

void JarFront(Painter& paint, float fog) {
  if (fog > 0)
    paint.RoundBox({0, 0}, jarInside.size, jarInside.radius,
                   {(0xC5CBEA_rgb).Faded(fog), (0xA3ACD9_rgb).Faded(fog)});
  paint.RoundBox({-44, -2}, {11, 66}, 5.5f, white.Faded(.75f));
  paint.RoundBox({-44, 47}, {11, 11}, 5.5f, white.Faded(.75f));
  paint.Line({33, 58}, {45, 46}, 6, white.Faded(.45f));
}

void JarLid(Painter& paint, const Water& water) {
  paint.RoundBox({0, -jarFoot - 17}, {112, 28}, 12, {water.light, water.main, water.deep, 6});
  paint.RoundBox({-6, -jarFoot - 24}, {78, 5}, 2.5f, white.Faded(.6f));
}

void Glow(Painter& paint) {
  auto corner = paint.Place({-105, -109});
  paint.Cached("glow", {210, 210}, [&] {
    paint.SoftSpot({105, 105}, {210, 210}, (0xFFCF40_rgb).Faded(.95f), .45f);
  });
}

void Stars(Painter& paint, int level, bool hasEdge) {
  for (int i = 0; i < level; i++) {
    const float side = i - (level - 1) / 2.f;
    auto place = paint.Place({side * 38, -jarTop + 14 + std::abs(side) * 4}, side * 12,
                             side == 0 ? .39f : .33f);
    paint.Figure(hasEdge ? "edged star" : "plain star", {130, 130}, [&] { Star(paint, hasEdge); });
  }
}

void BallBack(Painter& paint, Color upper, Color lower, float ratio) {
  CachedAround(paint, "ball", {ball, ball}, [&] {
    paint.SoftBox({0, 12}, {ball - 6, ball - 6}, ball / 2, 16, ink.Faded(.22f));
    paint.Ellipse({0, 0}, {ball, ball}, {white, 0xE6F3FA_rgb, 0x9DB9D6_rgb, 7});
  });
  paint.Ellipse({0, 0}, ballInside.size, {upper, Mix(lower, upper, ratio)});
}

// ---------------------------------------------------------------- signs

void Infinity(Painter& paint, float width, Color color) {
  constexpr char picture[] = R"(<svg viewBox='0 0 100 56'><path fill='none' stroke='#fff'
    stroke-width='13' stroke-linecap='round' d='M50 28 C38 12 30 8 24 8 C12 8 8 18 8 28 C8 38 12 48
    24 48 C30 48 38 44 50 28 C62 12 70 8 76 8 C88 8 92 18 92 28 C92 38 88 48 76 48 C70 48 62 44 50
    28'/></svg>)";
  paint.Svg(picture, {0, 0}, {width, width * .56f}, color);
}

void Twinkle(Painter& paint, float width, Color color) {
  for (float turn : {0.f, 90.f}) paint.Ellipse({0, 0}, {width, width * .24f}, color, turn);
  paint.Ellipse({0, 0}, Size{width, width} * .42f, color);
}

void Tick(Painter& paint, float diameter) {
  paint.Ellipse({0, 0}, {diameter, diameter}, {leaf, deepLeaf, 0x14764A_rgb, 4});
  const float unit = diameter / 40;
  paint.Line({-9 * unit, 1 * unit}, {-2 * unit, 8 * unit}, 5.5f * unit, white);
  paint.Line({-2 * unit, 8 * unit}, {10 * unit, -7 * unit}, 5.5f * unit, white);
}

void PlateShadow(Painter& paint) {
  paint.SoftBox({0, 9}, {plate.width - 4, plate.height}, 22, 10, ink.Faded(.28f));
}

// ---------------------------------------------------------------- the workshop

void CachedAround(Painter& paint, const std::string& name, Size size,
                  const std::function<void()>& draw) {
  constexpr float margin = 30;
  const Size whole{size.width + 2 * margin, size.height + 2 * margin};
  auto corner = paint.Place({whole.width / -2, whole.height / -2});
  paint.Cached(name, whole, [&] {
    auto middle = paint.Place({whole.width / 2, whole.height / 2});
    draw();
  });
}

constexpr Fill wood{0xF3C596_rgb, 0xDC9F69_rgb, 0xB0703C_rgb, 8};

void Tray(Painter& paint, Size size) {
  const float inner = size.width - 36;
  paint.SoftBox({0, 12}, size, 44, 26, ink.Faded(.24f));
  paint.RoundBox({0, 0}, size, 44, wood);
  paint.RoundBox({0, -3}, {inner, size.height - 42}, 28, {0xD9A673_rgb, 0xF6DDBA_rgb});
  paint.RoundBox({0, 5}, {inner, size.height - 58}, 26, {0xF7D9B4_rgb, 0xFFF0DA_rgb});
}

void Shelves(Painter& paint, float width) {
  Tray(paint, {width, shelvesHeight});
  for (float board : boards) {
    if (board < 0) paint.SoftBox({0, board + 44}, {width - 36, 30}, 8, 14, ink.Faded(.2f));
    paint.RoundBox({0, board + 18}, {width - 8, 40}, 10, wood);
    paint.RoundBox({0, board + 2}, {width - 30, 5}, 2.5f, white.Faded(.45f));
  }
}

void SweetsMachine(Painter& paint) {
  constexpr Color top = 0xFF9A8C_rgb, red = 0xB93A50_rgb;
  auto box = [&](float y, Size size, float radius, float depth) {
    paint.RoundBox({0, -y}, size, radius, {top, coral, red, depth});
  };
  paint.SoftSpot({0, 2}, {206, 36}, ink.Faded(.45f), .35f);
  box(14, {168, 34}, 15, 7);
  box(140, {140, 240}, 34, 7);
  paint.RoundBox({-54, -150}, {8, 150}, 4, white.Faded(.4f));
  paint.Ellipse({0, -350}, {176, 176}, {white, 0xE6F3FA_rgb, 0x9DB9D6_rgb, 5});
  paint.Ellipse({0, -350}, {162, 162}, {0xD5E9F5_rgb, 0xF4FBFE_rgb});
  constexpr int rows[] = {3, 5, 5, 4};
  int sweet = 0;
  for (int row = 3; row >= 0; row--)
    for (int i = 0; i < rows[row]; i++) {
      const Water& colors = WaterOf(1 + sweet++ * 3);
      const float x = (i - (rows[row] - 1) / 2.f) * 29 + (row % 2 ? 0 : 3);
      const Vector2 at{x, -287.f - row * 25};
      paint.Ellipse(at, {31, 31}, {colors.light, colors.main, colors.deep, 2});
      paint.Ellipse(at + Vector2{-6, -7}, {8, 6}, white.Faded(.8f));
    }
  paint.Arc({0, -350}, 66, 8, -48, 56, white.Faded(.85f));
  box(264, {156, 30}, 14, 6);
  box(444, {84, 26}, 12, 5);
  paint.Ellipse({0, -462}, {26, 26}, {0xFFDB73_rgb, sun, 0xD9790F_rgb, 4});
  paint.Ellipse({0, -machineButton + 2}, {120, 124}, red);
  paint.RoundBox({0, -machineScore}, {118, 62}, 22, {white, cream, red, 5});
  paint.Emoji("🏆", {-32, -machineScore}, 40);
}

void Workshop(Painter& paint, float width) {
  const float middle = width / 2;
  paint.Gradient({middle, 360}, {width, 720}, white);  // so nothing shows, or is drawn, behind it
  paint.Gradient({middle, 320}, {width, 640}, {0x9EDDE6_rgb, 0xDDF5F0_rgb});
  for (float x = middle - 1000; x < width + 60; x += 100)
    paint.RoundBox({x, 320}, {50, 640}, 0, white.Faded(.16f));
  paint.SoftSpot({middle, -40}, {width * 1.3f, 700}, (0xFFF9DC_rgb).Faded(.75f));
  paint.Gradient({middle, 690}, {width, 90}, {0xE6B184_rgb, 0xC98D5E_rgb});
  for (int i = -10; i <= 10; i++)
    paint.Line({middle + i * 120, 650}, {middle + i * 150, 730}, 3, (0xB97C4E_rgb).Faded(.4f));
  paint.RoundBox({middle, 640}, {width + 20, 24}, 0, {white, 0xE3F0F0_rgb, 0xB98A62_rgb, 3});
}

}  // namespace menus::training

#include "minigames/gameshow_quiz/studio.h"

namespace minigames::gameshow_quiz {
using namespace app::look;
using namespace palette;
using engine::Mix;

namespace {

constexpr Color bulb = 0xFFF4C2_rgb;
constexpr float deskWidth = 4 * buttonDistance + 30;

void Bulb(Painter& paint, Vector2 at, float size = 1) {
  paint.SoftSpot(at, Size{44, 44} * size, (0xFFD970_rgb).Faded(.55f));
  paint.Ellipse(at, Size{15, 15} * size, bulb);
}

/// Velvet, held back by a golden cord. It hangs at the left edge.
void Curtain(Painter& paint, float width) {
  constexpr char velvet[] = R"(<svg viewBox='0 0 200 480'>
    <linearGradient id='a' gradientUnits='userSpaceOnUse' x1='0' y1='0' x2='0' y2='480'>
      <stop offset='0' stop-color='#c22f66'/><stop offset='.62' stop-color='#f2557b'/>
      <stop offset='.72' stop-color='#b02a62'/><stop offset='1' stop-color='#d63f70'/></linearGradient>
    <path d='M0 0 H200 C198 130 170 250 96 322 C122 366 136 420 140 472 C126 480 116 480 104 472 C92 480
      80 480 68 472 C56 480 44 480 32 472 C20 480 10 480 0 474 Z' fill='url(#a)'/>
    <g fill='none' stroke='#b8346a' stroke-width='9' stroke-linecap='round'>
    <path d='M164 6 C160 130 136 240 82 312'/><path d='M124 6 C122 130 104 240 62 312'/>
    <path d='M84 6 C82 130 72 240 42 312'/><path d='M44 6 C42 130 36 240 22 312'/>
    <path d='M84 332 C98 376 104 420 104 466'/><path d='M56 332 C64 376 68 420 68 466'/>
    <path d='M28 332 C32 376 32 420 32 466'/></g></svg>)";
  paint.Svg(velvet, {width / 2, 240}, {width, 480});
  paint.RoundBox({width * .24f, 322}, {width * .5f, 20}, 10, {paleGold, gold, darkGold, 4}, 4);
}

void Wall(Painter& paint, float width, Vector2 sun) {
  paint.Gradient({width / 2, 220}, {width, 440}, {0x35208A_rgb, 0xA04BC8_rgb});
  for (int i = 0; i < 24; i++) {
    auto ray = paint.Place(sun, i * 15.f);
    paint.Pie({0, 0}, 900, 7.5f, (0xFF9BE0_rgb).Faded(.12f));
  }
  paint.SoftSpot(sun, {1000, 900}, (0xFFB4E4_rgb).Faded(.55f));
  constexpr float radius = 318;
  paint.Arc(sun, radius, 44, 0, 200, 0x6A2FA8_rgb);
  paint.Arc(sun, radius, 34, 0, 200, gold);
  paint.Arc(sun, radius + 11, 6, 0, 200, paleGold);
  for (int i = -10; i <= 10; i++) {
    const float turn = i * 9.2f * engine::radian;
    Bulb(paint, sun + Vector2{radius * std::sin(turn), -radius * std::cos(turn)});
  }
}

void Floor(Painter& paint, float width, float middle) {
  paint.Gradient({width / 2, 575}, {width, 290}, {0x5A2A9E_rgb, 0x2C1A66_rgb});
  const float round = std::max(1500.f, width * 1.15f);
  paint.Ellipse({middle, 560}, {round, 250}, {0xF08CCB_rgb, 0x9C4FC4_rgb, 0x52258F_rgb, 12});
  paint.SoftSpot({middle, 500}, {700, 130}, white.Faded(.45f));
  for (int i = -9; i <= 9; i++) {
    const float part = i / 9.5f;
    Bulb(paint, {middle + (round / 2 - 8) * part, 566 + 125 * std::sqrt(1 - part * part)}, .8f);
  }
}

void Truss(Painter& paint, float width) {
  for (float y : {4.f, 26.f}) paint.RoundBox({width / 2, y}, {width + 20, 8}, 4, 0x1E1450_rgb);
  for (float x = 0; x < width; x += 44) {
    paint.Line({x, 4}, {x + 22, 26}, 5, 0x1E1450_rgb);
    paint.Line({x + 22, 26}, {x + 44, 4}, 5, 0x1E1450_rgb);
  }
}

}  // namespace

StagePlace::StagePlace(float width) {
  constexpr float timer = 206;
  deskSize = std::clamp((width - 2 * timer) / deskWidth, 1.f, 1.2f);
  middle = std::min(0.f, width / 2 - timer - deskWidth * deskSize / 2);
}

void DrawStudio(Painter& paint, float width) {
  const float middle = width / 2 + StagePlace(width).middle;
  Wall(paint, width, {middle, 452});
  Floor(paint, width, middle);
  const float curtain = std::max(150.f, width / 2 - 330);
  Curtain(paint, curtain);
  {
    auto mirrored = paint.Transform(engine::Matrix::Placed({width, 0}, {}, {-1, 1, 1}));
    Curtain(paint, curtain);
  }
  Truss(paint, width);
}

void DrawBeam(Painter& paint) {
  constexpr Color light = 0xFFF6CF_rgb;
  const Painter::Knot beam[] = {{{0, 12}, 26, light.Faded(.6f)}, {{0, 420}, 190, light.Faded(0)}};
  paint.Polyline(beam);
  paint.RoundBox({0, 4}, {54, 38}, 12, {0x5A4AA0_rgb, 0x1E1450_rgb});
  paint.Ellipse({0, 23}, {46, 14}, white);
}

const engine::Sprite glitter{
    "quiz glitter", {900, 440}, [](Painter& paint) {
      for (int i = 0; i < 46; i++) {
        const float turn = i * 2.4f, far = std::sqrt(i / 46.f);
        const Vector2 at{450 * far * std::cos(turn), 220 * far * std::sin(turn)};
        const float size = 2 + i % 4;
        paint.Ellipse(at, {size, size}, white.Faded(.75f));
      }
    }};

// ---------------------------------------------------------------- the desk

void Desk::Draw(Painter& paint) {
  constexpr Size top{deskWidth, buttonSize.height + 42};
  paint.SoftBox({0, 18}, top, 44, 20, ink.Faded(.45f));
  paint.RoundBox({0, 0}, top, 44, {paleGold, gold, darkGold, 12});
  paint.RoundBox({0, 0}, {top.width - 28, top.height - 28}, 34, {0x7A3CB4_rgb, 0x4A2490_rgb});
  // Now and then light runs along its edge, from the middle to both sides.
  const float runs = std::fmod(float(engine::loop.time), 4.f) * 16;
  for (int i = -12; i <= 12; i++) {
    const float light = 1 - std::min(1.f, std::abs(runs - std::abs(i)) / 4);
    paint.Ellipse({i * 28.f, 7 - top.height / 2}, {10, 10}, Mix(bulb, 0xF0602A_rgb, light));
  }
}

namespace {

void Cap(Painter& paint, Fill fill) {
  paint.RoundBox({0, 0}, buttonSize, 32, fill);
  paint.Line({-60, -50}, {-26, -50}, 7, white.Faded(.7f));
  paint.Ellipse({-12, -50}, {8, 7}, white.Faded(.7f));
}

/// At a corner of the button, with a face for what the child did.
void Badge(Painter& paint, Fill fill, bool isGlad) {
  auto place = paint.Place({76, -68}, 10, .9f);
  paint.Ellipse({0, 0}, {58, 58}, fill);
  for (float side : {-1.f, 1.f})
    isGlad ? paint.Arc({side * 11, -2}, 6, 5, 0, 150, white)
           : paint.Ellipse({side * 11, -5}, {9, 11}, white);
  isGlad ? paint.Arc({0, 3}, 11, 5, 180, 130, white) : paint.Arc({0, 19}, 9, 5, 0, 120, white);
}

}  // namespace

const engine::Sprite openButton{"quiz button", {200, 180}, [](Painter& paint) {
                                  Cap(paint, {0xFFE58F_rgb, sun, 0xC96F10_rgb, 10});
                                }};
const engine::Sprite idleButton{"quiz button, idle", {200, 180}, [](Painter& paint) {
                                  paint.RoundBox({0, 0}, buttonSize, 32, 0xC9BEDD_rgb);
                                }};
const engine::Sprite rightButton{"quiz button, right", {200, 180}, [](Painter& paint) {
                                   paint.SoftBox({0, 0}, {190, 150}, 40, 22, 0xFFFBD0_rgb);
                                   Cap(paint, {0xC9FFD2_rgb, 0x5FE08E_rgb, 0x14764A_rgb, 10});
                                   Badge(paint, {leaf, deepLeaf, 0x14764A_rgb, 4}, true);
                                 }};
const engine::Sprite wrongButton{
    "quiz button, wrong", {200, 180}, [](Painter& paint) {
      Cap(paint, {0xD5DAF5_rgb, 0xA3AEE0_rgb, 0x4A5AA8_rgb, 10});
      Badge(paint, {0x8A9BE2_rgb, 0x6C7FD0_rgb, 0x4A5AA8_rgb, 4}, false);
    }};

// ---------------------------------------------------------------- who watches

namespace {

constexpr Color shade = 0x2E1C62_rgb, rimLight = 0x8A58D0_rgb;

void Spectator(Painter& paint, int kind, float cheer) {
  for (float side : {-1.f, 1.f}) {
    if (cheer > 0) {
      paint.Line({side * 30, 10}, {side * 44, -34 * cheer}, 14, shade);
      paint.Ellipse({side * 45, -38 * cheer}, {20, 20}, shade);
    }
    if (kind == 0) paint.Ellipse({side * 15, -46}, {17, 44}, {rimLight, shade}, side * 10);
    if (kind == 1) paint.Ellipse({side * 26, -32}, {26, 26}, {rimLight, shade});
    if (kind == 2) paint.Ellipse({side * 30, -24}, {15, 30}, {rimLight, shade}, side * 30);
  }
  if (kind == 3) paint.Ellipse({0, -42}, {24, 24}, {rimLight, shade});
  paint.RoundBox({0, 0}, {78, 78}, 36, rimLight);
  paint.RoundBox({0, 5}, {78, 78}, 36, shade);
}

}  // namespace

/// One after another they stretch their necks. When they cheer, all hop.
void Audience::Draw(Painter& paint) {
  constexpr int seat = 88;
  const int side = int(engine::Canvas::GetSize().width) / 2 / seat + 1;
  const float time = float(engine::loop.time) * (cheer > 0 ? 2.8f : .9f);
  for (int i = -side; i <= side; i++) {
    const float turn = std::fmod(time + (i + 40) * .618f, cheer > 0 ? 1.f : 6.f);
    const float up = turn < 1 ? Hop(turn) * (8 + 9 * cheer) : 0;
    auto place = paint.Place({i * seat + 9 * std::sin(i * 5.f), 8 - up + 26 * duck});
    Spectator(paint, (i + 40) % 4, cheer);
  }
}

void DrawMoney(Painter& paint, float seconds) {
  const float width = engine::Canvas::GetSize().width;
  for (int i = 0; i < 40; i++) {
    const float column = std::fmod(i * .618f, 1.f), speed = 420 + i % 5 * 60;
    const float y = -410 - i * 17 % 40 * 24.f + speed * seconds;
    if (y < -400 || y > 400) continue;
    const float turned = std::cos(seconds * (5 + i % 3) + i);
    auto coin = paint.Transform(engine::Matrix::Placed({width * (column - .5f), y}, {},
                                                       {.25f + .75f * std::abs(turned), 1, 1}));
    paint.Figure("quiz coin", {64, 68}, [&] {
      paint.Ellipse({0, -2}, {56, 56}, {paleGold, gold, darkGold, 5});
      paint.Ellipse({0, -2}, {42, 42}, {gold, paleGold});
      paint.Text("★", {0, -4}, 34, darkGold);
    });
  }
}

}  // namespace minigames::gameshow_quiz

#include "minigames/gameshow_quiz/studio.h"

namespace minigames::gameshow_quiz {
using namespace app::look;
using namespace palette;
using engine::Mix;

namespace {

constexpr Color bulb = 0xFFF4C2_rgb, paleGold = 0xFFE08A_rgb, gold = 0xFFB930_rgb,
                darkGold = 0xC9741A_rgb;
constexpr float deskWidth = 4 * buttonDistance;

void Bulb(Painter& paint, Vector2 at, float size = 1) {
  paint.SoftSpot(at, Size{44, 44} * size, (0xFFD970_rgb).Faded(.55f));
  paint.Ellipse(at, Size{15, 15} * size, bulb);
}

/// Velvet with folds, held together by a golden cord.
void Curtain(Painter& paint, float edge, float inwards, float width) {
  constexpr Color light = 0xF2557B_rgb, dark = 0xA8265F_rgb;
  const int folds = std::max(2, int(width / 38));
  for (int i = folds - 1; i >= 0; i--) {
    const float x = edge + inwards * width * (i + .5f) / folds;
    paint.RoundBox({x, 210}, {width / folds + 12, 500}, 20, {dark, Mix(dark, light, .35f)});
    paint.RoundBox({x - 5, 210}, {width / folds * .45f, 492}, 12, {Mix(light, dark, .3f), light});
  }
  paint.RoundBox({edge + inwards * width * .5f, 318}, {width + 18, 15}, 7, {paleGold, gold, darkGold, 4});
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
  paint.Ellipse({middle, 560}, {1500, 250}, {0xF08CCB_rgb, 0x9C4FC4_rgb, 0x52258F_rgb, 12});
  paint.SoftSpot({middle, 500}, {700, 130}, white.Faded(.45f));
  for (int i = -9; i <= 9; i++) {
    const float part = i / 9.5f;
    Bulb(paint, {middle + 742 * part, 566 + 125 * std::sqrt(1 - part * part)}, .8f);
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
  constexpr float timer = 200;
  deskSize = std::clamp((width - 2 * timer) / deskWidth, 1.f, 1.2f);
  middle = std::min(0.f, width / 2 - timer - deskWidth * deskSize / 2);
}

void DrawStudio(Painter& paint, float width) {
  const float middle = width / 2 + StagePlace(width).middle;
  Wall(paint, width, {middle, 452});
  Floor(paint, width, middle);
  const float side = std::max(70.f, width / 2 - 430);
  Curtain(paint, 0, 1, side);
  Curtain(paint, width, -1, side);
  Truss(paint, width);
}

void DrawBeam(Painter& paint) {
  const Size whole{330, 640};
  auto middle = paint.Place({0, whole.height / 2});
  paint.Figure("quiz beam", whole, [&] {
    for (float wide : {1.f, .62f}) {
      const Painter::Knot knots[] = {{{0, -306}, 22 * wide, (0xFFF6CF_rgb).Faded(.42f)},
                                     {{0, 60}, 190 * wide, (0xFFF6CF_rgb).Faded(.16f)},
                                     {{0, 310}, 310 * wide, (0xFFF6CF_rgb).Faded(0)}};
      paint.Polyline(knots);
    }
  });
}

// ---------------------------------------------------------------- the desk

void DrawDesk(Painter& paint) {
  const Size top{deskWidth + 16, buttonSize.height + 30};
  paint.SoftBox({0, 18}, top, 40, 20, ink.Faded(.45f));
  paint.RoundBox({0, 0}, top, 40, {paleGold, gold, darkGold, 12});
  paint.RoundBox({0, 0}, {top.width - 14, top.height - 14}, 34, {0x7A3CB4_rgb, 0x4A2490_rgb});
}

namespace {

void Cap(Painter& paint, Fill fill) {
  paint.RoundBox({0, 0}, buttonSize, 32, fill);
  paint.Line({-60, -50}, {-26, -50}, 7, white.Faded(.7f));
  paint.Ellipse({-12, -50}, {8, 7}, white.Faded(.7f));
}

}  // namespace

const engine::Sprite openButton{"quiz button", {200, 180}, [](Painter& paint) {
                                  Cap(paint, {0xFFE58F_rgb, sun, 0xC96F10_rgb, 10});
                                }};
const engine::Sprite rightButton{"quiz button, right", {200, 180}, [](Painter& paint) {
                                   Cap(paint, {0xB9F7C4_rgb, 0x5FDB8E_rgb, 0x14764A_rgb, 10});
                                 }};
const engine::Sprite wrongButton{"quiz button, wrong", {200, 180}, [](Painter& paint) {
                                   Cap(paint, {0xD5DAF5_rgb, 0xA3AEE0_rgb, 0x4A5AA8_rgb, 10});
                                 }};

// ---------------------------------------------------------------- who watches

void Audience::Draw(Painter& paint) {
  const float width = engine::Canvas::GetSize().width;
  constexpr float seat = 88;
  const int side = width / 2 / seat + 1;
  for (int i = -side; i <= side; i++) {
    const float own = std::abs(std::sin(time * (cheer > 0 ? 9 : 1.6f) + i * 2.3f));
    const Vector2 at{i * seat + 9 * std::sin(i * 5.f), 4 - own * (5 + 34 * cheer) + 30 * duck};
    auto place = paint.Place(at);
    constexpr Color hair = 0x2E1C62_rgb, light = 0x8A58D0_rgb;
    if (cheer > 0)
      for (float arm : {-1.f, 1.f}) {
        paint.Line({arm * 30, 10}, {arm * 44, -44 * cheer}, 15, hair);
        paint.Ellipse({arm * 45, -50 * cheer}, {21, 21}, hair);
      }
    const int kind = (i + 40) % 4;
    for (float ear : {-1.f, 1.f}) {
      if (kind == 0) paint.Ellipse({ear * 15, -46}, {17, 44}, {light, hair}, ear * 10);
      if (kind == 1) paint.Ellipse({ear * 26, -32}, {26, 26}, {light, hair});
      if (kind == 2) paint.Ellipse({ear * 30, -24}, {15, 30}, {light, hair}, ear * 30);
    }
    if (kind == 3) paint.Ellipse({0, -42}, {24, 24}, {light, hair});
    paint.Superellipse({0, 0}, {78, 78}, 2.3f, {light, hair});
    paint.Superellipse({0, 5}, {78, 78}, 2.3f, hair);
  }
}

void DrawMoney(Painter& paint, float seconds) {
  const float width = engine::Canvas::GetSize().width;
  for (int i = 0; i < 40; i++) {
    const float column = std::fmod(i * .618f, 1.f), speed = 420 + i % 5 * 60;
    const float y = -410 - i * 17 % 40 * 24.f + speed * seconds;
    if (y < -400 || y > 400) continue;
    const float turned = std::cos(seconds * (5 + i % 3) + i);
    auto coin = paint.Transform(engine::Matrix::Placed(
        {width * (column - .5f), y}, {}, {.25f + .75f * std::abs(turned), 1, 1}));
    paint.Figure("quiz coin", {64, 68}, [&] {
      paint.Ellipse({0, -2}, {56, 56}, {paleGold, gold, darkGold, 5});
      paint.Ellipse({0, -2}, {42, 42}, {gold, paleGold});
      paint.Text("★", {0, -4}, 34, darkGold);
    });
  }
}

}  // namespace minigames::gameshow_quiz

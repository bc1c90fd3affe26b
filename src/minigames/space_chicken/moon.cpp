#include "minigames/space_chicken/moon.h"

namespace minigames::space_chicken {
using namespace app::look;
using namespace palette;
using engine::Mix;

void DrawStars(Painter& paint, float width) {
  const float middle = width / 2, time = float(engine::loop.time);
  paint.Gradient({middle, 360}, {width, 720}, {0x2C2A66_rgb, 0x6A4F9E_rgb});
  paint.SoftSpot({middle + 260, 200}, {900, 420}, (0xB56FC4_rgb).Faded(.35f));
  for (int i = 0; i < 46; i++) {
    const float size = 4.f + i * 7 % 5,
                flash = .85f - .4f * std::max(0.f, std::sin(time * 1.8f + i * 1.7f));
    paint.Ellipse({std::fmod(i * 223.f, width), 12.f + i * 79 % 700}, {size, size},
                  white.Faded(flash));
  }
  paint.Ellipse({middle + 470, 130}, {96, 96}, {0x9FE0F2_rgb, 0x4F9FD6_rgb});  // home
  paint.Ellipse({middle + 455, 118}, {44, 30}, (0x8FDE8A_rgb).Faded(.9f), 20);
  paint.Ellipse({middle + 488, 148}, {32, 22}, (0x8FDE8A_rgb).Faded(.9f), -10);
}

void DrawMoon(Painter& paint) {
  const float width = engine::Canvas::GetSize().width + 80;
  paint.Ellipse({0, 660}, {width * 1.7f, 1500}, {0xE5DDF5_rgb, 0xB3A5D9_rgb});
  for (auto [x, y, size] : {std::tuple{-250.f, 20.f, 90.f},
                            {330, 40, 120},
                            {-40, 180, 70},
                            {420, 200, 90},
                            {-560, 120, 110},
                            {590, 90, 80},
                            {230, 330, 100}}) {
    paint.Ellipse({x, y}, {size, size * .4f}, 0xA595CF_rgb);
    paint.Ellipse({x, y + 5}, {size * .86f, size * .28f}, 0xC6B9E6_rgb);
  }
}

void DrawHangar(Painter& paint) {
  const Fill wood{0xF08B7C_rgb, 0xD9625C_rgb, 0x9C3A43_rgb, 8};
  paint.RoundBox({-318, -150}, {640, 368}, 26, wood);
  for (int i = 0; i < 9; i++)
    paint.RoundBox({-26.f - i * 70, -150}, {6, 340}, 3, (0x9C3A43_rgb).Faded(.35f));
  paint.RoundBox({-318, -340}, {680, 44}, 20, {white, 0xE9E3F6_rgb, 0xB3A5D9_rgb, 6});
  paint.RoundBox({-6, -150}, {22, 360}, 9, {white, 0xE9E3F6_rgb, 0xB3A5D9_rgb, 4});
  paint.Ellipse({-64, -262}, {70, 70}, {0xFFF3B5_rgb, sun, 0xB9822A_rgb, 4});
  paint.Emoji("🐔", {-64, -262}, 46);
}

// ---------------------------------------------------------------- the board

void BoardPicture::Draw(Painter& paint) {
  const float high = caseWidth * CaseScale() * places, wide = caseWidth * 9;
  paint.RoundBox({-wide / 2, -high / 2}, {wide + 16, high + 18}, 16,
                 {0x8F9BE0_rgb, 0x6C78C8_rgb, 0x454F96_rgb, 7});
  for (int column = 0; column < 9; column++)
    paint.RoundBox({-caseWidth * (column + .5f), -high / 2}, {caseWidth - 10, high}, 12,
                   (column % 2 ? 0x55609F_rgb : 0x4A5492_rgb).Faded(.9f));
}

void DrawHandle(Painter& paint) {
  paint.RoundBox({0, 0}, {58, 170}, 28, {0xFFE08A_rgb, sun, 0xC98A1C_rgb, 8});
  for (int i = -1; i <= 1; i++) paint.RoundBox({i * 13.f, 0}, {6, 60}, 3, 0xC98A1C_rgb);
}

void DrawArrows(Painter& paint) {
  const int lit = int(engine::loop.time / .6) % 3;
  for (int i = 0; i < 3; i++) {
    const Color color = i == lit ? white : (0xFFE08A_rgb).Faded(.6f);
    const float x = i * 30.f;
    const Painter::Knot arrow[] = {
        {{x - 9, -16}, 11, color}, {{x + 8, 0}, 11, color}, {{x - 9, 16}, 11, color}};
    paint.Polyline(arrow);
  }
}

void RocketPicture::Draw(Painter& paint) {
  if (isFlying)
    for (int i = 0; i < 3; i++)
      paint.SoftSpot({6 * std::sin(float(engine::loop.time) * 40 + i), 32.f + i * 17},
                     Size{1, 1} * (40 - i * 9.f), Mix(0xFFF0A0_rgb, 0xFF7A45_rgb, i / 2.f), .3f);
  paint.Figure("egg rocket", {64, 64}, [&] {
    for (float side : {-1.f, 1.f}) {
      const Painter::Knot fin[] = {{{side * 16, 8}, 18, coral}, {{side * 26, 25}, 8, coral}};
      paint.Polyline(fin);
    }
    paint.RoundBox({0, 24}, {22, 12}, 4, softInk);
    paint.Ellipse({0, 2}, {46, 50}, {white, 0xE3ECF7_rgb, 0xA7B6D6_rgb, 3});
    paint.Ellipse({0, -4}, {30, 28}, {0x8ED9F2_rgb, 0x4FA9DB_rgb});
  });
}

// ---------------------------------------------------------------- the chickens

void ChickenPicture::Draw(Painter& paint) {
  const float time = float(engine::loop.time) + node.WorldPosition().x * .3f;
  const float hop = pose == Walking ? 7 * std::abs(std::sin(time * 16))
                                    : std::max(0.f, 9 * std::sin(time * 2) - 6);
  const auto place = paint.Place({0, -hop}, pose == Walking ? 7 * std::sin(time * 16) : 0);
  const bool isUpset = pose == Puzzled || pose == Floating;
  paint.Figure(isUpset ? "upset moon chicken" : "moon chicken", {64, 72}, [&] {
    for (float x : {-7.f, 8.f}) {
      paint.Line({x, 20}, {x, 30}, 4, 0xF09A2C_rgb);
      paint.Line({x, 30}, {x + 6, 31}, 4, 0xF09A2C_rgb);
    }
    for (int i = -1; i <= 1; i++)
      paint.Ellipse({i * 7.f + 2, -22.f + std::abs(i) * 3}, {11, 14}, coral);
    const Painter::Knot tail[] = {{{-14, 4}, 20, white}, {{-27, -8}, 8, 0xEDE6F7_rgb}};
    paint.Polyline(tail);
    paint.Ellipse({0, 4}, {42, 42}, {white, 0xF1EBFA_rgb, 0xB3A5D9_rgb, 2});
    const Painter::Knot beak[] = {{{14, 0}, 10, 0xFFB23E_rgb}, {{24, 2}, 3, 0xF09A2C_rgb}};
    paint.Polyline(beak);
    for (float x : {1.f, 13.f})
      isUpset ? paint.Ellipse({x, -6}, {11, 12}, {white, 0xE3DCF5_rgb, softInk, 1})
              : paint.Ellipse({x, -5}, {6, 8}, ink);
    if (isUpset)
      for (float x : {1.f, 13.f}) paint.Ellipse({x, -6}, {4, 4}, ink);
    paint.Ellipse({-6, 8}, {16, 13}, {0xF1EBFA_rgb, 0xDDD2F0_rgb}, 20);
    paint.Ellipse({4, 7}, {8, 6}, coral.Faded(.6f));
  });
  if (pose == Floating) paint.Ellipse({3, -6}, {58, 56}, (0xBFE9FF_rgb).Faded(.35f));  // its helmet
}

void DrawFormulaPanel(Painter& paint) { Panel(paint, {330, 330}, 60); }

void DrawFinal(Painter& paint) {
  const float time = float(engine::loop.time);
  for (int i = 0; i < 12; i++) {
    const auto ray = paint.Place({0, 0}, i * 30 + time * 14);
    const Painter::Knot light[] = {{{0, -150}, 30, sun.Faded(.5f)}, {{0, -620}, 150, sun.Faded(0)}};
    paint.Polyline(light);
  }
  DrawFormulaPanel(paint);
}

}  // namespace minigames::space_chicken

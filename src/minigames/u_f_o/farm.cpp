#include "minigames/u_f_o/farm.h"

#include "engine/canvas.h"

namespace minigames::u_f_o {
using namespace app::look;
using namespace palette;

namespace {

void Moon(Painter& paint, Vector2 at) {
  const auto place = paint.Place(at);
  paint.SoftSpot({0, 0}, {460, 460}, (0xFFE9B8_rgb).Faded(.4f));
  paint.Ellipse({0, 0}, {176, 176}, {0xFFF8DC_rgb, 0xFFE3A6_rgb});
  for (auto& [crater, size] :
       {std::pair{Vector2{-34, -26}, 40.f}, {{30, 22}, 54}, {{36, -44}, 22}, {{-30, 42}, 26}})
    paint.Ellipse(crater, {size, size * .9f}, (0xEDC784_rgb).Faded(.55f));
}

void Barn(Painter& paint, Vector2 foot) {
  const auto place = paint.Place(foot);
  constexpr char roof[] = R"(<svg viewBox='0 0 220 110'>
    <path d='M14 100 L44 44 L110 12 L176 44 L206 100 Z' fill='#a8436b' stroke='#f5dfe6'
      stroke-width='11' stroke-linejoin='round'/></svg>)";
  paint.RoundBox({118, -84}, {58, 172}, 8, {0x9AA5DE_rgb, 0x7380C4_rgb});  // the silo
  paint.Ellipse({118, -168}, {62, 52}, {0xC3CBF2_rgb, 0x93A0DC_rgb});
  for (float y : {-130.f, -90.f, -50.f}) paint.RoundBox({118, y}, {58, 5}, 0, white.Faded(.25f));
  paint.RoundBox({0, -56}, {176, 116}, 6, {0xBE4E70_rgb, 0x93385F_rgb});
  paint.Svg(roof, {0, -146}, {220, 110});
  paint.Ellipse({0, -140}, {36, 36}, {0xFFF0B0_rgb, 0xFFC861_rgb});
  paint.RoundBox({0, -42}, {82, 86}, 6, 0xF5DFE6_rgb);
  paint.Gradient({0, -38}, {66, 78}, {0xFFE79A_rgb, 0xFFB44F_rgb});
  paint.Line({-30, -74}, {30, -4}, 7, 0xF5DFE6_rgb);
  paint.Line({30, -74}, {-30, -4}, 7, 0xF5DFE6_rgb);
}

constexpr float tower = 196;

/// Its wheel turns, and so is drawn by itself.
void Windmill(Painter& paint, Vector2 foot) {
  const auto place = paint.Place(foot);
  constexpr Color frame = 0x8E97DA_rgb;
  for (float side : {-1.f, 1.f}) paint.Line({side * 34, 0}, {side * 6, 6 - tower}, 7, frame);
  for (float y : {-40.f, -86.f, -130.f})
    paint.Line({-34 - y * .14f, y}, {34 + y * .14f, y}, 5, frame);
  paint.RoundBox({-48, -tower}, {44, 26}, 5, {0xE58AA0_rgb, 0xB9587C_rgb});
  paint.Line({-34, -tower}, {0, -tower}, 6, frame);
}

void Grass(Painter& paint, Vector2 foot) {
  const auto place = paint.Place(foot);
  constexpr Color blade = 0x6FC4A8_rgb;
  for (float side : {-1.f, 0.f, 1.f})
    paint.Curve({side * 5, 0}, {side * 7, -8}, {side * 14, side == 0 ? -20.f : -14.f}, 4, blade);
}

/// Somebody has been here before.
void CropCircle(Painter& paint, Vector2 middle) {
  const auto place = paint.Place(middle);
  const Color bent = (0xB6F2C0_rgb).Faded(.3f), grass = 0x4FA593_rgb;
  paint.Ellipse({0, 0}, {470, 170}, bent);
  paint.Ellipse({0, 0}, {410, 144}, grass);
  paint.Ellipse({0, 0}, {290, 102}, bent);
  for (float side : {-1.f, 1.f}) {
    paint.RoundBox({side * 262, 0}, {70, 10}, 5, bent);
    paint.Ellipse({side * 318, 0}, {64, 26}, bent);
  }
}

}  // namespace

Vector2 WindmillPlace(float width) { return {landingPlace + width * .235f, 220}; }

void DrawWheel(Painter& paint) {
  const auto turned = paint.Place({0, 0}, float(engine::loop.time) * 24);
  paint.Figure("ufo windmill", {130, 130}, [&] {
    for (int i = 0; i < 6; i++) {
      const auto blade = paint.Place({0, 0}, i * 60.f);
      paint.RoundBox({0, -34}, {17, 50}, 5, {0xE6E9FF_rgb, 0xB4BCEE_rgb});
    }
    paint.Ellipse({0, 0}, {18, 18}, 0xE58A5A_rgb);
  });
}

void DrawFarm(Painter& paint, float width) {
  const float middle = width / 2;
  SkyGradient(paint, width, {0x20265F_rgb, 0x3C3F8E_rgb, 0x7C68BE_rgb, 0xD99CC6_rgb},
              {0, 170, 330, 450});
  for (int i = 0; i < 60; i++) {
    const Vector2 at{std::fmod(i * 217.3f, width), std::fmod(i * 83.7f, 300.f)};
    paint.Ellipse(at, Size{1, 1} * (3 + i % 3 * 1.5f), white.Faded(.35f + i % 4 * .15f));
  }
  Moon(paint, {width * .87f, 216});
  paint.Ellipse({width * .2f, 640}, {width * 1.1f, 540}, {0x5B62B4_rgb, 0x4C7FB0_rgb});
  paint.Ellipse({width * .86f, 660}, {width, 560}, {0x4D59A8_rgb, 0x44709F_rgb});
  Barn(paint, {middle + landingPlace - width * .25f, 412});
  Windmill(paint, {middle + WindmillPlace(width).x, WindmillPlace(width).y + tower});
  paint.Ellipse({middle, 1062}, {width * 1.9f, 1320}, 0x7CCDB0_rgb);
  paint.Ellipse({middle, 1067}, {width * 1.9f, 1316}, {0x58B09A_rgb, 0x2F7F86_rgb});
  CropCircle(paint, {middle + landingPlace, 580});
  for (int i = 0; i < 14; i++)
    Grass(paint, {30 + (width - 60) * i / 13, i % 2 ? 500.f + i * 37 % 60 : 672.f + i * 29 % 34});
  for (float side : {-1.f, 1.f})
    for (int i = 0; i < 4; i++)
      paint.Ellipse({middle + side * (middle - 8 - i * 34), 730.f + i * 5}, {46, 110.f - i * 16},
                    0x2B6E7C_rgb, side * (12 + i * 14));
}

void DrawFireflies(Painter& paint) {
  const float width = engine::Canvas::GetSize().width, time = float(engine::loop.time);
  for (int i = 0; i < 9; i++) {
    const float turn = time * (.3f + i % 3 * .1f) + i * 2.1f;
    const Vector2 at{width * (std::fmod(i * .37f, 1.f) - .5f) + 40 * std::sin(turn),
                     40 + i * 53 % 140 + 20 * std::cos(turn * 1.7f)};
    const float light = std::max(0.f, std::sin(time * 1.4f + i * 1.9f));
    paint.SoftSpot(at, {26, 26}, (0xFFF3A0_rgb).Faded(.8f * light), .2f);
  }
}

}  // namespace minigames::u_f_o

#include "minigames/faster_food/sushi_bar.h"

namespace minigames::faster_food {
using namespace app::look;
using namespace palette;
using engine::Mix;

namespace {

constexpr Color wood = 0x8A5A3B_rgb, woodShade = 0x6E4430_rgb;
constexpr Color indigo = 0x3F57A6_rgb, indigoShade = 0x2F4388_rgb;
constexpr Color red = 0xF0523F_rgb, redShade = 0xC9362F_rgb;

void Fish(Painter& paint, Vector2 at, float size, Color color) {
  const auto place = paint.Place(at, 0, size);
  paint.Ellipse({-6, 0}, {52, 30}, color);
  for (float side : {-1.f, 1.f}) paint.Ellipse({24, side * 8}, {24, 13}, color, side * -32);
  paint.Ellipse({-20, -3}, {6, 6}, indigo);
}

/// Hangs from a string.
void Lantern(Painter& paint, Vector2 at) {
  paint.Gradient({at.x, at.y / 2 - 30}, {3, at.y}, woodShade);
  paint.SoftSpot(at, {300, 290}, (0xFFD98A_rgb).Faded(.5f));
  paint.Superellipse(at, {88, 98}, 2.3f, {0xFF8A5C_rgb, red, redShade, 4});
  paint.SoftSpot({at.x, at.y + 4}, {74, 80}, (0xFFE9A8_rgb).Faded(.75f));
  for (float y : {-26.f, -9.f, 9.f, 26.f})
    paint.RoundBox({at.x, at.y + y}, {std::abs(y) > 20 ? 74.f : 86.f, 2.5f}, 1,
                   redShade.Faded(.5f));
  for (float y : {-50.f, 50.f}) paint.RoundBox({at.x, at.y + y}, {46, 11}, 4, 0x3B2A3A_rgb);
}

/// Evening sun behind a mountain and a branch of cherry blossoms.
void RoundWindow(Painter& paint, Vector2 at) {
  paint.Ellipse(at, {412, 412}, {0xA8734D_rgb, wood, woodShade, 5});
  const auto place = paint.Place(at);
  const auto inside = paint.Inside([&] { paint.Ellipse({0, 0}, {372, 372}, white); });
  paint.Gradient({0, 0}, {380, 380}, {0xFFE9C2_rgb, 0xFFC9A8_rgb});
  paint.Ellipse({70, -64}, {104, 104}, 0xFFF7DC_rgb);
  constexpr char mountain[] = R"(<svg viewBox='0 0 380 170'>
    <path d='M0 170 C90 130 130 40 160 12 C176 2 206 2 220 12 C250 40 290 130 380 170 Z' fill='#8fa9d8'/>
    <path d='M160 12 C176 2 206 2 220 12 C232 24 244 44 254 62 L232 50 L214 68 L192 48 L168 70 L150 50
      L126 62 C138 40 150 22 160 12 Z' fill='#fff'/></svg>)";
  paint.Svg(mountain, {-20, 60}, {400, 180});
  paint.Curve({-190, -150}, {-110, -150}, {-30, -104}, 9, wood);
  for (int i = 0; i < 9; i++) {
    const float turn = i * 2.4f;
    paint.Ellipse({-160 + i * 16 + 12 * std::cos(turn), -140 + i * 4 + 17 * std::sin(turn)},
                  {24, 22}, i % 2 ? 0xFFA9C0_rgb : 0xFFD0DC_rgb);
  }
}

}  // namespace

void DrawBar(Painter& paint, float width) {
  const float middle = width / 2;
  paint.Gradient({middle, 360}, {width, 720}, {0x7CC7BE_rgb, 0x4FA3A4_rgb});
  // Paper walls in wooden frames on both sides of the window.
  for (float side : {-1.f, 1.f})
    for (int i = 0; i < 3; i++) {
      const float x = middle + side * (352 + i * 232);
      paint.RoundBox({x, 300}, {212, 420}, 8, {0xCFA376_rgb, 0xBE8E63_rgb});
      for (int column = 0; column < 3; column++)
        for (int row = 0; row < 4; row++)
          paint.RoundBox({x - 65 + column * 65, 156.f + row * 97}, {58, 90}, 3,
                         {0xFFF4DC_rgb, 0xFBE3BE_rgb});
    }
  RoundWindow(paint, {middle, 296});
  // Short curtains below a beam.
  paint.Gradient({middle, 12}, {width, 28}, {wood, woodShade});
  const int count = int(width / 2 / 150) + 2;
  for (int i = -count; i <= count; i++) {
    const float x = middle + i * 150;
    paint.RoundBox({x, 60}, {145, 96}, 8, {indigo, indigoShade});
    paint.Ellipse({x, 66}, {76, 56}, white.Faded(.92f));
    Fish(paint, {x + 2, 66}, .8f, indigo);
  }
  for (float side : {-1.f, 1.f})
    for (float x : {300.f, 560.f, 780.f})
      Lantern(paint, {middle + side * x, x == 560 ? 176.f : 158.f});
}

void DrawCounter(Painter& paint, float width) {
  constexpr float shadow = 12, height = 500;
  const auto corner = paint.Place({width / -2, -shadow});
  paint.Cached("sushi counter", {width, height}, [&] {
    const float middle = width / 2;
    paint.SoftBox({middle, shadow}, {width + 80, 16}, 6, 12, ink.Faded(.3f));
    paint.Gradient({middle, shadow + height / 2}, {width, height}, {0xF8D6A0_rgb, 0xE5AE6E_rgb});
    for (int i = 0; i < 7; i++)
      paint.Gradient({middle, shadow + 46 + i * i * 9 + i * 26}, {width, 3},
                     (0xC98F52_rgb).Faded(.35f));
    paint.Gradient({middle, shadow + 5}, {width, 12}, {0xFFE9C4_rgb, 0xFBDDAE_rgb});
  });
}

void DrawMat(Painter& paint, Size size) {
  const Size whole{size.width + 26, size.height + 12};
  paint.Figure("sushi mat", {whole.width + 20, whole.height + 40}, [&] {
    paint.SoftBox({0, 8}, whole, 24, 16, ink.Faded(.4f));
    paint.RoundBox({0, 0}, whole, 22, {red, redShade, 0x8F2430_rgb, 6});
    const Size mat{whole.width - 14, whole.height - 12};
    paint.RoundBox({0, 1}, mat, 16, {0x3E9470_rgb, 0x57AE80_rgb});
    const int count = int(mat.height / 13);
    for (int i = 1; i < count; i++)
      paint.RoundBox({0, (float(i) / count - .5f) * mat.height + 1}, {mat.width, 3}, 1,
                     (0x2D7A5C_rgb).Faded(.45f));
  });
}

void DrawSushi(Painter& paint) {
  paint.Figure("sushi", {112, 76}, [&] {
    paint.SoftSpot({0, 20}, {108, 36}, ink.Faded(.5f), .4f);
    paint.RoundBox({0, 11}, {82, 36}, 17, {white, 0xEFEAF6_rgb, 0xC8C0DC_rgb, 4});
    for (int i = 0; i < 6; i++)
      paint.Ellipse({-32.f + i * 13, 20.f + i % 2 * 5}, {9, 5}, (0xD9D2E8_rgb).Faded(.8f), i * 40);
    paint.RoundBox({0, -8}, {96, 37}, 17, {0xFFA477_rgb, 0xFF7D55_rgb, 0xD8573A_rgb, 5});
    for (float x : {-30.f, -9.f, 12.f, 33.f})
      paint.Curve({x + 5, -23}, {x - 5, -10}, {x - 7, 6}, 5, (0xFFE0CC_rgb).Faded(.9f));
    paint.RoundBox({-14, -20}, {46, 5}, 2.5f, white.Faded(.45f));
  });
}

void DrawPlate(Painter& paint) {
  paint.Figure("sushi plate", {140, 70}, [&] {
    paint.SoftSpot({0, 14}, {136, 36}, ink.Faded(.4f), .4f);
    paint.Ellipse({0, 8}, {116, 36}, {white, 0xDCE8F6_rgb, 0x9DB4D6_rgb, 5});
    paint.Ellipse({0, 6}, {88, 23}, {0x8FC7E8_rgb, 0xB9E0F2_rgb});
    const auto place = paint.Place({0, -4}, 0, .62f);
    DrawSushi(paint);
  });
}

void DrawTill(Painter& paint) {
  paint.Figure("sushi till", {300, 150}, [&] {
    for (float side : {-1.f, 1.f})
      paint.Ellipse({side * 112, -44}, {54, 44}, {0xFFB09F_rgb, coral, 0xC9483E_rgb, 4}, side * 40);
    paint.SoftBox({0, 8}, {276, 100}, 30, 16, ink.Faded(.35f));
    paint.RoundBox({0, 0}, {276, 104}, 32, {0xFF9A8A_rgb, coral, 0xC9483E_rgb, 6});
    paint.RoundBox({69, 0}, {118, 82}, 20, {0xE3DCCB_rgb, white, white, 0});
    const auto dish = paint.Place({-66, 2}, 0, 1.06f);
    DrawSushi(paint);
  });
}

void DrawBubble(Painter& paint) {
  paint.Figure("sushi bubble", {120, 120}, [&] {
    paint.SoftBox({0, 6}, {82, 76}, 37, 12, ink.Faded(.3f));
    paint.Ellipse({28, 30}, {24, 24}, white);
    paint.Ellipse({40, 44}, {11, 11}, white);
    paint.Ellipse({0, 0}, {88, 82}, {white, cream, creamLip, 4});
  });
}

void DrawKettle(Painter& paint) {
  paint.Figure("sushi kettle", {190, 190}, [&] {
    paint.SoftSpot({0, 52}, {176, 44}, ink.Faded(.45f), .4f);
    paint.Arc({0, -22}, 48, 10, 0, 190, 0x3B3A55_rgb);
    paint.Line({-40, 18}, {-66, -26}, 20, 0x45445F_rgb);
    paint.Superellipse({0, 16}, {124, 84}, 2.4f, {0x6A6988_rgb, 0x45445F_rgb, 0x2C2B42_rgb, 6});
    paint.Ellipse({0, -24}, {66, 18}, {0x7C7B9A_rgb, 0x504F6C_rgb});
    paint.Ellipse({0, -35}, {18, 16}, 0xF0523F_rgb);
    for (int row = 0; row < 2; row++)
      for (int i = -3; i <= 3; i++)
        paint.Ellipse({i * 15.f + row * 7, 8.f + row * 14}, {6, 6}, 0x7C7B9A_rgb);
  });
}

void DrawSauce(Painter& paint) {
  paint.Figure("soy sauce", {190, 190}, [&] {
    paint.SoftSpot({0, 52}, {170, 40}, ink.Faded(.45f), .4f);
    // Chopsticks in a cup, and a bottle.
    for (float x : {22.f, 38.f, 52.f})
      paint.Line({x + 4, 30}, {x * 1.5f - 6, -64 + x * .2f}, 8, {0xF0705A_rgb, 0xB8402F_rgb});
    paint.RoundBox({40, 26}, {54, 56}, 14, {0x8FD3E0_rgb, 0x4FA9C4_rgb, 0x34809C_rgb, 4});
    paint.RoundBox({-30, -30}, {24, 34}, 8, {0xF0523F_rgb, 0xC9362F_rgb});
    paint.Superellipse({-30, 18}, {66, 80}, 2.6f, {0x7A4A3A_rgb, 0x4E2B26_rgb, 0x35191A_rgb, 4});
    paint.RoundBox({-30, 22}, {66, 30}, 3, cream);
    Fish(paint, {-30, 22}, .62f, 0xF0523F_rgb);
    paint.RoundBox({-48, -4}, {7, 22}, 3, white.Faded(.5f));
  });
}

void DrawSteam(Painter& paint, float seconds) {
  for (int i = 0; i < 4; i++) {
    const float part = std::fmod(seconds / 3.2f + i / 4.f, 1.f);
    paint.SoftSpot({10 * std::sin(part * 7 + i), -150 * part}, Size{34, 44} * (.6f + part),
                   white.Faded(.34f * Hop(part)));
  }
}

}  // namespace minigames::faster_food

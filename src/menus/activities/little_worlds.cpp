#include "menus/activities/little_worlds.h"

#include <cmath>

#include "app/look/calculation.h"

namespace menus::activities {
using namespace app::look;
using namespace app::look::palette;
using engine::Mix;

namespace {

constexpr float width = LittleWorld::size.width, height = LittleWorld::size.height;
constexpr float floorAt = 46;  // where the wall ends; feet stand at 76

Color Pale(Color color, float part) { return Mix(white, color, part); }
Color Deep(Color color, float part) { return Mix(color, ink, part); }

// ---------------------------------------------------------------- what places are made of

void Wall(Painter& paint, Fill fill) {
  paint.Gradient({0, (floorAt - height / 2) / 2}, {width, floorAt + height / 2}, fill);
}
void Ground(Painter& paint, Fill fill) {
  paint.Gradient({0, (floorAt + height / 2) / 2}, {width, height / 2 - floorAt}, fill);
}
void Planks(Painter& paint) {
  Ground(paint, {0xF0C394_rgb, 0xD59A68_rgb});
  for (int i = -3; i <= 3; i++)
    paint.Line({i * 40.f, floorAt}, {i * 62.f, 100}, 2, (0xA86B3F_rgb).Faded(.35f));
  paint.RoundBox({0, floorAt}, {width, 8}, 0, {white, 0xF3E6D4_rgb});
}
void Rays(Painter& paint, Vector2 from, Color color, int count = 9) {
  for (int i = 0; i < count; i++) {
    auto turned = paint.Place(from, 360.f * i / count);
    paint.Pie({0, 0}, 260, 180.f / count, color);
  }
}
void Cloud(Painter& paint, Vector2 at, float size) {
  auto place = paint.Place(at, 0, size);
  paint.RoundBox({0, 8}, {84, 22}, 11, white.Faded(.85f));
  paint.Ellipse({-14, 0}, {36, 32}, white.Faded(.85f));
  paint.Ellipse({14, -4}, {42, 40}, white.Faded(.85f));
}
void Sky(Painter& paint) {
  paint.Gradient({0, 0}, {width, height}, {0x7CCBF6_rgb, 0xEAF9FF_rgb});
  Cloud(paint, {-86, -58}, .8f);
  Cloud(paint, {92, -38}, .6f);
}
void Grass(Painter& paint) {
  paint.Ellipse({-70, 96}, {300, 150}, {0xCDEFD5_rgb, 0xA6DDB8_rgb});
  paint.Ellipse({90, 104}, {300, 140}, {0xB9E6C6_rgb, 0x97D3AE_rgb});
  paint.Ellipse({0, 130}, {460, 170}, 0xC4EDB8_rgb);
  paint.Ellipse({0, 134}, {460, 170}, {0x9EE09B_rgb, 0x62BF7F_rgb});
}
void Window(Painter& paint, Vector2 at) {
  paint.RoundBox(at, {66, 62}, 14, {white, 0xF6EBDB_rgb, 0xD9C3A4_rgb, 4});
  paint.RoundBox(at, {52, 48}, 8, {0x8AD3F7_rgb, 0xDFF5FF_rgb});
  paint.Line({at.x, at.y - 23}, {at.x, at.y + 23}, 4, white);
}
void Lamp(Painter& paint, float x, Color color) {
  paint.Line({x, -98}, {x, -76}, 3, Deep(color, .4f));
  paint.SoftSpot({x, -36}, {150, 130}, (0xFFF3C4_rgb).Faded(.6f));
  paint.RoundBox({x, -68}, {44, 18}, 9, {Pale(color, .7f), color, Deep(color, .25f), 2});
}

// ---------------------------------------------------------------- places

void Parlour(Painter& paint, Color color) {
  Wall(paint, {Pale(color, .34f), Pale(color, .52f)});
  for (int i = -4; i <= 4; i++) paint.RoundBox({i * 34.f, -26}, {16, 146}, 0, white.Faded(.3f));
  Planks(paint);
  Window(paint, {-78, -38});
}
void Stage(Painter& paint, Color color) {
  Wall(paint, {Pale(color, .95f), Pale(color, .5f)});
  Rays(paint, {0, -10}, white.Faded(.32f));
  Planks(paint);
  for (float side : {-1.f, 1.f})
    for (int i = 0; i < 3; i++)
      paint.RoundBox({side * (128 - i * 17), -40}, {20, 190.f - i * 30}, 9,
                     {0xFF8B7E_rgb, i % 2 ? coral : 0xE85D54_rgb});
  for (int i = -4; i <= 4; i++)
    paint.Ellipse({i * 34.f, -98}, {38, 48}, {0xFF8B7E_rgb, i % 2 ? coral : 0xE85D54_rgb});
}
void Pitch(Painter& paint, Color) {
  paint.Gradient({0, 0}, {width, height}, {0x7CCBF6_rgb, 0xCFEFFC_rgb});
  constexpr Color shirts[] = {0xFFB3A9_rgb, 0xFFE08A_rgb, 0xB7E8C6_rgb, 0xC9B6F5_rgb, 0x9FE0E8_rgb};
  for (int row = 0; row < 3; row++)
    for (int i = -7; i <= 7; i++)
      paint.Ellipse({i * 20.f + row % 2 * 10, -38 + row * 17.f}, {20, 24},
                    shirts[(i * 3 + row + 30) % 5]);
  paint.RoundBox({0, 14}, {width, 14}, 0, white);
  for (int i = 0; i < 3; i++)
    paint.Gradient({0, 33.f + i * 26}, {width, 27}, i % 2 ? 0x7FD38A_rgb : 0x6AC77B_rgb);
  for (int i = 0; i < 12; i++)
    paint.Line({-68 + i * 12.4f, -44}, {-68 + i * 12.4f, 32}, 1.5f, white.Faded(.6f));
  for (int i = 0; i < 6; i++)
    paint.Line({-68, -36 + i * 13.f}, {68, -36 + i * 13.f}, 1.5f, white.Faded(.6f));
  for (float side : {-1.f, 1.f}) paint.Line({side * 70, -46}, {side * 70, 34}, 7, white);
  paint.Line({-70, -46}, {70, -46}, 7, white);
}
void Space(Painter& paint, Color) {
  paint.Gradient({0, 0}, {width, height}, {0x2C2A6E_rgb, 0x7A63CF_rgb});
  for (int i = 0; i < 22; i++)
    paint.Ellipse({i * 61 % 260 - 130.f, i * 37 % 130 - 92.f}, {2.f + i % 3, 2.f + i % 3},
                  white.Faded(.85f));
  paint.SoftSpot({92, -52}, {96, 96}, (0xFFC38A_rgb).Faded(.5f));
  paint.Ellipse({92, -52}, {46, 46}, {0xFFD9A0_rgb, 0xF59A6B_rgb});
  paint.Ellipse({0, 128}, {420, 150}, {0xB7A3F0_rgb, 0x7C66CE_rgb});
  for (float x : {-84.f, 12.f, 96.f}) paint.Ellipse({x, 76}, {34, 9}, (0x5A48AA_rgb).Faded(.5f));
}
void Meadow(Painter& paint, Color) {
  Sky(paint);
  Grass(paint);
}
void Rails(Painter& paint, Color) {
  Sky(paint);
  Grass(paint);
  for (int i = -7; i <= 7; i++)
    paint.RoundBox({i * 20.f, 80}, {9, 22}, 3, {0xC08A5C_rgb, 0x9A6A42_rgb});
  for (float y : {74.f, 86.f}) paint.RoundBox({0, y}, {width, 4}, 0, 0x7D86A8_rgb);
}
void Pond(Painter& paint, Color) {
  Sky(paint);
  Grass(paint);
  paint.Ellipse({0, 92}, {290, 84}, {0x8DE3EA_rgb, 0x35B6CE_rgb});
  for (Vector2 at : {Vector2{-64, 76}, {68, 74}, {6, 90}})
    paint.Ellipse(at, {74, 18}, {0x8FD96A_rgb, 0x4FB35A_rgb, 0x2F8D52_rgb, 3});
}
void Garden(Painter& paint, Color) {
  Sky(paint);
  Grass(paint);
  for (int i = -6; i <= 6; i++)
    paint.RoundBox({i * 23.f, 30}, {13, 44}, 6, {white, 0xF1E8DA_rgb, 0xCDBFA8_rgb, 2});
  paint.RoundBox({0, 30}, {width, 8}, 0, white);
  for (int i = 0; i < 3; i++)
    paint.RoundBox({0, 62.f + i * 18}, {width + 20, 15}, 7, {0xC08A5C_rgb, 0x8E5C3A_rgb});
}
void Bathroom(Painter& paint, Color color) {
  Wall(paint, {Pale(color, .3f), Pale(color, .5f)});
  for (int i = -5; i <= 5; i++)
    paint.Line({i * 28.f, -98}, {i * 28.f, 46}, 2.5f, white.Faded(.75f));
  for (int i = 0; i < 6; i++)
    paint.Line({-136, -94 + i * 28.f}, {136, -94 + i * 28.f}, 2.5f, white.Faded(.75f));
  paint.Gradient({0, 4}, {width, 14}, {color, Deep(color, .12f)});
  Ground(paint, {Pale(color, .75f), Deep(color, .15f)});
  paint.RoundBox({0, floorAt}, {width, 7}, 0, white);
}
void Laboratory(Painter& paint, Color color) {
  Wall(paint, {Deep(color, .42f), Deep(color, .08f)});
  constexpr Color brews[] = {sun, aqua, coral, leaf, 0xFF9FC8_rgb};
  for (int shelf = 0; shelf < 2; shelf++) {
    const float y = -38 + shelf * 52.f;
    for (int i = 0; i < 6; i++) {
      const float x = -110 + i * 44.f;
      const Color brew = brews[(i + shelf * 2) % 5];
      paint.RoundBox({x, y - 28}, {9, 22}, 4, white.Faded(.45f));
      paint.Ellipse({x, y - 12}, {25, 24}, white.Faded(.45f));
      paint.Ellipse({x, y - 10}, {20, 18}, {Pale(brew, .7f), brew});
    }
    paint.RoundBox({0, y + 3}, {width, 8}, 0, {0xF0C394_rgb, 0xD59A68_rgb});
  }
  Ground(paint, {Pale(color, .55f), color});
}
void Club(Painter& paint, Color) {
  paint.Gradient({0, 0}, {width, height}, {0x35256F_rgb, 0x8A45B5_rgb});
  constexpr Color lights[] = {0xFF7FC0_rgb, sun, aqua, 0x9AF07A_rgb};
  for (int i = 0; i < 4; i++) {
    auto turned = paint.Place({-90 + i * 60.f, -104}, 168 + (i % 2 ? -22.f : 14.f));
    paint.Pie({0, 0}, 240, 22, lights[i].Faded(.34f));
  }
  for (int row = 0; row < 2; row++)
    for (int i = -4; i <= 4; i++)
      paint.RoundBox({i * (34.f + row * 5), 60 + row * 24.f}, {30.f + row * 5, 18}, 5,
                     lights[(i + row * 2 + 8) % 4].Faded(.8f));
}
void Street(Painter& paint, Color color) {
  paint.Gradient({0, 0}, {width, height}, {0xFFD9B8_rgb, 0xFFF4E2_rgb});
  constexpr Color walls[] = {0xFFC2B6_rgb, 0xFFE3A6_rgb, 0xCDE9D6_rgb, 0xD9CCF8_rgb, 0xBDE6EE_rgb};
  for (int i = 0; i < 5; i++) {
    const float x = -112 + i * 56.f, tall = 84.f + i * 29 % 40;
    paint.RoundBox({x, 12 - tall / 2}, {52, tall}, 8, {Pale(walls[i], .8f), walls[i]});
    for (int k = 0; k < 4; k++)
      paint.RoundBox({x - 11.f + k % 2 * 22, 26 - tall + k / 2 * 24.f}, {12, 14}, 4,
                     white.Faded(.8f));
  }
  paint.Gradient({0, 56}, {width, 88}, {0x8E93BC_rgb, 0x6E73A0_rgb});
  for (float y : {40.f, 68.f})
    for (int i = -4; i <= 4; i++) paint.RoundBox({i * 38.f, y}, {20, 4}, 2, white.Faded(.8f));
  paint.RoundBox({0, 13}, {width, 8}, 0, {Pale(color, .5f), color});
}
void Snackbar(Painter& paint, Color color) {
  Wall(paint, {Pale(color, .22f), Pale(color, .42f)});
  for (int i = 0; i < 3; i++)
    paint.Line({-136, -40 + i * 26.f}, {136, -40 + i * 26.f}, 2, white.Faded(.7f));
  for (int i = -4; i <= 4; i++) {
    const Color stripe = i % 2 ? white : color;
    paint.RoundBox({i * 32.f, -84}, {32, 30}, 0, {Pale(stripe, .9f), stripe});
    paint.Ellipse({i * 32.f, -69}, {32, 28}, {stripe, stripe, Deep(stripe, .18f), 3});
  }
  Ground(paint, {Pale(color, .8f), Deep(color, .18f)});
  paint.RoundBox({0, floorAt + 2}, {width, 16}, 0, {0xFFE9C9_rgb, 0xF0C394_rgb, 0xC98F5E_rgb, 4});
}
void Forest(Painter& paint, Color) {
  paint.Gradient({0, 0}, {width, height}, {0xE9F8C9_rgb, 0x9FDCA0_rgb});
  for (int i = 0; i < 6; i++) {
    const float x = -120 + i * 48.f, thick = 16 + i * 7 % 12;
    paint.RoundBox({x, -10}, {thick, 180}, 6, i % 2 ? 0xC39A76_rgb : 0xD9B795_rgb);
  }
  for (int i = 0; i < 8; i++)
    paint.Ellipse({-126 + i * 36.f, -94.f + i * 17 % 14}, {66, 54}, {0x7CCB86_rgb, 0x4FAE70_rgb});
  paint.Ellipse({0, 134}, {460, 176}, {0x9EE09B_rgb, 0x56B377_rgb});
}
void Classroom(Painter& paint, Color color) {
  Wall(paint, {Pale(color, .3f), Pale(color, .45f)});
  Planks(paint);
  paint.RoundBox({0, -30}, {226, 112}, 10, {0xF0C394_rgb, 0xD59A68_rgb, 0xA86B3F_rgb, 4});
  paint.RoundBox({0, -30}, {208, 94}, 5, {0x3C9C7C_rgb, 0x2C7F66_rgb});
  paint.Text(Written("3x4=12"), {-38, -52}, 38, white.Faded(.8f));
  for (int i = 0; i < 4; i++) paint.Ellipse({30 + i * 20.f, -14}, {13, 13}, white.Faded(.65f));
}
void Cave(Painter& paint, Color) {
  paint.Gradient({0, 0}, {width, height}, {0x4B3C8C_rgb, 0xA57BD0_rgb});
  paint.SoftSpot({0, 10}, {230, 170}, (0xFFD98A_rgb).Faded(.6f));
  for (int i = 0; i < 7; i++)
    paint.Ellipse({-126 + i * 42.f, -100}, {42, 60.f + i * 31 % 50}, {0x3A2F74_rgb, 0x5C4A9E_rgb});
  paint.Ellipse({-140, 20}, {70, 210}, {0x4A3C8A_rgb, 0x5C4A9E_rgb});
  paint.Ellipse({140, 30}, {60, 200}, {0x4A3C8A_rgb, 0x5C4A9E_rgb});
  paint.Ellipse({0, 130}, {430, 160}, {0x8C74CC_rgb, 0x5C4A9E_rgb});
}
void Burst(Painter& paint, Color color) {
  paint.Gradient({0, 0}, {width, height}, {0xFF9B4A_rgb, color});
  Rays(paint, {-20, 10}, (0xFFF2B8_rgb).Faded(.7f), 12);
  paint.Ellipse({0, 136}, {420, 160}, {0xE58A55_rgb, 0xB95F4A_rgb});
  for (Vector2 at : {Vector2{-116, 58}, {118, 54}})
    paint.Ellipse(at, {74, 64}, {0xD87C52_rgb, 0xA85548_rgb});
}
void Canyon(Painter& paint, Color) {
  paint.Gradient({0, 0}, {width, height}, {0x84D3F3_rgb, 0xFFF1D6_rgb});
  Cloud(paint, {0, -62}, .8f);
  paint.Gradient({0, 84}, {width, 40}, {0x7FDDE6_rgb, 0x3DBBD0_rgb});
  for (float side : {-1.f, 1.f}) {
    paint.RoundBox({side * 122, 60}, {76, 120}, 18, {0xF2B08A_rgb, 0xC9785E_rgb});
    paint.RoundBox({side * 122, 8}, {82, 18}, 9, {0x9EE09B_rgb, 0x62BF7F_rgb, 0x3F9A64_rgb, 3});
    paint.Line({side * 86, 0}, {side * 86, -34}, 8, 0xA86B3F_rgb);
  }
  paint.Line({-100, 0}, {-100, -40}, 8, 0xA86B3F_rgb);  // a sign
  paint.RoundBox({-92, -44}, {80, 74}, 12, {white, cream, 0xD9C3A4_rgb, 4});
  paint.Curve({-86, -30}, {0, 14}, {86, -30}, 4, 0xC99B6A_rgb);
  for (int i = 0; i < 9; i++) {
    const float x = -78 + i * 19.5f, sag = 22 * (1 - x * x / 6100);
    paint.RoundBox({x, 6 + sag}, {16, 10}, 3, {0xF0C394_rgb, 0xD59A68_rgb, 0xA86B3F_rgb, 3});
  }
}
void Strongroom(Painter& paint, Color color) {
  Wall(paint, {0xB9C6E4_rgb, 0x8D9CC6_rgb});
  for (int i = -3; i <= 3; i++)
    for (int k = 0; k < 3; k++)
      paint.RoundBox({i * 44.f, -74 + k * 44.f}, {40, 40}, 7, {0xC9D4EC_rgb, 0xA9B7D9_rgb});
  paint.Ellipse({-34, -16}, {138, 138}, {0xE3E9F7_rgb, 0xA3B1D6_rgb, 0x6C7AA6_rgb, 5});
  paint.Arc({-34, -16}, 56, 7, 0, 360, Deep(color, .1f));
  Ground(paint, {0x9AA8CF_rgb, 0x6C7AA6_rgb});
}
void Island(Painter& paint, Color) {
  paint.Gradient({0, 0}, {width, height}, {0x5CCBE0_rgb, 0xA9EBEF_rgb});
  for (int i = 0; i < 8; i++)
    paint.Arc({-110 + i * 61 % 230 * 1.f, -80 + i * 23.f}, 9, 3, 0, 110, white.Faded(.6f));
  paint.Ellipse({0, 40}, {276, 150}, {0xFFF0C9_rgb, 0xF0D08F_rgb, 0xD3A864_rgb, 5});
  paint.Ellipse({44, -2}, {96, 36}, {0x9EE09B_rgb, 0x62BF7F_rgb});
  for (int i = 0; i < 7; i++)
    paint.Ellipse({-92 + i * 28.f, 34 + 15 * std::sin(i * 1.3f)}, {13, 7}, 0xE9785E_rgb);
}
void Pegs(Painter& paint, Color color) {
  paint.Gradient({0, 0}, {width, height}, {Pale(color, .35f), Pale(color, .75f)});
  for (int row = 0; row < 5; row++)
    for (int i = -4; i <= 4; i++)
      paint.Ellipse({i * 32.f + row % 2 * 16, -78 + row * 30.f}, {11, 11},
                    {0xFFA597_rgb, coral, 0xCB4A45_rgb, 2});
  Ground(paint, {0xF0C394_rgb, 0xD59A68_rgb});
  for (int i = -3; i <= 3; i++) paint.RoundBox({i * 40.f, 50}, {7, 34}, 3, 0xC98F5E_rgb);
}
void CardTable(Painter& paint, Color) {
  paint.Gradient({0, 0}, {width, height}, {0x7A2F4C_rgb, 0xC2526A_rgb});
  Lamp(paint, 0, sun);
  paint.Ellipse({0, 92}, {330, 118}, {0xF0C394_rgb, 0xD59A68_rgb, 0xA86B3F_rgb, 5});
  paint.Ellipse({0, 92}, {304, 100}, {0x4CC28A_rgb, 0x2C9A69_rgb});
}
void Farm(Painter& paint, Color) {
  Sky(paint);
  Grass(paint);
  paint.RoundBox({-66, -6}, {112, 92}, 6, {0xFF8B7E_rgb, 0xE85D54_rgb});
  paint.Line({-126, -50}, {-66, -84}, 13, white);
  paint.Line({-66, -84}, {-6, -50}, 13, white);
  paint.RoundBox({-66, 14}, {48, 54}, 6, {0xB7473F_rgb, 0x8E3530_rgb});
  for (float turn : {-1.f, 1.f}) paint.Line({-66 - turn * 21, -8}, {-66 + turn * 21, 36}, 5, white);
}
void LineUp(Painter& paint, Color color) {
  Wall(paint, {Pale(color, .18f), Pale(color, .4f)});
  for (int i = 0; i < 5; i++) {
    paint.RoundBox({0, -78 + i * 26.f}, {width, 5}, 0, Deep(color, .25f).Faded(.45f));
    paint.Text(std::to_string(50 - i * 10), {-114, -90 + i * 26.f}, 20, Deep(color, .5f));
  }
  Ground(paint, {0x8E93BC_rgb, 0x6E73A0_rgb});
}
void Palace(Painter& paint, Color color) {
  Wall(paint, {Pale(color, .55f), Pale(color, .3f)});
  for (float x : {-104.f, 104.f}) {
    paint.RoundBox({x, -24}, {30, 150}, 6, {white, 0xEDE6F8_rgb});
    paint.RoundBox({x, -86}, {46, 14}, 6, {0xFFDB73_rgb, sun, 0xE58A12_rgb, 2});
    paint.RoundBox({x, 40}, {46, 14}, 6, {0xFFDB73_rgb, sun, 0xE58A12_rgb, 2});
  }
  paint.Ellipse({0, -30}, {126, 150}, {0x8AD3F7_rgb, 0xE9F8FF_rgb});
  Ground(paint, {0xFF8B7E_rgb, 0xD9534B_rgb});
  paint.RoundBox({0, floorAt}, {width, 6}, 0, sun);
}
void Hall(Painter& paint, Color color) {
  Wall(paint, {Pale(color, .5f), Pale(color, .25f)});
  constexpr Color balls[] = {coral, sun, leaf, lilac, aqua};
  for (int row = 0; row < 3; row++)
    for (int i = -3; i <= 3; i++) {
      const Color ball = balls[(i + row * 2 + 10) % 5];
      paint.Ellipse({i * 38.f, -72 + row * 38.f}, {30, 30}, {Pale(ball, .6f), ball});
      paint.Ellipse({i * 38.f, -73 + row * 38.f}, {15, 15}, white);
    }
  Planks(paint);
}
void Riddle(Painter& paint, Color color) {
  paint.Gradient({0, 0}, {width, height}, {color, Pale(color, .5f)});
  for (int row = 0; row < 3; row++)
    for (int i = -3; i <= 3; i++)
      paint.Text("?", {i * 46.f + row % 2 * 23, -66 + row * 44.f}, 44, white.Faded(.36f));
  Ground(paint, {Pale(color, .7f), Deep(color, .15f)});
}
void Belt(Painter& paint, Color color) {
  Wall(paint, {Pale(color, .25f), Pale(color, .42f)});
  paint.RoundBox({0, -74}, {width, 14}, 0, {0xC9D4EC_rgb, 0x9AA8CF_rgb});
  for (float x : {-92.f, 4.f, 96.f})
    paint.RoundBox({x, -60}, {24, 26}, 6, {0xC9D4EC_rgb, 0x8D9CC6_rgb});
  Ground(paint, {0x8E93BC_rgb, 0x6E73A0_rgb});
  paint.RoundBox({0, 80}, {width + 20, 18}, 9, {0x6E73A0_rgb, 0x4A4E7C_rgb});
  for (int i = -5; i <= 5; i++)
    paint.Ellipse({i * 27.f, 81}, {13, 13}, {0xC9D4EC_rgb, 0x9AA8CF_rgb});
}

constexpr float foot = 78;

// clang-format off
/// A line each, in the order in which children win them.
const std::vector<LittleWorld>& LittleWorlds() {
  static const std::vector<LittleWorld> all{
    {"GameshowQuiz", Stage, {{-34, foot}, 112, -18}, Flip, {{52, foot}, 92}},
    {"KickFootball", Pitch, {{-70, 88}, 76}, Bram, {{22, foot - 10}, 86}},
    {"UFO", Space, {{-18, -2}, 92, -8}, Pip, {{-18, 58}, 62}},
    {"WearMask", Parlour, {{34, foot}, 118}, Nib, {{-62, foot}, 82}},
    {"Train", Rails, {{-52, 84}, 112}, Oona, {{62, 66}, 76}, {{"🚃", {{62, 84}, 76}}}},
    {"GoToWC", Bathroom, {{60, foot}, 104}, Flop, {{-50, foot}, 94},
      {{"🧻", {{-106, -10}, 36}}}},
    {"FasterFood", Snackbar, {{-46, 74}, 96}, Moss, {{100, foot}, 0},
      {{"🐱", {{58, 62}, 96}, 0xFFC24A_rgb}}},
    {"SplatThings", Laboratory, {{0, foot + 4}, 116}, Tumble, {{-92, foot}, 70}},
    {"MadScientistLab", Laboratory, {{-46, foot}, 116, 12}, Nib, {{50, foot}, 92}},
    {"HotDogDog", Snackbar, {{-50, 80}, 100}, Pip, {{110, foot}, 0},
      {{"🐶", {{56, 62}, 96}, 0xC99A72_rgb}}},
    {"Pachinko", Pegs, {{-30, 52}, 110}, Wick, {{74, foot}, 76}},
    {"Poker", CardTable, {{-44, 70}, 112, -10}, Flop, {{54, 62}, 88}},
    {"Tea", Palace, {{-50, foot}, 96}, Flip, {{50, foot}, 92}},
    {"Frog", Pond, {{-28, 80}, 112}, Pip, {{86, 0}, 48}, {{"🪰", {{44, -34}, 28}}}},
    {"CrossyRamen", Street, {{-48, foot}, 104}, Bram, {{56, foot - 8}, 84},
      {{"🚕", {{104, 30}, 48}}}},
    {"GardeningQuiz", Garden, {{-50, foot}, 132}, Moss, {{52, foot}, 90},
      {{"🌱", {{-104, 70}, 36}}, {"🌱", {{112, 70}, 36}}}},
    {"Bouncer", Club, {{-44, 10}, 98}, Oona, {{46, foot}, 92}},
    {"Dentist", Bathroom, {{-58, foot}, 92, -10}, Wick, {{112, foot}, 0},
      {{"🐴", {{50, 64}, 118}, 0xE8A46A_rgb}}},
    {"Lumberjack", Forest, {{-42, 66}, 100, -10}, Tumble, {{56, foot}, 90},
      {{"🪵", {{-46, 86}, 56}}}},
    {"Bingo", Hall, {{-46, foot}, 100}, Pip, {{52, foot}, 96}},
    {"SpaceChicken", Space, {{-44, foot}, 110}, Wick, {{110, foot}, 0},
      {{"🚀", {{50, 44}, 98}}}},
    {"WarriorAdventure", Island, {{-44, 70}, 96, -6}, Oona, {{56, 66}, 84},
      {{"🌴", {{106, 8}, 76}}}},
    {"ToiletPaper", Bathroom, {{-40, foot}, 118}, Pip, {{60, foot}, 88}},
    {"CableLink", Parlour, {{-30, foot}, 104, -14}, Tumble, {{60, foot}, 88},
      {{"💡", {{60, -30}, 48}}}},
    {"IdentifySuspect", LineUp, {{-48, foot}, 112}, Flop, {{58, foot}, 92}},
    {"Calendar", Parlour, {{40, 60}, 112, 6}, Wick, {{-62, foot}, 84}},
    {"GumballMachine", Snackbar, {{-46, 58}, 98, -8}, Bram, {{52, 52}, 88}},
    {"PointyFingers", Stage, {{-82, 58}, 78}, Moss, {{0, foot}, 88},
      {{"👈", {{82, 58}, 78}}}},
    {"Hamburger", Meadow, {{-40, foot}, 110}, Flip, {{60, foot}, 86},
      {{"🧺", {{-108, 60}, 48}}}},
    {"GardeningSandbox", Garden, {{-46, foot}, 112, -14}, Flop, {{50, foot}, 92}},
    {"FeedKids", Snackbar, {{0, 56}, 98}, Tumble, {{-88, 52}, 76}},
    {"Eraser", Classroom, {{-48, foot}, 108}, Nib, {{54, foot}, 90}},
    {"Labyrinth", Cave, {{-38, 74}, 102}, Wick, {{58, foot}, 86}},
    {"Bumwa", Riddle, {{-48, foot}, 116, -8}, Moss, {{48, foot}, 94}},
    {"BurgerShop", Snackbar, {{-46, 56}, 100}, Wick, {{54, 52}, 88}},
    {"SuperSaiyan", Burst, {{-66, 52}, 112}, Tumble, {{34, foot}, 104}},
    {"Bridge", Canyon, {{-92, -13}, 62}, Oona, {{14, 30}, 84}},
    {"MilkFactory", Belt, {{-40, 72}, 104}, Flip, {{100, 72}, 0},
      {{"🐮", {{58, 58}, 98}, 0xF4ECE6_rgb}}},
    {"Vault", Strongroom, {{-34, 36}, 92}, Nib, {{70, foot}, 84},
      {{"💰", {{-104, 86}, 48}}}},
    {"SortEgg", Farm, {{40, foot}, 104, 12}, Pip, {{-58, foot}, 74}},
    {"ScrubBack", Bathroom, {{0, 86}, 126}, Bram, {{4, 34}, 78},
      {{"🦆", {{-96, 84}, 42}}}}};
  return all;
}
// clang-format on

}  // namespace

LittleWorld LittleWorldOf(const core::Activity& activity) {
  const auto& all = LittleWorlds();
  const auto drawn = std::ranges::find(all, activity.name, &LittleWorld::id);
  LittleWorld world{activity.name, Parlour, {{-40, foot}, 108}, Pip, {{56, foot}, 84}};
  if (drawn != all.end()) world = *drawn;
  const auto& icon = engine::There(activity.GetComponent<core::ActivityIcon>());
  world.icon = icon.icon;
  world.color = icon.color;
  world.isArched = (drawn - all.begin()) % 3 == 1;
  return world;
}

void DrawWindow(Painter& paint, bool isArched, float grown, Fill fill) {
  const Size size{width + 2 * grown, height + 2 * grown};
  if (!isArched) return paint.RoundBox({0, 0}, size, 30 + grown, fill);
  // A half with small corners stands below one with large ones.
  const float top = size.height - 40;
  paint.RoundBox({0, size.height / 4}, {size.width, size.height / 2}, 30 + grown, fill);
  paint.RoundBox({0, -20}, {size.width, top}, top / 2, fill.top);
  paint.RoundBox({0, 15}, {size.width, 70}, 0, fill.top);
}

void DrawPlace(Painter& paint, const LittleWorld& world) {
  auto corner = paint.Place({-width / 2, -height / 2});
  paint.Cached("little world " + world.id + Written("x"), LittleWorld::size, [&] {
    auto middle = paint.Place({width / 2, height / 2});
    auto inside = paint.Inside([&] { DrawWindow(paint, world.isArched, 0, white); });
    world.place(paint, world.color);
    paint.SoftSpot({0, -70}, {300, 150}, white.Faded(.2f));
    paint.Gradient({0, -89}, {width, 18}, {ink.Faded(.22f), ink.Faded(0)});  // the ceiling's shadow
  });
}

void DrawProps(Painter& paint, const LittleWorld& world) {
  for (auto& [icon, at, body] : world.props) {
    const Vector2 middle{at.foot.x, at.foot.y - at.height / 2};
    if (body.alpha > 0) {
      GroundShadow(paint, {at.foot.x, at.foot.y + 17}, {at.height * .9f, 16});
      for (float side : {-1.f, 1.f})
        paint.Ellipse({at.foot.x + side * at.height * .2f, at.foot.y + 14}, {26, 14},
                      {body, body, Deep(body, .25f), 2});
      paint.RoundBox({at.foot.x, at.foot.y - 8}, {at.height * .66f, 46}, 22,
                     {Pale(body, .7f), body, Deep(body, .25f), 3});
    }
    paint.Emoji(icon, middle, at.height, at.degrees);
  }
}

void DrawThing(Painter& paint, const LittleWorld& world, float hop, float degrees) {
  const auto& [at, height, turn] = world.thing;
  auto place = paint.Place({at.x, at.y - height / 2 - hop}, turn + degrees,
                           height / world.icon->size.height);
  world.icon->draw(paint);
}

void DrawNight(Painter& paint, const LittleWorld& world, Face face, float hop) {
  constexpr Color night{.36f, .38f, .74f}, dark{.13f, .12f, .34f};
  {
    auto tint = paint.Tint(night);
    DrawPlace(paint, world);
  }
  paint.SoftSpot({0, 14}, {250, 170}, (0xFFE3A0_rgb).Faded(.3f));
  {
    auto tint = paint.Tint(dark);
    DrawProps(paint, world);
    DrawThing(paint, world, hop * .5f, 0);
  }
  const auto& [at, height, turn] = world.host;
  if (height == 0) return;
  auto place = paint.Place({at.x, at.y - height / 2 - hop}, 0, height / 100);
  {
    auto tint = paint.Tint(dark);
    CritterFigure(paint, world.critter, Face::Blink);
  }
  CritterEyes(paint, world.critter, face);
}

}  // namespace menus::activities

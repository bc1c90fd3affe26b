#include "menus/hub/look.h"

#include <cmath>

namespace menus::hub {
using namespace app::look;
using namespace app::look::palette;

namespace {

/// On grass it is green.
void GrassShadow(Painter& paint, Vector2 center, Size size) {
  paint.SoftSpot(center, size, (0x1E6B4A_rgb).Faded(.42f), .35f);
}

void Island(Painter& paint) {
  constexpr char picture[] = R"(<svg viewBox='0 0 204 132'>
    <linearGradient id='e' gradientUnits='userSpaceOnUse' x1='0' y1='30' x2='0' y2='130'>
      <stop offset='0' stop-color='#d9a06c'/><stop offset='1' stop-color='#a3768f'/></linearGradient>
    <linearGradient id='g' gradientUnits='userSpaceOnUse' x1='0' y1='2' x2='0' y2='54'>
      <stop offset='0' stop-color='#c3efae'/><stop offset='1' stop-color='#79cf86'/></linearGradient>
    <path d='M16 34 C18 66 44 70 58 92 C66 116 84 130 104 130 C124 130 136 114 146 94 C160 72 188
      64 188 34 Z' fill='url(#e)'/>
    <path d='M40 66 C52 74 62 88 68 100 C74 112 82 120 92 126 C84 104 76 76 72 58 Z' fill='#e7b684'
      fill-opacity='.55'/>
    <path d='M2 28 C2 48 12 55 24 53 C32 64 48 65 56 55 C65 67 84 67 92 57 C101 68 120 67 127 56
      C136 65 152 64 158 54 C168 60 180 58 184 50 C196 48 202 40 202 28 Z' fill='#45a56c'/>
    <ellipse cx='102' cy='28' rx='100' ry='25' fill='url(#g)'/></svg>)";
  paint.Svg(picture, {0, 38}, {204, 132});
}

}  // namespace

void HeroIsland(Painter& paint) {
  constexpr char picture[] = R"(<svg viewBox='0 0 520 190'>
    <linearGradient id='e' gradientUnits='userSpaceOnUse' x1='0' y1='40' x2='0' y2='190'>
      <stop offset='0' stop-color='#d9a06c'/><stop offset='1' stop-color='#a3768f'/></linearGradient>
    <linearGradient id='g' gradientUnits='userSpaceOnUse' x1='0' y1='2' x2='0' y2='96'>
      <stop offset='0' stop-color='#c3efae'/><stop offset='1' stop-color='#6fc97f'/></linearGradient>
    <path d='M30 60 C40 110 110 112 150 146 C180 176 220 188 262 188 C304 188 342 174 372 146
      C412 112 480 110 490 60 Z' fill='url(#e)'/>
    <path d='M2 52 C2 84 22 94 44 90 C58 108 88 110 104 97 C120 115 154 116 172 101 C190 118 226 118
      244 103 C262 119 300 118 318 102 C336 117 370 115 386 99 C402 110 432 108 446 93 C464 102 486
      98 494 84 C512 80 518 66 518 52 Z' fill='#45a56c'/>
    <ellipse cx='260' cy='50' rx='258' ry='47' fill='url(#g)'/></svg>)";
  paint.Svg(picture, {0, 46}, {520, 190});
  constexpr Color petals[] = {white, 0xFFE08A_rgb, 0xFFB4AA_rgb};
  constexpr Vector2 places[] = {{-226, 2}, {-196, 24},  {228, 6},
                                {198, 26}, {-244, -10}, {238, -16}};
  for (int i = 0; i < 6; i++) {
    auto place = paint.Place(places[i]);
    for (float turn = -.3f; turn < 5.9f; turn += 1.2566f)
      paint.Ellipse({6.5f * std::cos(turn), 6.5f * std::sin(turn)}, {9, 9}, petals[i % 3]);
    paint.Ellipse({0, 0}, {7, 7}, 0xF5A524_rgb);
  }
}

void GameMachine(Painter& paint) {
  Island(paint);
  GrassShadow(paint, {0, 2}, {150, 34});
  paint.RoundBox({0, -30}, {104, 62}, 20, {0xFF8D7F_rgb, 0xF4604F_rgb, 0xC23F3A_rgb, 7});
  paint.RoundBox({0, -24}, {46, 30}, 12, 0xB23A38_rgb);
  paint.RoundBox({0, -20}, {34, 18}, 9, 0x7E2A33_rgb);
  paint.Ellipse({0, -112}, {148, 140}, {0xF4FCFF_rgb, 0xBFE6F6_rgb, 0x8FC4DC_rgb, 4});
  paint.Ellipse({0, -110}, {130, 122}, {0xE2F6FD_rgb, 0xCDEDF9_rgb});
  paint.RoundBox({0, -184}, {62, 20}, 10, {0xFF8D7F_rgb, 0xF4604F_rgb, 0xC23F3A_rgb, 4});
  paint.Ellipse({0, -197}, {22, 20}, {0xFFDB73_rgb, sun, 0xE58A12_rgb, 3});
}

void GameMachineGlass(Painter& paint) {
  paint.Arc({0, -112}, 58, 9, -48, 50, white.Faded(.9f));
  paint.Ellipse({-57, -92}, {9, 11}, white.Faded(.9f));
}

void StoryBook(Painter& paint) {
  constexpr char book[] = R"(<svg viewBox='0 0 190 92'>
    <linearGradient id='p' gradientUnits='userSpaceOnUse' x1='0' y1='0' x2='0' y2='76'>
      <stop offset='0' stop-color='#ffffff'/><stop offset='1' stop-color='#f6ead0'/></linearGradient>
    <path d='M4 26 C4 20 8 16 14 16 H176 C182 16 186 20 186 26 V76 C186 82 182 86 176 86 H110 C104 86
      100 90 95 90 C90 90 86 86 80 86 H14 C8 86 4 82 4 76 Z' fill='#2d6fb0'/>
    <path d='M4 22 C4 16 8 12 14 12 H176 C182 12 186 16 186 22 V70 C186 76 182 80 176 80 H110 C104 80
      100 84 95 84 C90 84 86 80 80 80 H14 C8 80 4 76 4 70 Z' fill='#4a97dc'/>
    <path d='M95 76 C80 62 42 62 14 70 V14 C42 4 80 6 95 20 Z' fill='url(#p)'/>
    <path d='M95 76 C110 62 148 62 176 70 V14 C148 4 110 6 95 20 Z' fill='url(#p)'/>
    <path d='M95 20 V76' stroke='#d8c7a4' stroke-width='4' fill='none' stroke-linecap='round'/>
    <path d='M28 30 C46 25 62 26 78 33 M28 46 C46 41 62 42 78 49 M112 33 C128 26 144 25 162 30 M112
      49 C128 42 144 41 162 46' stroke='#cdb98f' stroke-width='5' fill='none'
      stroke-linecap='round'/></svg>)";
  Island(paint);
  GrassShadow(paint, {0, 6}, {200, 34});
  paint.Svg(book, {0, -36}, {190, 92});
}

void Target(Painter& paint) {
  Island(paint);
  GrassShadow(paint, {0, 4}, {150, 32});
  for (float side : {-1.f, 1.f})
    paint.Line({side * 18, -60}, {side * 46, -2}, 14, {0xD9A06C_rgb, 0xB97C4E_rgb});
  paint.Ellipse({0, -92}, {148, 148}, {white, cream, 0xCFC4AE_rgb, 8});
  paint.Ellipse({0, -92}, {122, 122}, {aqua, 0x22AFC0_rgb});
  paint.Ellipse({0, -92}, {82, 82}, {white, cream});
  paint.Ellipse({0, -92}, {44, 44}, {0xFF8D7F_rgb, coral});
}

void NumberBoard(Painter& paint) {
  constexpr Color tops[] = {0xFFDB73_rgb, 0x7FE3EE_rgb, 0xFFA196_rgb};
  constexpr Color faces[] = {sun, aqua, coral};
  constexpr Color lips[] = {0xE58A12_rgb, deepAqua, 0xC94A55_rgb};
  Island(paint);
  GrassShadow(paint, {0, 4}, {176, 32});
  for (float side : {-1.f, 1.f}) paint.RoundBox({side * 54, -8}, {16, 26}, 7, 0x6757CC_rgb);
  paint.RoundBox({0, -92}, {164, 160}, 28, {0xB9A6F6_rgb, 0x8D78E0_rgb, 0x5F4DBB_rgb, 8});
  for (int row = 1; row <= 3; row++)
    for (int column = 1; column <= 3; column++) {
      const Vector2 at{(column - 2) * 48.f, -92 + (row - 2) * 48.f};
      const int kind = (row + column) % 3;
      paint.RoundBox({at.x, at.y - 2}, {42, 40}, 12, {tops[kind], faces[kind], lips[kind], 4});
      paint.Text(std::to_string(row * column), {at.x, at.y - 3}, 36, ink);
    }
}

void LockCloud(Painter& paint) {
  for (auto [y, color] : {std::pair{-10.f, 0xCFE4F5_rgb}, {-20.f, white}}) {
    auto place = paint.Place({0, y}, 0, 1.14f);
    paint.RoundBox({0, 6}, {220, 90}, 45, color);
    paint.Ellipse({-54, -50}, {136, 146}, color);
    paint.Ellipse({40, -62}, {150, 150}, color);
    paint.Ellipse({-10, -70}, {100, 110}, color);
    paint.Ellipse({74, 0}, {96, 84}, color);
  }
}

void NoticePoint(Painter& paint) {
  paint.SoftSpot({0, 6}, {74, 70}, ink.Faded(.35f), .5f);
  paint.Ellipse({0, 0}, {56, 56}, {white, white, 0xE3DCCB_rgb, 4});
  paint.Ellipse({0, 0}, {44, 44}, {0xFF8D7F_rgb, 0xF4503F_rgb});
  paint.RoundBox({0, -5}, {8, 20}, 4, white);
  paint.Ellipse({0, 12}, {9, 9}, white);
}

}  // namespace menus::hub

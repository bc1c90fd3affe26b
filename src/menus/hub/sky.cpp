#include "menus/hub/look.h"

#include <cmath>

#include "menus/stages/look.h"

namespace menus::hub {
using namespace app::look::palette;

namespace {

constexpr Color farCloud = 0xD3E9FA_rgb, middleCloud = 0xE6F3FD_rgb, nearCloud = 0xFBFDFF_rgb;

/// In one colour, without seams.
void Cloud(Painter& paint, Vector2 center, float scale, Color color) {
  auto place = paint.Place(center, 0, scale);
  paint.RoundBox({0, 16}, {216, 48}, 24, color);
  paint.Ellipse({-46, 4}, {88, 74}, color);
  paint.Ellipse({24, -10}, {112, 100}, color);
}

/// Round heads side by side, from y = 0 down, over a body.
void CloudRow(Painter& paint, float width, float head, float depth, int seed, Color color) {
  const float step = head * .86f;
  paint.Gradient({width / 2, head * .62f + depth / 2}, {width, depth}, color);
  for (int i = 0; i * step < width + head * .1f; i++) {
    const float size = head * (1.12f + .22f * std::sin(i * 2.3f + seed));
    paint.Ellipse({i * step + head * .1f * std::sin(i * 1.7f + seed), head * .68f},
                  {size * 1.2f, size}, color);
  }
}

/// Pale, because it is far away.
void FarIsland(Painter& paint, Vector2 center, float scale) {
  auto place = paint.Place(center, 0, scale);
  paint.Ellipse({0, 22}, {96, 78}, 0xC7CDEE_rgb);
  paint.Ellipse({-34, 12}, {66, 48}, 0xC7CDEE_rgb);
  paint.Ellipse({36, 12}, {62, 44}, 0xC7CDEE_rgb);
  paint.RoundBox({0, 0}, {164, 32}, 16, {0xCBF0DA_rgb, 0xB2E2C8_rgb});
  paint.RoundBox({-30, -26}, {8, 34}, 4, 0xBFC4DC_rgb);
  paint.Ellipse({-30, -54}, {48, 54}, 0xBCE7CF_rgb);
  paint.Ellipse({16, -24}, {30, 32}, 0xC6ECD6_rgb);
}

}  // namespace

void Sky(Painter& paint, float width) {
  const float middle = width / 2;
  constexpr Color sky[] = {0x62C1F3_rgb, 0x9EDBF8_rgb, 0xD9F2FB_rgb, 0xFFF4DA_rgb};
  constexpr float heights[] = {0, 210, 420, 600};
  app::look::SkyGradient(paint, width, sky, heights);
  paint.Gradient({middle, 660}, {width, 120}, sky[3]);
  paint.SoftSpot({middle, 330}, {900, 760}, (0xFFF6D8_rgb).Faded(.85f), .1f);
  {
    auto behindHero = paint.Place({middle, 340});
    stages::Sunburst(paint, 520, white.Faded(.72f));
  }
  Cloud(paint, {width * .08f, 70}, .8f, 0xE4F5FE_rgb);
  Cloud(paint, {width * .93f, 46}, .9f, 0xE4F5FE_rgb);
  Cloud(paint, {width * .3f, 404}, .62f, 0xF3FAFC_rgb);
  Cloud(paint, {width * .72f, 372}, .5f, 0xF0F9FC_rgb);
  FarIsland(paint, {width * .045f, 338}, .62f);
  FarIsland(paint, {width * .965f, 318}, .5f);
  auto row = [&](float y, float head, int seed, Color color) {
    auto place = paint.Place({0, y});
    CloudRow(paint, width, head, 260, seed, color);
  };
  width += 90;
  row(498, 100, 1, farCloud);
  row(566, 128, 4, middleCloud);
}

void CloudCurtain(Painter& paint, int row, float width) {
  const float head = 150 + row % 2 * 26.f, edge = width - 110 - 30 * (curtainRows - 1 - row);
  const Color color = engine::Mix(0xA9D8F6_rgb, 0xF6FBFF_rgb, row / (curtainRows - 1.f));
  CloudRow(paint, edge - head * .8f, head, curtainRowHeight - head, row * 3, color);
  for (int i = 0; i < 3; i++)
    paint.Ellipse({edge - head * (.44f + .16f * i), head * (.92f + .62f * i)},
                  {head * 1.14f, head * 1.06f}, color);
}

void CloudBank(Painter& paint, float width) {
  constexpr Color colors[] = {0xDCEDFB_rgb, nearCloud, 0xEEF6FD_rgb, nearCloud};
  constexpr float tops[] = {0, 34, 156, 262};
  for (int i = 0; i < 4; i++) {
    auto row = paint.Place({0, tops[i]});
    CloudRow(paint, width + 90, 128 + i * 12.f, 460, 2 + i * 5, colors[i]);
  }
}

void Whale(Painter& paint, float tail) {
  constexpr Color back = 0x9CC8F2_rgb;
  constexpr char body[] = R"(<svg viewBox='0 0 224 120'>
    <linearGradient id='a' gradientUnits='userSpaceOnUse' x1='0' y1='2' x2='0' y2='118'>
      <stop offset='0' stop-color='#b4d8f8'/><stop offset='1' stop-color='#9cc8f2'/></linearGradient>
    <path d='M2 60 C2 16 52 2 112 2 C172 2 222 16 222 60 C222 104 172 118 112 118 C52 118 2 104 2 60 Z'
      fill='url(#a)'/>
    <path d='M3 70 C44 88 150 92 213 86 C196 110 156 118 112 118 C56 118 8 106 3 70 Z'
      fill='#e9f5fe'/></svg>)";
  paint.Curve({92, 6}, {136, 8}, {150, -22 + tail * 10}, 26, back);
  paint.Ellipse({162, -34 + tail * 12}, {48, 22}, back, -34 + tail * 16);
  paint.Ellipse({140, -38 + tail * 12}, {44, 22}, back, 40 + tail * 16);
  paint.Svg(body, {0, 0}, {224, 120});
  paint.Ellipse({14, 34}, {56, 24}, 0x86B5E4_rgb, 32 - tail * 14);
  paint.Ellipse({-62, -6}, {13, 16}, ink.Faded(.8f));
  paint.Ellipse({-65, -10}, {5, 5}, white);
  paint.Arc({-84, 4}, 12, 4, 160, 90, ink.Faded(.6f));
}

}  // namespace menus::hub

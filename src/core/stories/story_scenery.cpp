#include "core/stories/story_scenery.h"

#include "core/stories/story_cards.h"

namespace core::stories {
using namespace app::look;
using namespace palette;
using engine::Mix;

namespace {

/// A window and what most places are made of.
struct Land {
  Painter& paint;
  Size window;
  float horizon;
  float top = -window.height / 2, bottom = window.height / 2, side = window.width / 2;

  void Sky(Color high, Color low) {
    paint.Gradient({0, (top + horizon) / 2 + 20}, {window.width, horizon - top + 40}, {high, low});
  }
  void Ground(Fill fill) {
    const float high = (bottom - horizon) * 2.3f;
    paint.Ellipse({0, horizon + high / 2 - 8}, {window.width * 1.7f, high}, fill);
  }
  void Hill(float x, float width, float height, Color color) {
    paint.Ellipse({side * x, horizon + 20}, {side * width, height * 2},
                  {Mix(color, white, .2f), color});
  }
  void Cloud(float x, float y, float size) {
    auto place = paint.Place({side * x, Mix(top, horizon, y)}, 0, size);
    for (auto [x, y, width] : {std::array{-26.f, 4.f, 44.f}, {2, -6, 56}, {30, 5, 40}})
      paint.Ellipse({x, y}, {width, width * .8f}, white.Faded(.9f));
    paint.RoundBox({2, 13}, {100, 22}, 11, white.Faded(.9f));
  }
  void Tree(float x, float size, Color leaves) {
    auto place = paint.Place({side * x, horizon + 12}, 0, size);
    paint.RoundBox({0, -20}, {11, 56}, 5, 0xA8826A_rgb);
    paint.Ellipse({0, -74}, {76, 92}, {Mix(leaves, white, .25f), leaves});
    paint.Ellipse({-12, -92}, {28, 34}, white.Faded(.2f));
  }
  void Moon(float x, float y) {
    const Vector2 at{side * x, Mix(top, horizon, y)};
    paint.SoftSpot(at, {190, 190}, (0xFFE7B0_rgb).Faded(.4f));
    paint.Ellipse(at, {62, 62}, {0xFFF3D0_rgb, 0xFFDFA0_rgb});
    paint.Ellipse(at + Vector2{-12, -8}, {14, 14}, (0xE9C184_rgb).Faded(.55f));
    paint.Ellipse(at + Vector2{11, 9}, {18, 18}, (0xE9C184_rgb).Faded(.55f));
  }
  /// Scattered evenly, and never in rows.
  Vector2 Scattered(int index, float low) const {
    return {(std::fmod(index * .7549f, 1.f) * 2 - 1) * side,
            Mix(top, low, std::fmod(index * .5698f, 1.f))};
  }
  void Stars() {
    for (int i = 0; i < 30; i++)
      paint.Ellipse(Scattered(i, horizon), Size{1, 1} * (3.f + i % 3 * 1.5f), white.Faded(.75f));
  }
  /// From its foot.
  void House(float x, float width, float height, Color wall, Color roof) {
    auto place = paint.Place({side * x, horizon + 14});
    paint.Svg(
        "<svg viewBox='0 0 100 50'><path fill='#fff' stroke='#fff' stroke-width='10' "
        "stroke-linejoin='round' d='M8 44 L50 8 L92 44 Z'/></svg>",
        {0, -height - width * .18f}, {width * 1.3f, width * .65f}, roof);
    paint.RoundBox({0, -height / 2}, {width, height}, 8, {Mix(wall, white, .3f), wall});
    paint.RoundBox({0, -height * .23f}, {width * .32f, height * .46f}, 8, Mix(roof, ink, .15f));
    for (float at : {-.24f, .24f})
      paint.RoundBox({width * at, -height * .72f}, {width * .24f, width * .24f}, 5,
                     {0xFFF3C8_rgb, 0xFFE08A_rgb});
  }
};

void Indoors(Land land, Color wall, Color floor, bool hasWindow) {
  auto& [paint, window, horizon, top, bottom, side] = land;
  paint.Gradient({0, (top + horizon) / 2}, {window.width, horizon - top},
                 {Mix(wall, white, .35f), wall});
  for (int i = 0; i * 44 < window.width + 44; i++)
    paint.RoundBox({i * 44.f - side, (top + horizon) / 2}, {16, horizon - top}, 0,
                   white.Faded(.28f));
  paint.Gradient({0, (horizon + bottom) / 2}, {window.width, bottom - horizon},
                 {Mix(floor, white, .2f), floor});
  paint.RoundBox({0, horizon}, {window.width, 13}, 0, {white, 0xF4E4D2_rgb});
  if (hasWindow) {
    const float high = std::min(150.f, (horizon - top) * .52f);
    auto place = paint.Place({0, Mix(top, horizon, .42f)}, 0, high / 150);
    paint.RoundBox({0, 0}, {150, 150}, 24, {white, white, 0xE3C9A4_rgb, 6});
    paint.RoundBox({0, 0}, {128, 128}, 15, {0x8FD6F7_rgb, 0xE6F7FB_rgb});
    paint.Ellipse({-18, 10}, {58, 30}, white.Faded(.9f));
    paint.Ellipse({8, 4}, {44, 36}, white.Faded(.9f));
    paint.RoundBox({0, 0}, {9, 130}, 0, white);
    paint.RoundBox({0, 0}, {130, 9}, 0, white);
  }
  paint.Ellipse({0, Mix(horizon, bottom, .62f)}, {window.width * .92f, (bottom - horizon) * .66f},
                white.Faded(.3f));
}

}  // namespace

void DrawScenery(Painter& paint, Scenery scenery, Size window, float horizon, bool isWallFree) {
  Land land{paint, window, horizon};
  const float side = land.side, top = land.top;
  const bool isHigh = window.height > window.width;
  switch (scenery) {
    case Scenery::Meadow:
    case Scenery::Pond:
      land.Sky(0x8FD6F7_rgb, 0xFDF7DC_rgb);
      land.Cloud(-.5f, .3f, .8f);
      land.Cloud(.62f, .16f, .6f);
      if (isHigh) land.Cloud(.35f, .52f, .9f);
      land.Hill(-.7f, 1.7f, 70, 0xBFE6C6_rgb);
      land.Hill(.8f, 1.9f, 54, 0xAEDFB8_rgb);
      land.Tree(-.86f, 1, 0x62BD86_rgb);
      land.Tree(.88f, .8f, 0x74C990_rgb);
      land.Ground({0xB4E8A2_rgb, 0x7DCB83_rgb});
      return;
    case Scenery::Beach:
      land.Sky(0x8FD6F7_rgb, 0xEAF9FA_rgb);
      land.Cloud(-.55f, .3f, .8f);
      paint.Ellipse({side * .6f, Mix(top, horizon, .3f)}, {58, 58}, {0xFFF0B8_rgb, 0xFFDB73_rgb});
      paint.Gradient({0, horizon}, {window.width, 60}, {0x6FD3E6_rgb, 0x35B2D1_rgb});
      for (int i = -5; i <= 5; i++)
        paint.Arc({i * 52.f, horizon - 14}, 13, 4, 180, 120, white.Faded(.6f));
      return land.Ground({0xFFEFC4_rgb, 0xF5D394_rgb});
    case Scenery::Snow:
      land.Sky(0x9DB8EE_rgb, 0xF1F4FF_rgb);
      land.Hill(-.6f, 1.8f, 70, 0xD5E1FB_rgb);
      land.Hill(.8f, 1.8f, 50, 0xC8D8F8_rgb);
      land.Tree(-.84f, .95f, 0x86B5C9_rgb);
      land.Tree(.9f, .75f, 0x98C2D4_rgb);
      land.Ground({white, 0xD9E6FB_rgb});
      for (int i = 0; i < 34; i++)
        paint.Ellipse(land.Scattered(i, land.bottom), Size{1, 1} * (5.f + i % 3 * 3),
                      white.Faded(.9f));
      return;
    case Scenery::Valley:
      land.Sky(0x9CD3F2_rgb, 0xFDF3E0_rgb);
      land.Cloud(-.4f, .22f, .9f);
      if (isHigh) land.Cloud(.5f, .5f, .7f);
      for (auto [x, size, color] :
           {std::tuple{-.62f, 1.f, 0xB3BCE8_rgb}, {.66f, 1.2f, 0x9DA9DF_rgb}})
        paint.Svg(
            "<svg viewBox='0 0 100 100'><path fill='#fff' stroke='#fff' stroke-width='14' "
            "stroke-linejoin='round' d='M-20 120 L50 14 L120 120 Z'/><path fill='#F6F8FF' "
            "stroke='#F6F8FF' stroke-width='8' stroke-linejoin='round' "
            "d='M36 38 L50 16 L64 38 L54 34 L48 41 Z'/></svg>",
            {side * x, horizon - 62 * size}, {190 * size, 190 * size}, color);
      return land.Ground({0xB4E8A2_rgb, 0x7DCB83_rgb});
    case Scenery::Village:
      land.Sky(0x9EDAF6_rgb, 0xFFF4DC_rgb);
      land.Cloud(0, .2f, .7f);
      for (auto [x, high, wall, roof] : {std::tuple{-.78f, 76.f, 0xFFD7A8_rgb, 0xFF8B78_rgb},
                                         {.78f, 84.f, 0xCDE7F5_rgb, 0x7C8FE0_rgb},
                                         {-.26f, 92.f, 0xFBD3E2_rgb, 0xB292EA_rgb},
                                         {.28f, 72.f, 0xD6F0C4_rgb, 0x45B9A6_rgb}})
        land.House(x, side * .42f, high * (isHigh ? 1.6f : 1), wall, roof);
      return land.Ground({0xFFEBC9_rgb, 0xF0CF9E_rgb});
    case Scenery::Night:
      land.Sky(0x35368A_rgb, 0x9F84D8_rgb);
      land.Stars();
      land.Moon(.56f, .3f);
      land.Hill(-.6f, 1.8f, 60, 0x7C74C8_rgb);
      return land.Ground({0x7F9FD0_rgb, 0x5472B0_rgb});
    case Scenery::Windows: {
      land.Sky(0x35368A_rgb, 0x8A74CC_rgb);
      land.Stars();
      const float cell = std::min(window.width * .8f, (horizon - top) * .92f) / 10.6f;
      const float middle = horizon + 12 - cell * 5.5f;
      paint.RoundBox({0, middle}, {cell * 10.9f, cell * 11.2f}, 10, {0x6A62B8_rgb, 0x524C9E_rgb});
      constexpr Color lights[] = {0xFFE08A_rgb, 0xFFC95E_rgb, 0xFFF0B8_rgb, 0xFFB26B_rgb};
      for (int i = 0; i < 100; i++)
        paint.RoundBox({(i % 10 - 4.5f) * cell, middle + (i / 10 - 4.5f) * cell},
                       Size{1, 1} * (cell * .7f), cell * .18f, lights[(i * 7 + i / 10) % 4]);
      return land.Ground({0x7F9FD0_rgb, 0x5472B0_rgb});
    }
    case Scenery::Room:
      return Indoors(land, 0xFFD9C9_rgb, 0xDDAA7D_rgb, isWallFree);
    case Scenery::Party:
      Indoors(land, 0xFFCF7A_rgb, 0xCB8F63_rgb, false);
      for (int i = 0; i < 9; i++) {
        constexpr Color flags[] = {0xFF6F61_rgb, 0x35C2D1_rgb, 0xFFFFFF_rgb, 0xA98BEB_rgb};
        const float part = i / 4.f - 1;
        PaperStar(paint, {part * side * .95f, top + 46 - 24 * part * part}, 38, flags[i % 4],
                  i * 20);
      }
      return;
  }
}

}  // namespace core::stories

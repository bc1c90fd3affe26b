#include "minigames/gardening/snow_garden.h"

namespace minigames::gardening {
using namespace app::look;
using namespace palette;
using engine::Mix;

namespace {

constexpr Color snow = 0xFFFFFF_rgb, snowShade = 0xD9E6FA_rgb, snowRim = 0xA9BEE6_rgb;
constexpr Color carrot = 0xFF9A3C_rgb, carrotLow = 0xF57A22_rgb, carrotRim = 0xC65A14_rgb;
constexpr Color leaves = 0x4FBF62_rgb, leavesRim = 0x2F8F4A_rgb;
constexpr Color coal = 0x3A3C66_rgb;

void Fir(Painter& paint, Vector2 foot, float size) {
  const auto place = paint.Place(foot, 0, size);
  constexpr char fir[] = R"(<svg viewBox='0 0 120 170'>
    <path d='M52 140 h16 v26 h-16 Z' fill='#8a6a72'/>
    <path d='M60 58 L108 142 Q60 156 12 142 Z' fill='#4f9c9a' stroke='#4f9c9a' stroke-width='8' stroke-linejoin='round'/>
    <path d='M60 34 L98 104 Q60 116 22 104 Z' fill='#61b0aa' stroke='#61b0aa' stroke-width='8' stroke-linejoin='round'/>
    <path d='M60 8 L86 62 Q60 72 34 62 Z' fill='#fff' stroke='#fff' stroke-width='8' stroke-linejoin='round'/></svg>)";
  paint.Svg(fir, {0, -80}, {120, 170});
}

/// A cone with round ends, from its thick end on.
void Cone(Painter& paint, Vector2 from, Vector2 to, float thickness) {
  const auto draw = [&](Vector2 by, Color color) {
    const Painter::Knot knots[] = {{from + by, thickness, color},
                                   {to + by, thickness * .28f, color}};
    paint.Polyline(knots);
  };
  draw({0, thickness * .12f}, carrotRim);
  draw({}, carrot);
}

void Tuft(Painter& paint, Vector2 foot, Color color) {
  for (int i = -2; i <= 2; i++) {
    const float far = i * 15.f, high = 44.f - std::abs(i) * 7;
    paint.Curve(foot, foot + Vector2{far * .3f, -high * .7f}, foot + Vector2{far, -high}, 9, color);
    paint.Ellipse(foot + Vector2{far, -high}, {15, 19}, color, i * 18.f);
  }
}

void Soil(Painter& paint) {
  paint.Ellipse({0, 26}, {74, 26}, {0x8E6A58_rgb, 0x6F4E42_rgb, 0x513630_rgb, 3});
}

}  // namespace

void DrawWinter(Painter& paint, float width) {
  const float middle = width / 2;
  SkyGradient(paint, width, {0x86A9EA_rgb, 0xB4CDF7_rgb, 0xE3ECFC_rgb, 0xFFF1F0_rgb},
              {0, 90, 180, 250});
  for (int i = 0; i < 5; i++)
    paint.Ellipse({width * (.06f + .23f * i), 300}, {width * .36f, 190.f + i * 37 % 3 * 30},
                  {0xD4E1F8_rgb, 0xC2D3F2_rgb});
  for (int i = 0; i * 118 < width + 118; i++)
    Fir(paint, {i * 118.f + i * 41 % 30, 246}, .52f + i * 29 % 3 * .1f);
  paint.Ellipse({middle, 960}, {width * 2.2f, 1500}, {snow, 0xDCE7FA_rgb});
  for (int i = 0; i < 12; i++)
    paint.Ellipse({width * (i + .5f) / 12, 300.f + i * 173 % 400}, {150, 26},
                  (0xC5D5F3_rgb).Faded(.4f));
  // Wide screens have more room.
  for (float side : {-1.f, 1.f}) {
    Fir(paint, {middle + side * 606, 380}, 1.25f);
    Fir(paint, {middle + side * 735, 460}, 1.6f);
  }
  Fir(paint, {middle - 570, 640}, 1.15f);
  Fir(paint, {middle - 690, 690}, 1.4f);
}

// ---------------------------------------------------------------- carrots

void DrawCarrotLeaves(Painter& paint) {
  paint.Figure("carrot leaves", {110, 130}, [&] {
    Soil(paint);
    Tuft(paint, {0, 10}, leavesRim);
    Tuft(paint, {0, 7}, leaves);
    paint.Ellipse({0, 16}, {34, 22}, {carrot, carrotLow});
  });
}

void DrawCarrot(Painter& paint) {
  paint.Figure("carrot", {120, 160}, [&] {
    Soil(paint);
    Tuft(paint, {0, -28}, leavesRim);
    Tuft(paint, {0, -31}, leaves);
    Cone(paint, {0, -12}, {0, 26}, 54);
    for (float side : {-1.f, 1.f}) {
      paint.Arc({side * 11, -10}, 6, 4, 0, 160, ink);
      paint.Ellipse({side * 18, -3}, {10, 7}, coral.Faded(.8f));
    }
    paint.Ellipse({0, 0}, {16, 11}, ink);
  });
}

void DrawFrozenLeaves(Painter& paint) {
  constexpr Color pale = 0xA8A48E_rgb, rim = 0x7C7868_rgb;
  paint.Figure("frozen leaves", {120, 130}, [&] {
    Soil(paint);
    for (float side : {-1.f, 1.f})
      for (float far : {20.f, 36.f})
        for (const auto& [down, color] : {std::pair{3.f, rim}, {0.f, pale}})
          paint.Curve({0, 14 + down}, {side * far * .5f, -40 + down},
                      {side * far, 12 - far * .2f + down}, 9, color);
    paint.Ellipse({0, 18}, {32, 19}, {0xDDB48E_rgb, 0xC0946C_rgb});
    for (float side : {-1.f, 1.f}) paint.Ellipse({side * 30, 0}, {13, 8}, snow);
  });
}

namespace {

/// It will be spring one day.
const engine::Sprite ice{
    "ice", {100, 100}, [](Painter& paint) {
      paint.Ellipse({0, 30}, {92, 22}, ink.Faded(.2f));
      paint.RoundBox({0, -4}, {78, 66}, 14, {0xDDF6FF_rgb, 0x9ADDF5_rgb, 0x5FB3D9_rgb, 5});
      paint.Ellipse({4, 2}, {40, 23}, coral);
      paint.Ellipse({-21, 2}, {15, 24}, coral);
      paint.Ellipse({13, -1}, {9, 9}, white);
      paint.Ellipse({14, -1}, {4, 5}, ink);
      paint.Line({-28, -14}, {-14, -28}, 6, white.Faded(.8f));
    }};
const engine::Sprite boulder{
    "snowy stone", {100, 100}, [](Painter& paint) {
      paint.Ellipse({0, 28}, {92, 24}, ink.Faded(.2f));
      paint.Superellipse({0, 6}, {82, 60}, 2.5f, {0xA7AED0_rgb, 0x838BB5_rgb, 0x646B98_rgb, 5});
      paint.Ellipse({0, -18}, {74, 28}, snow);
      for (float x : {-24.f, 2.f, 24.f}) paint.Ellipse({x, -8}, {22, 20}, snow);
    }};
const engine::Sprite sapling{"sapling", {100, 100}, [](Painter& paint) {
                               paint.Ellipse({0, 30}, {76, 22}, ink.Faded(.2f));
                               Fir(paint, {0, 38}, .62f);
                             }};

}  // namespace

const std::vector<const engine::Sprite*> winterObstacles{&ice, &boulder, &sapling};

// ---------------------------------------------------------------- snowmen

void SnowmanPicture::Draw(Painter& paint) {
  constexpr Color twig = 0x8A5F48_rgb;
  GroundShadow(paint, {0, 2}, {230 - jump, 40});
  const auto body = paint.Place({0, -jump}, lean);
  for (float side : {-1.f, 1.f}) {
    const Vector2 hand{side * 118, mood == Glad ? -262.f : mood == Sad ? -104 : -196};
    paint.Curve({side * 62, -172}, {side * 98, -176}, hand, 10, twig);
    for (float turn : {-1.f, 1.f})
      paint.Line(hand, hand + Vector2{side * 8 + turn * 12, mood == Sad ? 18.f : -18}, 7, twig);
  }
  paint.Ellipse({0, -70}, {212, 164}, {snow, snowShade, snowRim, 6});
  paint.Ellipse({0, -168}, {160, 132}, {snow, snowShade, snowRim, 5});
  for (float y : {-70.f, -112.f, -154.f}) paint.Ellipse({0, y}, {17, 17}, coal);
  paint.RoundBox({30, -178}, {30, 76}, 12, {0x35B6C6_rgb, 0x1F93A8_rgb, 0x156E82_rgb, 3}, -10);
  paint.Ellipse({0, -254}, {136, 122}, {snow, snowShade, snowRim, 5});
  paint.RoundBox({0, -206}, {118, 30}, 15, {0x4ECCDA_rgb, 0x2BA5B8_rgb, 0x156E82_rgb, 4});

  for (float side : {-1.f, 1.f}) {
    const Vector2 eye{side * 28, -270};
    paint.SoftSpot({side * 44, -240}, {34, 24}, coral.Faded(.5f), .2f);
    if (mood == Glad)
      paint.Arc(eye + Vector2{0, 4}, 11, 7, 0, 160, coal);
    else
      paint.Ellipse(eye, {17, 20}, coal);
    if (mood == Sad) paint.Line({side * 42, -292}, {side * 18, -300}, 6, coal);
    if (mood != Glad) paint.Ellipse(eye + Vector2{-4, -5}, {6, 6}, white);
  }
  for (int i = -2; i <= 2; i++) {  // a mouth of coal
    const float bend = (4 - i * i) * (mood == Sad ? -2.6f : 2.6f);
    paint.Ellipse({i * 12.f, -232 + bend + (mood == Sad ? 8 : 0)}, {9, 9}, coal);
  }
  paint.Ellipse({0, -252}, {20, 17}, {0xB9CBEC_rgb, 0xD4E1F7_rgb});  // here something is missing
  if (nose > 0) {
    const auto grown = paint.Place({0, -252}, 0, nose);
    Cone(paint, {0, 0}, {-74, 10}, 30);
    for (float x : {-18.f, -38.f}) paint.Line({x, -8}, {x - 1, 0}, 3, carrotRim);
  }
  // A bucket
  const auto hat = paint.Place({0, -306 - jump * .5f}, mood == Sad ? 12 : -7);
  paint.RoundBox({0, -18}, {84, 62}, 14, {0xFF8B78_rgb, coral, 0xC2453F_rgb, 4});
  paint.RoundBox({0, 10}, {104, 17}, 8, {0xFF9E8C_rgb, 0xF2604F_rgb, 0xC2453F_rgb, 3});
  paint.RoundBox({-24, -20}, {8, 40}, 4, white.Faded(.4f));
}

void SnowFamilyPicture::Draw(Painter& paint) {
  constexpr int count = 7;
  constexpr Color hats[] = {0x9C86E6_rgb, sun, 0x3DBE7C_rgb, coral};
  for (int i = 0; i < count; i++) {
    const float time = float(engine::loop.time) * 2 + i * 1.7f,
                has = std::clamp(noses - i, 0.f, 1.f);
    const float up = has > 0 ? 10 * std::abs(std::sin(time * 3)) : 3 * std::sin(time);
    const auto place = paint.Place({(i - (count - 1) / 2.f) * 84, -up}, 0, i % 2 ? .84f : 1);
    paint.Ellipse({0, 22}, {74, 60}, {snow, snowShade, snowRim, 3});
    paint.Ellipse({0, -18}, {58, 54}, {snow, snowShade, snowRim, 3});
    paint.Superellipse({0, -38}, {54, 28}, 2.4f, hats[i % 4]);
    paint.RoundBox({0, -30}, {60, 11}, 5, white);
    paint.Ellipse({0, -54}, {15, 15}, white);
    for (float side : {-1.f, 1.f}) paint.Ellipse({side * 12, -16}, {8, 10}, coal);
    paint.Arc({0, isSad ? 8.f : -6}, 8, 4, isSad ? 0 : 180, 130, coal);
    if (has > 0) {
      const auto grown = paint.Place({0, -10}, 0, Eased(engine::Ease::OutBack, has));
      Cone(paint, {0, 0}, {-24, 4}, 13);
    }
  }
}

}  // namespace minigames::gardening

#include "minigames/bingo/living_room.h"

#include "engine/canvas.h"

namespace minigames::bingo {
using namespace app::look;
using namespace palette;
using engine::radian;

namespace {

constexpr float floorTop = 404;
constexpr Color paleGold = 0xFFE9A0_rgb, gold = 0xFFC02E_rgb, darkGold = 0xB9700F_rgb;

// ---------------------------------------------------------------- knitted things

constexpr Size stitch{20, 17};

/// What a stitch of the wall is knitted with: bands of hearts and zigzags, from the top.
Color Yarn(int column, int row) {
  constexpr Color ground = 0x3F8FA0_rgb, light = 0xF6E7C6_rgb, warm = 0xF08A6E_rgb;
  constexpr const char* hearts[] = {".........", "..ww.ww..", ".wwwwwww.", ".wwwwwww.",
                                    "..wwwww..", "...www...", "....w....", "........."};
  const int band = row % 15;
  if (band == 0 || band == 9) return light;
  if (band > 0 && band < 9) return hearts[band - 1][column % 9] == 'w' ? warm : ground;
  const int zigzag = std::abs(column % 8 - 4);
  return band >= 10 && band < 15 && std::abs(band - 10 - zigzag) < 1 ? light : ground;
}

void Stitch(Painter& paint, Vector2 at, Color yarn) {
  for (float side : {-1.f, 1.f})
    paint.Ellipse(at + Vector2{side * 4.6f, 0}, {9.5f, 21}, {Mix(yarn, white, .12f), yarn},
                  side * -24);
}

void KnittedWall(Painter& paint, float width) {
  paint.Gradient({width / 2, floorTop / 2}, {width, floorTop}, {0x2E7384_rgb, 0x245E70_rgb});
  const int half = int(width / 2 / stitch.width) + 1;
  for (int row = 0; row * stitch.height < floorTop; row++)
    for (int column = -half; column <= half; column++)
      Stitch(paint, {width / 2 + column * stitch.width, (row + .5f) * stitch.height},
             Yarn(column + 9 * 8 * 4 + 4, row));
}

void BallOfWool(Painter& paint, Vector2 at, float size, Color yarn) {
  auto place = paint.Place(at);
  GroundShadow(paint, {0, size / 2}, {size * 1.1f, size * .2f});
  paint.Ellipse({0, 0}, {size, size}, {Mix(yarn, white, .25f), yarn, Mix(yarn, ink, .3f), 4});
  for (float turn : {-50.f, 0.f, 50.f})
    for (float far : {.18f, .36f})
      paint.Arc({std::sin(turn * radian) * size * -.3f, std::cos(turn * radian) * size * .3f},
                size * (far + .14f), 3, turn, 70, Mix(yarn, ink, .22f));
}

void Rug(Painter& paint, Vector2 middle, Size size) {
  constexpr Color rings[] = {0xF08A6E_rgb, 0xF6E7C6_rgb, 0x7FB7A8_rgb, 0xF6E7C6_rgb, 0xF2B84B_rgb};
  for (int i = 0; i < 5; i++) {
    const float part = 1 - i * .18f;
    paint.Ellipse(middle, size * part, {rings[i], Mix(rings[i], ink, .08f)});
  }
}

void FloorLamp(Painter& paint, float x) {
  auto place = paint.Place({x, 0});
  paint.SoftSpot({0, 170}, {420, 420}, (0xFFE9A0_rgb).Faded(.5f));
  paint.Ellipse({0, 470}, {92, 24}, {0x8A5A36_rgb, 0x5E3A20_rgb});
  paint.Line({0, 170}, {0, 466}, 10, {0xA9713F_rgb, 0x7A4A28_rgb});
  paint.Svg(R"(<svg viewBox='0 0 160 110'><path fill='#f2b84b' d='M46 4 H114 L156 98 Q142 108 132 98
      Q118 108 106 98 Q92 108 80 98 Q68 108 54 98 Q42 108 28 98 Q18 108 4 98 Z'/>
      <path fill='#ffe29a' d='M46 4 H114 L128 36 H32 Z'/></svg>)",
            {0, 130}, {160, 110});
}

/// Of her family, one behind the other.
void Portrait(Painter& paint, Vector2 at, float size, int heads) {
  auto place = paint.Place(at, heads > 1 ? 3 : -4, size);
  paint.RoundBox({2, 8}, {136, 116}, 18, ink.Faded(.25f));
  paint.RoundBox({0, 0}, {132, 112}, 16, {0xC98A55_rgb, 0x9A5C34_rgb});
  paint.RoundBox({0, 0}, {104, 84}, 8, {0xFFF3D6_rgb, 0xF3DDB0_rgb});
  for (int i = 0; i < heads; i++) {
    auto head = paint.Place({(i - (heads - 1) / 2.f) * 40, heads > 1 ? 14.f : 8});
    paint.Ellipse({0, 18}, {52, 26}, {0xB98050_rgb, 0x8A5A36_rgb});
    paint.Ellipse({0, -6}, {38, 40}, {0xC9E88E_rgb, 0x86C560_rgb});
    for (float side : {-1.f, 1.f}) paint.Ellipse({side * 8, -10}, {6, 8}, ink);
    paint.Arc({0, -6}, 8, 3, 180, 110, ink);
  }
}

// ---------------------------------------------------------------- the palace

void Curtain(Painter& paint, float edge, float side) {
  for (int i = 0; i < 5; i++) {
    const float x = edge + side * (i * 34 + 8.f), length = 560 - i * i * 22.f;
    paint.Line({x, -20}, {x - side * i * 4, length}, 46, {0xE23B5A_rgb, 0x9C1538_rgb});
    paint.Line({x + 8, -10}, {x + 8 - side * i * 4, length - 10}, 8, (0xFF8A9C_rgb).Faded(.35f));
    paint.Ellipse({x - side * i * 4, length + 18}, {34, 18}, {paleGold, gold});
  }
}

void Column(Painter& paint, float x) {
  paint.RoundBox({x, 226}, {62, 380}, 8, {0xFFF8E6_rgb, 0xF1D9A8_rgb});
  for (float flute : {-16.f, 0.f, 16.f})
    paint.RoundBox({x + flute, 226}, {6, 350}, 3, (0xD9A85A_rgb).Faded(.55f));
  for (float y : {44.f, 398.f}) paint.RoundBox({x, y}, {92, 30}, 10, {paleGold, gold, darkGold, 4});
}

void Chandelier(Painter& paint, float x) {
  auto place = paint.Place({x, 0});
  paint.SoftSpot({0, 90}, {760, 420}, (0xFFF3B8_rgb).Faded(.75f));
  paint.Line({0, 0}, {0, 60}, 8, gold);
  for (const float arm : {-2.f, -1.f, 1.f, 2.f}) {
    paint.Curve({0, 66}, {arm * 40, 130}, {arm * 74, 84}, 9, gold);
    paint.RoundBox({arm * 74, 66}, {16, 34}, 5, {white, 0xFFE9C0_rgb});
    paint.Ellipse({arm * 74, 38}, {18, 28}, {white, sun});
  }
  paint.Ellipse({0, 76}, {44, 44}, {paleGold, gold, darkGold, 4});
}

// ---------------------------------------------------------------- in its middle

/// From the middle of the lower edge upwards.
void Plinth(Painter& paint) {
  paint.RoundBox({0, -16}, {300, 32}, 10, {white, 0xE8DDF5_rgb, 0xB9A5D6_rgb, 5});
  paint.RoundBox({0, -76}, {236, 96}, 8, {0xFFFDFA_rgb, 0xDDD0EE_rgb});
  paint.RoundBox({0, -128}, {276, 28}, 10, {white, 0xE8DDF5_rgb, 0xB9A5D6_rgb, 4});
  paint.Emoji("⭐", {0, -74}, 62);
}

/// Bent, so that everybody sees the muscle.
void GoldenArm(Painter& paint, float side) {
  const auto arm = [&](float lower, Color upper, Color hand) {
    const auto at = [=](float x, float y) { return Vector2{side * x, y + lower}; };
    const Painter::Knot knots[] = {{at(52, -258), 40, upper},  {at(88, -262), 58, upper},
                                   {at(122, -254), 42, upper}, {at(134, -272), 38, upper},
                                   {at(130, -306), 36, hand},  {at(112, -338), 28, hand}};
    paint.Polyline(knots);
    paint.Ellipse(at(106, -350), {50, 48}, hand);
  };
  arm(5, darkGold, darkGold);
  arm(0, gold, paleGold);
  paint.Arc({side * 90, -266}, 18, 5, side * 8, 90, (0xFFF6CC_rgb).Faded(.9f));
}

}  // namespace

void DrawLivingRoom(Painter& paint, float width) {
  const float middle = width / 2;
  KnittedWall(paint, width);
  paint.Gradient({middle, 60}, {width, 120}, {ink.Faded(.28f), ink.Faded(0)});
  paint.Gradient({middle, 562}, {width, 316}, {0xD69A66_rgb, 0xA96B40_rgb});
  for (float x = -1400; x <= 1400; x += 140)  // boards run to a point behind the wall
    paint.Line({middle + x * .55f, floorTop}, {middle + x, 724}, 4, (0x7A4526_rgb).Faded(.45f));
  paint.RoundBox({middle, floorTop}, {width + 40, 26}, 4, {0xF6E7C6_rgb, 0xD9C296_rgb});
  paint.Gradient({middle, floorTop + 30}, {width, 36}, {ink.Faded(.25f), ink.Faded(0)});
  Rug(paint, {middle, 590}, {760, 190});
  Portrait(paint, {middle - 250, 140}, 1, 1);
  Portrait(paint, {middle + 130, 128}, .9f, 2);
  FloorLamp(paint, middle - 410);
  if (width > 1400) {
    BallOfWool(paint, {middle - 560, 560}, 96, coral);
    BallOfWool(paint, {middle - 490, 600}, 70, sun);
  }
}

void DrawPalace(Painter& paint, Size size) {
  const float middle = size.width / 2;
  paint.Gradient({middle, 206}, {size.width, 412}, {0x7A2A8C_rgb, 0xC0528E_rgb});
  for (float x : {-520.f, -310.f, 310.f, 520.f}) Column(paint, middle + x);
  paint.Gradient({middle, 562}, {size.width, 316}, {0xFFF4E0_rgb, 0xEBCFC0_rgb});
  for (float x = -1800; x <= 1800; x += 150)  // tiles
    paint.Line({middle + x * .5f, floorTop}, {middle + x, 730}, 5, (0xD9A0B0_rgb).Faded(.6f));
  for (float y : {432.f, 474.f, 532.f, 610.f})
    paint.Line({0, y}, {size.width, y}, 4, (0xD9A0B0_rgb).Faded(.6f));
  paint.Svg(R"(<svg viewBox='0 0 760 320'><path fill='#ffc02e' d='M250 0 H510 L740 320 H20 Z'/>
      <path fill='#c9264c' d='M264 0 H496 L706 320 H54 Z'/></svg>)",
            {middle, floorTop + 160}, {760, 320});
  paint.RoundBox({middle, floorTop}, {size.width + 40, 20}, 4, {paleGold, gold});
  Chandelier(paint, middle);
  Curtain(paint, 0, 1);
  Curtain(paint, size.width, -1);
}

void DrawCactus(Painter& paint) {
  auto place = paint.Place({0, -8}, 0, .95f);
  GroundShadow(paint, {0, 0}, {210, 30});
  for (float side : {-1.f, 1.f}) paint.Line({side * 50, -100}, {side * 66, -6}, 16, 0x8A5A36_rgb);
  paint.Ellipse({0, -104}, {170, 40}, {0xC98A55_rgb, 0x9A5C34_rgb, 0x663A22_rgb, 6});
  paint.Ellipse({0, -108}, {140, 28}, {white, 0xE6DDF5_rgb});
  const Fill green{0x8FD9A0_rgb, 0x3F9E6C_rgb, 0x2A7350_rgb, 4};
  paint.Line({-40, -232}, {-70, -238}, 28, green);
  paint.Line({-72, -238}, {-72, -268}, 28, green);
  paint.Superellipse({0, -230}, {84, 150}, 2.6f, green);
  paint.RoundBox({0, -142}, {100, 66}, 16, {0xFFA98E_rgb, 0xE0694F_rgb, 0xA8402F_rgb, 5});
  for (float side : {-1.f, 1.f}) paint.Ellipse({side * 16, -238}, {10, 14}, ink);
  paint.Arc({0, -208}, 9, 4, 0, 120, ink);
  paint.Superellipse({0, -296}, {86, 46}, 3, {0xC5B0F6_rgb, 0x9A7BE0_rgb, 0x6B4DB0_rgb, 4});
  paint.Ellipse({0, -322}, {34, 32}, {white, 0xDCD2F2_rgb});
}

void DrawStatue(Painter& paint, Size size) {
  auto foot = paint.Place({size.width / 2, size.height - 8}, 0, .86f);
  const Fill metal{paleGold, gold, darkGold, 5};
  Plinth(paint);
  for (float side : {-1.f, 1.f}) {
    paint.Line({side * 34, -190}, {side * 40, -156}, 40, metal);
    paint.Ellipse({side * 48, -150}, {64, 30}, metal);
    GoldenArm(paint, side);
    paint.Line({side * 10, -414}, {side * 62, -462}, 8, darkGold);  // her knitting needles
    paint.Ellipse({side * 64, -464}, {20, 20}, metal);
  }
  paint.Superellipse({0, -228}, {170, 134}, 3, metal);  // her shell
  paint.Superellipse({0, -230}, {116, 88}, 5, {darkGold, 0xE89A1A_rgb});
  paint.Emoji("🏆", {0, -230}, 66);
  paint.Ellipse({0, -410}, {56, 46}, metal);
  paint.Superellipse({0, -346}, {122, 100}, 2.6f, metal);
  for (float x : {-46.f, -23.f, 0.f, 23.f, 46.f})
    paint.Ellipse({x, -392 + std::abs(x) * .34f}, {33, 28}, {white, paleGold, darkGold, 2});
  for (float side : {-1.f, 1.f}) {
    paint.Arc({side * 26, -348}, 21, 6, 0, 360, darkGold);
    paint.Arc({side * 26, -342}, 9, 5, 0, 150, darkGold);
  }
  paint.Arc({0, -324}, 13, 6, 180, 140, darkGold);
}

void DrawGleam(Painter& paint, float height) {
  for (const auto& [width, alpha] : {std::pair{120.f, .35f}, {54.f, .6f}, {16.f, 1.f}})
    paint.SoftBox({0, 0}, {width / 2, height}, 8, width / 2, (0xFFF6CC_rgb).Faded(alpha));
}

void DrawSparkles(Painter& paint, float seconds) {
  const float width = engine::Canvas::GetSize().width;
  for (int i = 0; i < 26; i++) {
    const float begins = i * .07f, part = (seconds - begins) / .8f;
    if (part < 0 || part > 1) continue;
    const Vector2 at{width * (i * 37 % 26 / 25.f - .5f), i * 53 % 17 / 16.f * 640 - 330};
    auto star = paint.Place(at, 40 * part, 1.3f * Hop(part));
    paint.Line({0, -22}, {0, 22}, 6, white);
    paint.Line({-22, 0}, {22, 0}, 6, white);
    paint.SoftSpot({0, 0}, {70, 70}, (0xFFF0A0_rgb).Faded(.8f));
  }
}

}  // namespace minigames::bingo

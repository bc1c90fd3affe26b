#include "minigames/gardening/summer_garden.h"

namespace minigames::gardening {
using namespace app::look;
using namespace palette;

namespace {

constexpr Color stem = 0x5FB04A_rgb, stemRim = 0x3F8A3C_rgb;
constexpr Color petal = 0xFFCB2E_rgb, petalRim = 0xF09A1A_rgb;
constexpr Color seeds = 0x8A5230_rgb, seedsRim = 0x633620_rgb;
constexpr Color water = 0x4CC3F0_rgb, deepWater = 0x2596D6_rgb;

void HotSun(Painter& paint, Vector2 at) {
  const auto place = paint.Place(at);
  paint.SoftSpot({0, 0}, {420, 420}, white.Faded(.85f), .2f);
  for (int i = 0; i < 12; i++) {
    const auto ray = paint.Place({0, 0}, i * 30.f + 8);
    paint.RoundBox({0, -90}, {15, i % 2 ? 34.f : 46}, 7, 0xFFB63A_rgb);
  }
  paint.Ellipse({0, 0}, {136, 136}, {0xFFDE62_rgb, 0xFFB932_rgb, 0xEE9322_rgb, 4});
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 44, 18}, {24, 15}, coral.Faded(.55f));
    paint.Arc({side * 25, 0}, 11, 6, 180, 150, 0x8A4A12_rgb);
  }
  paint.Ellipse({0, 26}, {30, 22}, 0x8A4A12_rgb);
  paint.Ellipse({4, 36}, {17, 22}, coral);  // even he is thirsty
}

void PicketFence(Painter& paint, float width, float foot) {
  for (float y : {-52.f, -24.f})
    paint.RoundBox({width / 2, foot + y}, {width + 20, 11}, 4,
                   {white, 0xEADFCB_rgb, 0xCDB999_rgb, 3});
  for (int i = 0; i * 38 < width + 38; i++) {
    const auto place = paint.Place({i * 38.f + std::fmod(width / 2, 38.f), foot});
    paint.RoundBox({0, -36}, {21, 74}, 9, {white, 0xEFE5D3_rgb, 0xCDB999_rgb, 3});
  }
}

void HayBale(Painter& paint, Vector2 foot) {
  const auto place = paint.Place(foot);
  GroundShadow(paint, {0, 0}, {190, 34});
  paint.RoundBox({24, -64}, {150, 128}, 62, {0xF0C65E_rgb, 0xD9A441_rgb, 0xAD7B2C_rgb, 5});
  paint.Ellipse({-16, -64}, {122, 126}, {0xFFE396_rgb, 0xF5CB66_rgb, 0xC9953C_rgb, 3});
  for (float radius : {46.f, 30.f, 14.f}) paint.Arc({-16, -64}, radius, 5, 40, 290, 0xDFAE4C_rgb);
}

void Wheelbarrow(Painter& paint, Vector2 foot) {
  const auto place = paint.Place(foot);
  GroundShadow(paint, {0, 2}, {180, 28});
  for (float x : {-34.f, 0.f, 34.f})
    paint.Ellipse({x, x == 0 ? -88.f : -76}, {58, 52},
                  {0x6FCB6A_rgb, 0x3E9E50_rgb, 0x2C7A40_rgb, 3});
  paint.Line({30, -34}, {112, -62}, 9, 0xA9743E_rgb);
  paint.Line({36, -30}, {44, -2}, 9, 0xA9743E_rgb);
  paint.RoundBox({0, -48}, {136, 46}, 16, {0x5FB9E8_rgb, 0x3D92CB_rgb, 0x2A6C9E_rgb, 4});
  paint.Ellipse({-48, -20}, {44, 44}, 0x454D80_rgb);
  paint.Ellipse({-48, -20}, {20, 20}, 0xD8DDF4_rgb);
}

void Leaves(Painter& paint, float low, Color color) {
  for (float side : {-1.f, 1.f})
    paint.Ellipse({side * 19, 14 + low}, {36, 17}, color, side * (-24 + low * 3));
}

constexpr Vector2 head{0, -18};

void Stalk(Painter& paint) {
  paint.Ellipse({0, 33}, {56, 18}, ink.Faded(.2f));
  paint.Line({0, 32}, {0, -10}, 10, stem);
  Leaves(paint, 0, stem);
}

}  // namespace

void DrawSummer(Painter& paint, float width) {
  const float middle = width / 2;
  SkyGradient(paint, width, {0xFFCF7D_rgb, 0xFFE1A0_rgb, 0xFFF0C9_rgb, 0xFFF9E6_rgb},
              {0, 110, 210, 290});
  HotSun(paint, {middle - 306, 196});
  for (int i = 0; i * 150 < width + 150; i++)
    paint.Ellipse({i * 150.f, 312}, {260, 84.f + i * 37 % 3 * 22},
                  {i % 2 ? 0xF5D488_rgb : 0xEFC977_rgb, 0xE8BC66_rgb});
  for (int i = 0; i * 74 < width + 74; i++)
    paint.Ellipse({i * 74.f + 20, 292}, {104, 74.f + i * 29 % 4 * 9}, {0xA9CC72_rgb, 0x86B45C_rgb});
  paint.Gradient({middle, 510}, {width, 440}, {0xD3DE7E_rgb, 0x9CC05A_rgb});
  PicketFence(paint, width, 306);
  for (int i = 0; i * 92 < width + 92; i++) {
    const auto place = paint.Place({i * 92.f + i * 31 % 40, 352.f + i * 97 % 340});
    for (float side : {-1.f, 0.f, 1.f})
      paint.Curve({side * 5, 0}, {side * 7, -8}, {side * 14, side == 0 ? -19.f : -13.f}, 4,
                  0x86AE4C_rgb);
  }
  // Wide screens have more room.
  HayBale(paint, {middle - 574, 420});
  Wheelbarrow(paint, {middle - 592, 640});
  HayBale(paint, {middle + 590, 392});
  HayBale(paint, {middle + 752, 440});
  Wheelbarrow(paint, {middle - 750, 520});
}

// ---------------------------------------------------------------- sunflowers

void DrawBud(Painter& paint) {
  paint.Figure("sunflower bud", {110, 150}, [&] {
    Stalk(paint);
    const auto place = paint.Place(head);
    for (int i = -2; i <= 2; i++)  // what will be petals peeps out
      paint.Ellipse({i * 8.f, -23 + std::abs(i) * 3.f}, {11, 20}, petal, i * 16.f);
    paint.Ellipse({0, 0}, {50, 48}, {0x9BDB6F_rgb, stem, stemRim, 4});
    for (float side : {-1.f, 1.f}) {
      paint.Ellipse({side * 16, 8}, {11, 7}, coral.Faded(.6f));
      paint.Ellipse({side * 10, -2}, {8, 10}, ink);
    }
    paint.Ellipse({0, 10}, {13, 10}, ink);
    paint.Ellipse({1, 15}, {8, 11}, coral);
  });
}

void DrawBlossom(Painter& paint) {
  paint.Figure("sunflower", {130, 150}, [&] {
    const auto place = paint.Place(head);
    for (const auto& [turn, color] : {std::pair{15.f, petalRim}, {0.f, petal}})
      for (int i = 0; i < 12; i++) {
        const auto leaf = paint.Place({0, 0}, i * 30.f + turn);
        paint.Ellipse({0, -33}, {19, 30}, color);
      }
    paint.Ellipse({0, 0}, {56, 56}, {0xA5673C_rgb, seeds, seedsRim, 3});
    // It was made for this sun.
    for (float side : {-1.f, 1.f}) paint.RoundBox({side * 13, -5}, {23, 16}, 7, ink);
    paint.RoundBox({0, -9}, {44, 5}, 2, ink);
    for (float side : {-1.f, 1.f})
      paint.Line({side * 13 - 5, -4}, {side * 13, -9}, 3, white.Faded(.8f));
    paint.Arc({0, 6}, 11, 5, 180, 150, white);
  });
}

void DrawWiltedBud(Painter& paint) {
  constexpr Color straw = 0xC9A05A_rgb, strawRim = 0x96703A_rgb;
  paint.Figure("wilted sunflower", {130, 150}, [&] {
    paint.Ellipse({0, 33}, {56, 18}, ink.Faded(.2f));
    paint.Curve({-8, 32}, {-14, -50}, {24, -20}, 9, straw);
    Leaves(paint, 6, straw);
    const auto head = paint.Place({28, -4}, 24);
    paint.Ellipse({0, 0}, {48, 46}, {0xE3C184_rgb, straw, strawRim, 4});
    for (float side : {-1.f, 1.f}) paint.Arc({side * 10, -8}, 6, 4, 180, 160, 0x5E4320_rgb);
    paint.Ellipse({0, 6}, {12, 9}, 0x5E4320_rgb);
    paint.Ellipse({1, 13}, {9, 15}, coral);
  });
}

void DrawDivingBud(Painter& paint) {
  paint.Figure("diving sunflower", {130, 150}, [&] {
    paint.Ellipse({0, 30}, {98, 34}, {0x8FDDF7_rgb, water, deepWater, 3});
    paint.Ellipse({0, 28}, {60, 14}, white.Faded(.4f));
    paint.Line({0, 28}, {0, -10}, 10, stem);
    Leaves(paint, -4, stem);
    const auto place = paint.Place(head);
    paint.Arc({24, -6}, 13, 7, 130, 150, coral);  // a snorkel
    paint.RoundBox({36, -22}, {8, 36}, 4, coral);
    paint.Ellipse({0, 0}, {54, 52}, {0x9BDB6F_rgb, stem, stemRim, 4});
    paint.RoundBox({0, -6}, {46, 26}, 11, ink);
    paint.RoundBox({0, -6}, {38, 18}, 8, {0xD6F4FF_rgb, 0x9FE2FA_rgb});
    for (float side : {-1.f, 1.f}) {
      paint.Ellipse({side * 9, -5}, {7, 9}, ink);
      paint.Ellipse({side * 14, 15}, {15, 13}, 0xB4E890_rgb);
    }
    paint.Ellipse({0, 16}, {9, 8}, ink);
  });
}

namespace {

const engine::Sprite stone{
    "stone", {100, 100}, [](Painter& paint) {
      paint.Ellipse({0, 26}, {88, 24}, ink.Faded(.2f));
      paint.Superellipse({0, 4}, {80, 58}, 2.5f, {0xD6D3DC_rgb, 0xA9A6B8_rgb, 0x7F7C92_rgb, 5});
      paint.Ellipse({-16, -10}, {26, 13}, white.Faded(.5f), -14);
    }};
const engine::Sprite stump{
    "stump", {100, 100}, [](Painter& paint) {
      paint.Ellipse({0, 28}, {88, 24}, ink.Faded(.2f));
      paint.RoundBox({0, 10}, {68, 46}, 16, {0xC08A5A_rgb, 0x99653C_rgb, 0x74472A_rgb, 4});
      paint.Ellipse({0, -12}, {70, 32}, {0xF3D6A4_rgb, 0xE2BB80_rgb, 0x99653C_rgb, 3});
      paint.Ellipse({0, -12}, {42, 18}, 0xCB9C62_rgb);
      paint.Ellipse({0, -12}, {32, 13}, 0xECCB94_rgb);
    }};
/// Somebody was curious.
const engine::Sprite molehill{
    "molehill", {100, 100}, [](Painter& paint) {
      paint.Ellipse({0, 26}, {92, 26}, ink.Faded(.2f));
      paint.Superellipse({0, -8}, {42, 50}, 2.3f, {0xA98AA8_rgb, 0x7E617F_rgb});
      for (float side : {-1.f, 1.f}) paint.Ellipse({side * 9, -16}, {7, 8}, ink);
      paint.Ellipse({0, -7}, {14, 10}, 0xFF9DB0_rgb);
      paint.Superellipse({0, 18}, {86, 34}, 2.2f, {0xB27B4E_rgb, 0x8C5A36_rgb, 0x6A4126_rgb, 4});
    }};

}  // namespace

const std::vector<const engine::Sprite*> summerObstacles{&stone, &stump, &molehill};

// ---------------------------------------------------------------- water

void DrawTank(Painter& paint, float height) {
  GroundShadow(paint, {0, 8}, {180, 34});
  paint.RoundBox({0, -height / 2 - 2}, {134, height + 34}, 24,
                 {0xF4FCFF_rgb, 0xD3EEF8_rgb, 0x7FB4CC_rgb, 5});
}

void DrawDrop(Painter& paint) {
  constexpr char drop[] = R"(<svg viewBox='0 0 60 76'>
    <path d='M30 4 C38 24 54 34 54 50 A24 23 0 0 1 6 50 C6 34 22 24 30 4 Z' fill='#2fa8e6'
      stroke='#fff' stroke-width='4'/></svg>)";
  paint.Figure("garden drop", {52, 66}, [&] {
    paint.Svg(drop, {0, 0}, {52, 66});
    paint.Ellipse({-9, 11}, {9, 13}, white.Faded(.7f), 20);
  });
}

// ---------------------------------------------------------------- the mole

namespace {

constexpr Color fur = 0x8B6D92_rgb, furLow = 0x6B5076_rgb, furRim = 0x4B3556_rgb;
constexpr Color skin = 0xFFB3C0_rgb, skinRim = 0xE07F95_rgb;
constexpr Vector2 pivot{-122, -114};
constexpr float lever = 112;

void Pump(Painter& paint) {
  constexpr Color red = 0xF0604F_rgb, redLow = 0xCF4038_rgb, redRim = 0x9C2A2C_rgb;
  GroundShadow(paint, {pivot.x, 4}, {100, 24});
  paint.Curve({pivot.x, -100}, {-194, -118}, {-198, -76}, 26, redRim);
  paint.Curve({pivot.x, -103}, {-192, -120}, {-198, -80}, 21, red);
  paint.RoundBox({pivot.x, -8}, {74, 20}, 8, {red, redLow, redRim, 4});
  paint.RoundBox({pivot.x, -58}, {44, 104}, 10, {red, redLow, redRim, 4});
  paint.RoundBox({pivot.x - 11, -62}, {7, 70}, 3, white.Faded(.35f));
  paint.RoundBox({pivot.x, -110}, {58, 18}, 8, {0xFF8B78_rgb, red, redRim, 3});
}

void Lever(Painter& paint, float degrees) {
  const auto arm = paint.Place(pivot, degrees);
  paint.RoundBox({lever / 2, 0}, {lever + 34, 15}, 7,
                 {0x8A94C8_rgb, 0x646EA6_rgb, 0x454D80_rgb, 3});
  paint.Ellipse({0, 0}, {19, 19}, sun);
}

void StrawHat(Painter& paint) {
  paint.Ellipse({0, 0}, {164, 36}, {0xFFE08A_rgb, 0xF3C65C_rgb, 0xC9963A_rgb, 4});
  paint.Superellipse({0, -16}, {92, 48}, 2.8f, {0xFFE89F_rgb, 0xF7CE68_rgb});
  paint.RoundBox({0, -3}, {92, 12}, 5, coral);
}

void Ring(Painter& paint) {
  paint.Ellipse({0, -34}, {206, 66}, {0xFFE15C_rgb, 0xFFC82E_rgb, 0xD9962A_rgb, 5});
  for (int i = -2; i <= 2; i++)
    paint.Ellipse({i * 40.f, -26 + std::abs(i) * -5.f}, {17, 24}, white.Faded(.9f), i * -12.f);
  const auto duck = paint.Place({-102, -62});
  paint.Ellipse({0, 0}, {48, 46}, {0xFFE98A_rgb, 0xFFD23E_rgb, 0xD9962A_rgb, 3});
  paint.Ellipse({-24, 6}, {26, 13}, 0xFF8A3C_rgb);
  paint.Ellipse({-6, -6}, {7, 9}, ink);
}

}  // namespace

void MolePicture::Draw(Painter& paint) {
  const bool isPumping = mood == Calm;
  const float degrees = engine::Mix(9, 36, pull), low = isPumping ? pull * 22 : 0;
  Pump(paint);
  if (mood == Flooded) {
    paint.Ellipse({0, 2}, {236, 46}, {0x8FDDF7_rgb, water, deepWater, 3});
    paint.Ellipse({-10, -3}, {150, 18}, white.Faded(.35f));
  } else {
    GroundShadow(paint, {0, 4}, {166 - jump * .5f, 28});
  }
  if (!isPumping) Lever(paint, degrees);
  const auto body = paint.Place({0, -jump});
  for (float side : {-1.f, 1.f})
    paint.Ellipse({side * 34, -4}, {54, 24}, {skin, skinRim, 0xB85C74_rgb, 2});
  paint.Superellipse({0, -92 + low / 2}, {146, 186 - low}, 2.5f, {fur, furLow, furRim, 5});
  paint.Ellipse({0, -44 + low * .3f}, {88, 76}, 0xA98BB0_rgb);
  if (mood == Flooded) Ring(paint);
  DrawHead(paint, low - 142);

  const auto paw = [&](Vector2 at, float turn) {
    const auto place = paint.Place(at, turn);
    for (float claw : {-1.f, 0.f, 1.f}) paint.Ellipse({claw * 12, -17}, {12, 18}, white, claw * 14);
    paint.Ellipse({0, 0}, {46, 37}, {skin, skinRim, 0xB85C74_rgb, 2});
  };
  if (isPumping) {
    Lever(paint, degrees);
    const float turn = degrees * engine::radian;
    for (float along : {lever - 24, lever + 18})
      paw(pivot + Vector2{std::cos(turn), std::sin(turn)} * along, degrees);
  } else {
    for (float side : {-1.f, 1.f})
      paw({side * 86, mood == Glad ? -150.f : -62}, side * (mood == Glad ? 20 : 120));
  }
}

void MolePicture::DrawHead(Painter& paint, float height) const {
  const auto head = paint.Place({0, height});
  for (float side : {-1.f, 1.f}) {
    const Vector2 eye{side * 27, -6};
    paint.Ellipse(eye, {50, 50}, 0xFFE9A8_rgb);  // glasses as thick as bottles
    paint.Ellipse(eye, {40, 40}, white);
    if (mood == Glad)
      paint.Arc(eye + Vector2{0, 6}, 11, 7, 0, 160, ink);
    else
      paint.Ellipse(eye + Vector2{mood == Calm ? -4.f : 0, mood == Sad ? 5.f : 2}, {15, 17}, ink);
    if (mood == Sad || mood == Flooded) paint.Line({side * 42, -36}, {side * 16, -43}, 7, furRim);
    paint.SoftSpot({side * 52, 26}, {36, 26}, coral.Faded(.6f), .2f);
  }
  paint.Ellipse({0, 16}, {42, 32}, {0xFFC3CE_rgb, 0xFF8FA6_rgb, 0xD8607E_rgb, 3});
  paint.Ellipse({-8, 9}, {12, 8}, white.Faded(.8f));
  if (mood == Glad) {
    paint.Ellipse({0, 47}, {46, 30}, ink);
    paint.Ellipse({0, 55}, {28, 13}, coral);
  } else {
    paint.Arc({0, mood == Calm ? 34.f : 54}, 13, 6, mood == Calm ? 180 : 0, 130, ink);
  }
  if (mood == Calm || mood == Glad)
    paint.RoundBox({0, mood == Calm ? 49.f : 38}, {19, 12}, 3, white);
  const auto hat = paint.Place({0, -42 - jump * .4f}, mood == Sad ? 9 : -4);
  StrawHat(paint);
}

}  // namespace minigames::gardening

#include "minigames/poker/cabin.h"

#include "app/look/calculation.h"
#include "app/look/critters.h"

namespace minigames::poker {
using namespace app::look;
using namespace palette;

namespace {

constexpr Color gold = 0xF5B83D_rgb, darkGold = 0xB9761F_rgb;
constexpr Color paleShell = 0x9CCBFF_rgb;
constexpr float tableTop = 286;

Size TableSize(float width) { return {std::max(3400.f, width * 2.3f), 1240}; }

void Porthole(Painter& paint, Vector2 middle) {
  auto place = paint.Place(middle);
  paint.SoftBox({0, 8}, {150, 150}, 75, 16, ink.Faded(.35f));
  paint.Ellipse({0, 0}, {152, 152}, {0xFFD98A_rgb, 0xD08F35_rgb, 0x8A5620_rgb, 5});
  for (int i = 0; i < 8; i++) {
    auto turned = paint.Place({0, 0}, i * 45 + 22);
    paint.Ellipse({0, -66}, {9, 9}, 0xFFF0C4_rgb);
  }
  auto inside = paint.Inside([&] { paint.Ellipse({0, 0}, {114, 114}, white); });
  paint.Gradient({0, 0}, {116, 116}, {0x3E4A9C_rgb, 0xA99BDD_rgb});
  paint.Ellipse({18, -20}, {34, 34}, 0xFFF3CF_rgb);
  for (auto star : {Vector2{-30, -28}, {-12, -42}, {-40, -4}, {38, 4}})
    paint.Ellipse(star, {4, 4}, white.Faded(.8f));
  for (int i = -2; i <= 2; i++)
    paint.Ellipse({i * 30.f, 52}, {40, 48}, {0x6FC3E0_rgb, 0x3A86BE_rgb});
}

void Lantern(Painter& paint, Vector2 middle) {
  auto place = paint.Place(middle);
  paint.SoftSpot({0, 0}, {520, 460}, (0xFFC56B_rgb).Faded(.45f));
  paint.Line({0, -200}, {0, -40}, 5, 0x5B2638_rgb);
  paint.RoundBox({0, 4}, {46, 60}, 16, {0xFFF6C9_rgb, 0xFFC54F_rgb});
  paint.Ellipse({0, 10}, {20, 32}, white);
  for (float y : {-32.f, 38.f}) paint.RoundBox({0, y}, {58, 14}, 7, {gold, darkGold});
  for (float x : {-22.f, 22.f}) paint.Line({x, -28}, {x, 34}, 4, darkGold);
}

void Table(Painter& paint, float width) {
  const auto [wide, high] = TableSize(width);
  const Vector2 middle{width / 2, tableTop + high / 2};
  paint.Ellipse(middle, {wide, high}, {0xF2BE86_rgb, 0xD08F55_rgb});
  paint.Ellipse(middle + Vector2{0, 5}, {wide - 10, high - 8}, {0xD99C62_rgb, 0xB4733E_rgb});
  paint.Ellipse(middle + Vector2{0, 18}, {wide - 70, high - 34}, 0x1F7F5C_rgb);
  paint.Ellipse(middle + Vector2{0, 24}, {wide - 74, high - 40}, {0x46BC8A_rgb, 0x2A9569_rgb});
  paint.SoftSpot({width / 2, 500}, {width * .9f, 400}, (0xFFF3B0_rgb).Faded(.22f));
}

}  // namespace

// ---------------------------------------------------------------- the place

float TableEdge(float width, float fromMiddle) {
  const auto [wide, high] = TableSize(width);
  const float part = std::min(1.f, std::abs(fromMiddle) * 2 / wide);
  return tableTop + high / 2 * (1 - std::sqrt(1 - part * part));
}

void DrawCabin(Painter& paint, float width) {
  const float middle = width / 2;
  paint.Gradient({middle, 260}, {width, 520}, {0x7C3350_rgb, 0xB9566A_rgb});
  for (int i = -int(middle / 92) - 1; i <= middle / 92 + 1; i++) {
    paint.RoundBox({middle + i * 92, 250}, {5, 540}, 0, (0x5B2638_rgb).Faded(.55f));
    paint.RoundBox({middle + i * 92 + 4, 250}, {3, 540}, 0, (0xF0A08E_rgb).Faded(.2f));
  }
  paint.Gradient({middle, 620}, {width, 300}, {0x5B2638_rgb, 0x42192A_rgb});
  for (float side : {-1.f, 1.f}) {
    Porthole(paint, {middle + side * std::max(300.f, width * .37f), 150});
    Lantern(paint, {middle + side * width * .215f, 84});
  }
  Table(paint, width);
}

void DrawTableEdge(Painter& paint, float width) { Table(paint, width); }

// ---------------------------------------------------------------- cards and biscuits

void DrawCardFace(Painter& paint, Fill border) {
  paint.SoftBox({0, 7}, cardSize, 14, 10, ink.Faded(.35f));
  paint.RoundBox({0, 0}, cardSize, 14, border);
  paint.RoundBox({0, 0}, {cardSize.width - 10, cardSize.height - 10}, 10, {white, cream});
}

void DrawCardBack(Painter& paint) {
  DrawCardFace(paint, {paleShell, shell, shellRim, 4});
  paint.RoundBox({0, 0}, {cardSize.width - 18, cardSize.height - 18}, 8, {shell, shellRim});
  auto smaller = paint.Place({0, 0}, 0, .5f);
  DrawBiscuit(paint);
}

void DrawBiscuit(Painter& paint, int bites) {
  constexpr Vector2 chips[] = {{-20, -14}, {6, -24}, {24, -2}, {-4, 4}, {-24, 14}, {12, 22}};
  const auto draw = [&] {
    paint.Ellipse({0, 0}, {86, 82}, {0xFFD79A_rgb, 0xE9A75A_rgb, 0xB5702E_rgb, 6});
    for (auto chip : chips) paint.Ellipse(chip, {15, 13}, {0x8A4F2C_rgb, 0x63341C_rgb});
    paint.Ellipse({-22, -28}, {16, 8}, white.Faded(.5f), -35);
  };
  if (!bites) return draw();
  auto left = paint.Outside([&] {
    constexpr Vector2 teeth[] = {{-40, -24}, {-30, 12}, {0, -34}, {-4, 4}, {26, -20}};
    for (int i = 0; i < std::min(5, bites * 2); i++) paint.Ellipse(teeth[i], {50, 50}, white);
  });
  draw();
}

void DrawBiscuitRain(Painter& paint, float seconds, bool isFar) {
  const float width = engine::Canvas::GetSize().width, size = isFar ? .5f : 1;
  const int count = isFar ? 22 : 12;
  for (int i = 0; i < count; i++) {
    const float column = std::fmod(i * .618f + (isFar ? .3f : 0), 1.f);
    const float speed = (isFar ? 330 : 560) + i % 4 * 50;
    const float y = -460 - i * 7 % count * 62.f + speed * seconds;
    if (y < -440 || y > 440) continue;
    auto place = paint.Place({width * (column - .5f), y}, i * 40 + seconds * (i % 2 ? 120 : -90),
                             size * (1 + i % 3 * .15f));
    paint.Figure("biscuit", {96, 100}, [&] { DrawBiscuit(paint); });
  }
}

// ---------------------------------------------------------------- the crab

namespace {

void CrabEye(Painter& paint, Vector2 at, const Crab& crab) {
  auto place = paint.Place(at);
  const float side = at.x < 0 ? -1 : 1;
  if (crab.mood == Crab::Glad) {
    paint.Ellipse({0, 0}, {62, 62}, {paleShell, shell, shellRim, 3});
    return paint.Arc({0, 12}, 17, 8, 0, 150, ink);
  }
  if (crab.mood == Crab::Sly && side < 0) {  // nothing is wrong with the eye below
    paint.Ellipse({0, 0}, {70, 70}, {paleShell, shell, shellRim, 3});
    paint.Line({-31, 12}, {31, -12}, 6, ink);
    return paint.Ellipse({0, 3}, {48, 46}, {softInk, ink});
  }
  const float wide = crab.mood == Crab::Caught ? 72 : 62;
  paint.Ellipse({0, 0}, {wide + 8, wide + 8}, {paleShell, shell, shellRim, 3});
  paint.Ellipse({0, 0}, {wide - 4, wide - 4}, white);
  const float pupil = crab.mood == Crab::Caught ? 18 : 30;
  paint.Ellipse(crab.look, {pupil, pupil + 2}, ink);
  paint.Ellipse(crab.look + Vector2{-5, -6}, Size{1, 1} * (pupil / 3), white);
  if (crab.mood == Crab::Sly)  // a lid, half shut
    paint.Arc({0, 0}, 26, 18, 0, 112, shell);
  else
    paint.Line({side * -20, -50}, {side * 18, -42}, 9, shellRim);
}

void Hat(Painter& paint, const std::string& table) {
  constexpr char felt[] = R"(<svg viewBox='0 0 250 130'>
    <linearGradient id='a' gradientUnits='userSpaceOnUse' x1='0' y1='0' x2='0' y2='126'>
      <stop offset='0' stop-color='#5a5c9c'/><stop offset='1' stop-color='#2a2b5a'/></linearGradient>
    <path d='M8 104 C36 98 46 66 66 38 C82 16 104 8 125 8 C146 8 168 16 184 38 C204 66 214 98 242 104
      C232 126 176 112 125 112 C74 112 18 126 8 104 Z' fill='url(#a)' stroke='#f5b83d'
      stroke-width='8' stroke-linejoin='round'/></svg>)";
  paint.Svg(felt, {0, 0}, {250, 130});
  paint.Text(Written(table), {0, 4}, 66, white);
}

}  // namespace

void Crab::Draw(Painter& paint) {
  for (float side : {-1.f, 1.f})
    paint.Curve({side * 84, -30}, {side * 128, -50}, {side * 124, -92}, 20, shellRim);
  paint.Superellipse({0, 14}, {300, 176}, 2.5f, {paleShell, shell, shellRim, 8});
  for (auto spot : {Vector2{-104, -20}, {-118, 8}, {108, -14}, {92, -38}})
    paint.Ellipse(spot, {17, 13}, paleShell.Faded(.8f));
  for (float side : {-1.f, 1.f}) {
    paint.SoftSpot({side * 82, 18}, {62, 42}, coral.Faded(.65f), .2f);
    CrabEye(paint, {side * 126, -98}, *this);
  }
  if (mood == Sly) paint.Curve({-26, 0}, {6, 20}, {34, -8}, 8, ink);
  if (mood == Glad) {
    paint.Ellipse({0, 4}, {66, 44}, ink);
    paint.Ellipse({0, 16}, {40, 18}, coral);
  }
  if (mood == Caught) paint.Ellipse({0, 6}, {30, 36}, ink);
  constexpr Vector2 hinge{115, -52};
  auto opened = paint.Place(hinge, hat);
  auto middle = paint.Place(Vector2{0, -92} - hinge);
  Hat(paint, onHat);
}

void DrawClaw(Painter& paint, float side) {
  constexpr char claw[] = R"(<svg viewBox='0 0 110 120'>
    <linearGradient id='a' gradientUnits='userSpaceOnUse' x1='0' y1='0' x2='0' y2='112'>
      <stop offset='0' stop-color='#9ccbff'/><stop offset='1' stop-color='#4f9bf0'/></linearGradient>
    <path d='M55 114 C24 114 6 88 10 58 C13 34 30 14 50 10 C42 28 44 44 56 56 C64 42 72 30 92 26
      C108 52 104 114 55 114 Z' fill='#2c62be' stroke='#2c62be' stroke-width='8' stroke-linejoin='round'/>
    <path d='M55 108 C24 108 6 84 10 54 C13 30 30 10 50 6 C42 24 44 40 56 52 C64 38 72 26 92 22
      C108 48 104 108 55 108 Z' fill='url(#a)' stroke='#4f9bf0' stroke-width='3' stroke-linejoin='round'/></svg>)";
  auto mirrored = paint.Transform(engine::Matrix::Placed({}, {}, {side, 1, 1}));
  paint.Svg(claw, {0, -46}, {108, 118});
}

void DrawSecretCards(Painter& paint, float seconds) {
  for (int i = 0; i < 9; i++) {
    const float time = seconds - i * .05f, across = (i - 4) * 1.f;
    if (time < 0) continue;
    const Vector2 at{across * 95 * time, -620 * time + 820 * time * time};
    auto place = paint.Place(at, across * 130 * time, .55f);
    paint.Figure("card back", {104, 140}, [&] { DrawCardBack(paint); });
  }
}

// ---------------------------------------------------------------- the child

void DrawPaw(Painter& paint, float side) {
  const auto& [light, body, rim] = CoatOf(Flop);
  auto turned = paint.Place({0, 0}, side * -14);
  paint.RoundBox({0, 150}, {88, 240}, 20, {white, 0xE6ECFA_rgb});
  for (float y : {74.f, 122.f, 170.f, 218.f}) paint.RoundBox({0, y}, {88, 22}, 4, 0x4C6FD0_rgb);
  paint.RoundBox({0, 42}, {100, 30}, 15, {white, 0xE6ECFA_rgb, 0xB3BEDD_rgb, 4});
  paint.Superellipse({0, 4}, {90, 78}, 2.3f, {light, body, rim, 5});
  for (float x : {-26.f, 0.f, 26.f})
    paint.Ellipse({x, -30 + std::abs(x) * .2f}, {29, 40}, {light, body, rim, 3}, x * .5f);
}

}  // namespace minigames::poker

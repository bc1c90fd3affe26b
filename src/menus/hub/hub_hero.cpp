#include "menus/hub/hub_hero.h"

#include "engine/widgets.h"

namespace menus::hub {
using namespace app::look;
using namespace app::look::palette;

namespace {

constexpr Color light = 0xCDB8FC_rgb, fur = 0x9F80E8_rgb, rim = 0x7454C6_rgb;

void DrawHorn(Painter& paint, float side) {
  constexpr char picture[] = R"(<svg viewBox='0 0 70 90'>
    <linearGradient id='a' gradientUnits='userSpaceOnUse' x1='0' y1='0' x2='0' y2='84'>
      <stop offset='0' stop-color='#fff3c4'/><stop offset='1' stop-color='#ffb938'/></linearGradient>
    <path d='M6 88 C4 56 14 26 38 8 C46 2 55 6 56 16 C60 42 64 64 64 88 Z' fill='url(#a)'/>
    <path d='M9 58 C26 66 44 66 62 58 M20 32 C32 38 46 38 58 33' stroke='#f2a52c' stroke-width='8'
      fill='none'/></svg>)";
  auto mirrored = paint.Transform(engine::Matrix::Placed({side * 106, -136}, {}, {side, 1, 1}));
  paint.Svg(picture, {0, 0}, {62, 82});
}

/// All of it that never changes.
void DrawBody(Painter& paint) {
  for (float side : {-1.f, 1.f}) {
    DrawHorn(paint, side);
    paint.Ellipse({side * 76, 236}, {120, 44}, {light, fur, rim, 7});
  }
  paint.Ellipse({-22, -146}, {30, 54}, light, -28);
  paint.Ellipse({22, -146}, {30, 54}, light, 28);
  paint.Ellipse({0, -152}, {34, 62}, light);
  paint.Superellipse({0, 52}, {330, 394}, 2.6f, {light, fur, rim, 8});
  paint.Superellipse({0, 162}, {214, 154}, 2.3f, {0xE4D6FF_rgb, 0xCDB8FC_rgb});
  paint.Ellipse({-98, -92}, {58, 30}, white.Faded(.5f), -38);
  for (auto [x, y, wide] : {std::array{112.f, -84.f, 26.f}, {134, -58, 17}, {92, -108, 15}})
    paint.Ellipse({x, y}, {wide, wide * .9f}, fur.Faded(.75f));
  paint.Superellipse({0, 46}, {152, 84}, 2.2f, {0xF0E8FF_rgb, 0xDFD0FF_rgb});
}

void DrawEye(Painter& paint, float side, const HubHero& hero) {
  const Vector2 at{side * 66, -24};
  if (hero.isAsleep || hero.open < .25f) return paint.Arc({at.x, at.y - 12}, 27, 11, 180, 130, ink);
  if (hero.mood == HubHero::Mood::Joy) return paint.Arc({at.x, at.y + 12}, 27, 11, 0, 146, ink);
  const float open = hero.open;
  paint.Ellipse({at.x, at.y + 3}, {90, 98 * open}, rim.Faded(.4f));
  paint.Ellipse(at, {86, 94 * open}, {0xF1EBFF_rgb, white});
  const Vector2 pupil{at.x - side * 5 + hero.look.x * 17, at.y - hero.look.y * 18 * open};
  paint.Ellipse(pupil, {52, 60 * open}, {0x3A3A78_rgb, ink});
  paint.Ellipse({pupil.x - 9, pupil.y - 13 * open}, {19, 20 * open}, white);
  paint.Ellipse({pupil.x + 10, pupil.y + 13 * open}, {9, 9 * open}, white.Faded(.75f));
}

void DrawMouth(Painter& paint, const HubHero& hero) {
  if (hero.isAsleep) return paint.Ellipse({0, 42}, {24, 19}, ink);
  if (hero.mood == HubHero::Mood::Calm && !hero.isAmazed) {
    paint.RoundBox({11, 51}, {16, 18}, 6, white);
    return paint.Arc({0, 18}, 30, 8, 180, 116, ink);
  }
  paint.Svg(
      R"(<svg viewBox='0 0 90 60'><path d='M8 10 C30 16 60 16 82 10 C84 38 66 56 45 56 C24 56 6
    38 8 10 Z' fill='#2a2b5a' stroke='#2a2b5a' stroke-width='6' stroke-linejoin='round'/>
    <path d='M24 44 C32 34 58 34 66 44 C60 52 52 55 45 55 C38 55 30 52 24 44 Z' fill='#ff6f61'/>
    <path d='M50 14 C56 14 62 13 67 12 L66 24 C66 28 52 28 51 24 Z' fill='#fff'/></svg>)",
      {0, 42}, {90, 60});
}

}  // namespace

void HubHero::Draw(Painter& paint) {
  const auto* button = node.FindAbove<engine::Button>();
  const float down = squash + (button ? .35f * EaseOut(button->Pressed()) : 0);
  auto body = paint.Transform(
      engine::Matrix::Placed({0, 30 * down}, {}, {1 + .07f * down, 1 - .1f * down, 1}));
  if (!holdsButton)
    for (float side : {-1.f, 1.f}) {
      const Vector2 hand{side * 184, 156};
      paint.Curve({side * 140, 46}, {side * 180, 70}, hand, 54, fur);
      paint.Ellipse(hand, {68, 66}, {light, fur, rim, 5});
    }
  paint.Figure("hub hero", {350, 540}, [&] { DrawBody(paint); });
  for (float side : {-1.f, 1.f}) {
    paint.SoftSpot({side * 122, 30}, {70, 50}, (0xFF7FA0_rgb).Faded(.75f), .25f);
    DrawEye(paint, side, *this);
  }
  DrawMouth(paint, *this);
}

void HeroPaw(Painter& paint, float side) {
  auto place = paint.Place({0, 0}, side * 6);
  paint.SoftSpot({0, 20}, {96, 50}, (0x7A4208_rgb).Faded(.5f), .3f);
  paint.Superellipse({0, 0}, {88, 62}, 2.5f, {light, fur, rim, 6});
  for (float x : {-15.f, 15.f}) paint.Line({x, 10}, {x, 24}, 5, rim.Faded(.8f));
}

}  // namespace menus::hub

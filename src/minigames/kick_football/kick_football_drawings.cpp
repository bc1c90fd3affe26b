#include "minigames/kick_football/kick_football_drawings.h"

namespace minigames::kick_football {
using namespace app::look;
using namespace palette;
using engine::Mix;

// ---------------------------------------------------------------- the stadium

// Each begins with one colour all over: nothing behind it has to be drawn.

void DrawStands(Painter& paint) {
  constexpr float middle = stadiumWidth / 2;
  paint.Gradient({middle, 105}, {stadiumWidth, 210}, 0xB9CDEB_rgb);
  for (int i = 1; i < 4; i++)
    paint.Gradient({middle, 30.f + i * 52}, {stadiumWidth, 52},
                   Mix(0xB9CDEB_rgb, 0xDDE9F7_rgb, i / 3.f));
  constexpr Color flags[] = {coral, sun, aqua, lilac};
  constexpr char flag[] =
      "<svg viewBox='0 0 40 40'><path fill='#fff' d='M2 0 H38 L20 38 Z'/></svg>";
  for (int i = 0; i * 46 < stadiumWidth; i++)
    paint.Svg(flag, {23.f + i * 46, 27}, {40, 40}, Mix(white, flags[i % 4], .8f));
  paint.Gradient({middle, 4}, {stadiumWidth, 10}, white);
}

void DrawPitch(Painter& paint) {
  constexpr float middle = stadiumWidth / 2, grass = 48;
  paint.Gradient({middle, 340}, {stadiumWidth, 680}, 0x78C97F_rgb);
  constexpr Color boards[] = {0xFF8E80_rgb, 0xFFD166_rgb, 0x62CFDB_rgb, 0xB9A0F0_rgb};
  for (int i = 0; i * 160 < stadiumWidth; i++) {
    const float x = 80.f + i * 160;
    paint.Gradient({x, grass / 2}, {160, grass}, boards[i % 4]);
    paint.Gradient({x, 3}, {160, 6}, white.Faded(.6f));
    for (float side : {-1.f, 0.f, 1.f})
      paint.Ellipse({x + side * 42, grass / 2 + 2}, {16, 16}, white.Faded(.75f));
  }
  float top = grass;  // mown in strips that get broader towards the child
  for (float height = 34; top < 680; height += 28) {
    paint.Gradient({middle, top + height / 2}, {stadiumWidth, height}, 0x86D488_rgb);
    top += 2 * height + 14;
  }
  paint.Gradient({middle, grass + 5}, {stadiumWidth, 8}, white);
  const Color chalk = white.Faded(.8f);
  for (float side : {-1.f, 1.f})
    paint.Line({middle + side * 390, grass + 8}, {middle + side * 470, grass + 168}, 8, chalk);
  paint.Line({middle - 470, grass + 168}, {middle + 470, grass + 168}, 8, chalk);
  paint.Arc({middle, grass + 520}, 250, 9, 0, 150, chalk);
}

void DrawGoal(Painter& paint, Size size) {
  const float right = size.width / 2 + 14, top = -size.height - 12;
  paint.Gradient({0, top / 2}, {right * 2, -top}, (0x5B7FB5_rgb).Faded(.4f));
  for (float x = -right + 20; x < right; x += 24)
    paint.Gradient({x, top / 2}, {2, -top}, white.Faded(.5f));
  for (float y = top + 24; y < 0; y += 24) paint.Gradient({0, y}, {right * 2, 2}, white.Faded(.5f));
  paint.SoftSpot({0, 6}, {right * 2 + 60, 26}, ink.Faded(.25f), .3f);
  const Fill post{white, white, 0xC9D3E2_rgb, 5};
  for (float x : {-right, right}) paint.Line({x, 0}, {x, top}, 15, post);
  paint.Line({-right, top}, {right, top}, 15, post);
}

// ---------------------------------------------------------------- the people

void DrawSpectators(Painter& paint) {
  struct Look {
    Color shirt, skin, hair;
  };
  constexpr Look looks[spectatorKinds] = {{0xFF9C86_rgb, 0xFBD9BC_rgb, 0x8A5A3C_rgb},
                                          {0xFFD57A_rgb, 0xB98A6A_rgb, 0x4A3A4E_rgb},
                                          {0x7FD3DF_rgb, 0xF3C9A2_rgb, 0xE0A548_rgb},
                                          {0xBBA3EE_rgb, 0xD9A883_rgb, 0x5C4038_rgb},
                                          {0x98D99C_rgb, 0xFBD9BC_rgb, 0xD9703F_rgb}};
  Vector2 middle{spectatorSize.width / 2, spectatorSize.height / 2};
  for (auto& [shirt, skin, hair] : looks) {
    const auto place = paint.Place(middle, 0, 1.3f);
    for (float side : {-1.f, 1.f}) {
      paint.Line({side * 30, 24}, {side * 42, -24}, 16, shirt);
      paint.Ellipse({side * 43, -32}, {19, 19}, skin);
    }
    paint.RoundBox({0, 40}, {72, 76}, 28, shirt);
    paint.Ellipse({0, -24}, {62, 62}, hair);
    paint.Ellipse({2, -16}, {56, 52}, skin);
    for (float side : {-1.f, 1.f}) paint.Ellipse({side * 11 + 4, -18}, {8, 10}, ink);
    paint.Arc({4, -12}, 10, 4, 180, 130, ink);
    middle.x += spectatorSize.width;
  }
}

void DrawFlashes(Painter& paint, float seconds, int aSecond) {
  constexpr float lasts = .3f;
  const int now = seconds * aSecond;
  for (int i = std::max(0, now - int(lasts * aSecond)); i <= now; i++) {
    const float part = (seconds - float(i) / aSecond) / lasts;
    const Vector2 at{std::fmod(i * 377.f, 1240.f) - 620, 10 - std::fmod(i * 31.f, 60.f)};
    if (part < 1) paint.SoftSpot(at, Size{110, 110} * EaseOut(part), white.Faded(1 - part), .25f);
  }
}

// ---------------------------------------------------------------- the keeper

namespace {

constexpr Color skinLight = 0xC3A8F7_rgb, skin = 0x9A78E2_rgb, skinRim = 0x7353BE_rgb;

void DrawArm(Painter& paint, Vector2 shoulder, Vector2 hand) {
  const Vector2 bend{hand.x + (hand.x - shoulder.x) * .25f, shoulder.y + 14};
  Painter::Knot knots[7];
  for (int i = 0; i < 7; i++) {
    const float part = i / 6.f;
    knots[i] = {Mix(Mix(shoulder, bend, part), Mix(bend, hand, part), part), 24 - 8 * part, skin};
  }
  paint.Polyline(knots);
}

void DrawGlove(Painter& paint, Vector2 hand) {
  paint.Ellipse(hand, {42, 44}, {0xFFDB73_rgb, sun, 0xE58A12_rgb, 4});
  paint.Ellipse({hand.x + (hand.x < 0 ? 14.f : -14.f), hand.y + 4}, {17, 22}, 0xFFDB73_rgb);
}

void DrawOctopusBody(Painter& paint) {
  for (float side : {-1.f, 1.f})
    for (int i = 1; i >= 0; i--) {
      const float x = side * (14 + i * 26);
      paint.Curve({x, 30}, {x + side * 4, 66}, {x + side * (20 + i * 10), 56}, 21, skinRim);
      paint.Curve({x, 26}, {x + side * 4, 62}, {x + side * (20 + i * 10), 52}, 21, skin);
    }
  paint.Superellipse({0, -8}, {122, 112}, 2.3f, {skinLight, skin, skinRim, 5});
  for (float side : {-1.f, 1.f})
    paint.SoftSpot({side * 42, 12}, {28, 18}, (0xFF9DB8_rgb).Faded(.8f), .2f);
  paint.Ellipse({-28, -46}, {22, 13}, white.Faded(.55f), -28);
  for (auto& [at, size] : {std::pair{Vector2{24, -48}, 12.f}, {{38, -36}, 8}, {{10, -54}, 7}})
    paint.Ellipse(at, {size, size}, skinRim.Faded(.35f));
}

}  // namespace

void OctopusPicture::Draw(Painter& paint) {
  for (float side : {-1.f, 1.f}) {
    DrawArm(paint, {side * 42, -58}, {side * lower.x, lower.y});
    DrawArm(paint, {side * 40, -76}, {side * upper.x, upper.y});
  }
  for (float side : {-1.f, 1.f})
    for (Vector2 hand : {lower, upper}) DrawGlove(paint, {side * hand.x, hand.y});
  const auto body = paint.Place({0, -66});
  paint.Figure("football octopus", {200, 170}, [&] { DrawOctopusBody(paint); });
  for (float side : {-1.f, 1.f}) {
    const float x = side * 25;
    if (face == Glad) {
      paint.Arc({x, -7}, 11, 6, 0, 150, ink);
      continue;
    }
    const float look = face == Brave ? -6 : face == Oops ? 0 : 3;
    paint.Ellipse({x, -10}, {32, 36}, white);
    paint.Ellipse({x, -10 + look}, face == Oops ? Size{11, 11} : Size{19, 21}, ink);
    paint.Ellipse({x - 4, -14 + look}, {6, 6}, white);
  }
  if (face == Ready) return paint.Arc({0, 8}, 11, 5, 180, 130, ink);
  if (face == Oops) return paint.Ellipse({0, 22}, {14, 16}, ink);
  paint.Ellipse({0, 21}, {26, 21}, ink);
  paint.Ellipse({0, 26}, {15, 9}, coral);
}

// ---------------------------------------------------------------- the ball, and what it breaks

void DrawBall(Painter& paint) {
  paint.Figure("football", {136, 136}, [&] {
    paint.Ellipse({0, 0}, {128, 128}, {white, 0xDDE4F0_rgb});
    const auto inside = paint.Inside([&] { paint.Ellipse({0, 0}, {128, 128}, white); });
    for (int i = 0; i < 5; i++) {
      const auto patch = paint.Place({0, 0}, i * 72);
      paint.RoundBox({0, -62}, {50, 32}, 10, {softInk, ink});
    }
  });
}

void DrawArrow(Painter& paint) {
  constexpr char picture[] = R"(<svg viewBox='0 0 80 110'>
    <path d='M30 104 V50 H12 L40 10 L68 50 H50 V104 Z' fill='#e58a12' stroke='#e58a12' stroke-width='12'
      stroke-linejoin='round' transform='translate(0,4)'/>
    <path d='M30 100 V50 H12 L40 10 L68 50 H50 V100 Z' fill='#ffc233' stroke='#ffc233' stroke-width='10'
      stroke-linejoin='round'/></svg>)";
  const Size whole{72, 300};
  const auto middle = paint.Place({0, -66 - whole.height / 2});
  paint.Figure("football arrow", whole, [&] {
    for (int i = 0; i < 7; i++)
      paint.Ellipse({0, 32.f - i * 28}, Size{12, 12} * (1 - i * .07f), white);
    paint.Svg(picture, {0, 102}, {66, 90});
  });
}

void DrawCracks(Painter& paint) {
  for (int i = 0; i < 12; i++) {  // none goes straight down, over the keeper's face
    const auto crack = paint.Place({0, 0}, i * 22 - 121.f + i * i % 5 * 3);
    const float far = 170 + i * 97 % 7 * 46, bend = i % 2 ? 14 : -14;
    const Painter::Knot knots[] = {{{0, -14}, 6, white.Faded(.9f)},
                                   {{bend, far * -.45f}, 4, white.Faded(.9f)},
                                   {{-bend, -far}, 1, white.Faded(.3f)}};
    paint.Polyline(knots);
    const float ring = 70 + i % 3 * 34;
    if (i < 11)
      paint.Line({bend * ring / far, -ring}, {ring * .42f, ring * -.88f}, 3, white.Faded(.7f));
  }
}

}  // namespace minigames::kick_football

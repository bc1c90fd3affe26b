#include "minigames/gameshow_quiz/peacock.h"

#include "minigames/gameshow_quiz/studio.h"

namespace minigames::gameshow_quiz {
using namespace app::look;
using namespace palette;
using engine::Mix;

namespace {

constexpr Color plumage = 0x2C7BE0_rgb, darkPlumage = 0x1B459F_rgb;
constexpr Vector2 tailRoot{0, -74};

void Body(Painter& paint) {
  constexpr char picture[] = R"(<svg viewBox='0 0 200 250'>
    <linearGradient id='a' gradientUnits='userSpaceOnUse' x1='0' y1='0' x2='0' y2='240'>
      <stop offset='0' stop-color='#5fd6f2'/><stop offset='.5' stop-color='#2f9be8'/>
      <stop offset='1' stop-color='#2a62d4'/></linearGradient>
    <path d='M100 13 C134 13 158 38 158 70 C158 92 148 106 144 118 C152 130 178 148 178 188 C178 228
      142 246 100 246 C58 246 22 228 22 188 C22 148 48 130 56 118 C52 106 42 92 42 70 C42 38 66 13
      100 13 Z' fill='#1b459f'/>
    <path d='M100 7 C134 7 158 32 158 64 C158 86 148 100 144 112 C152 124 178 142 178 182 C178 222
      142 240 100 240 C58 240 22 222 22 182 C22 142 48 124 56 112 C52 100 42 86 42 64 C42 32 66 7
      100 7 Z' fill='url(#a)'/></svg>)";
  paint.Svg(picture, {0, -125}, {200, 250});
  // His shirt, with golden buttons.
  paint.Ellipse({0, -66}, {86, 92}, {white, 0xDCE8FA_rgb});
  for (float y : {-74.f, -48.f}) paint.Ellipse({0, y}, {12, 12}, {gold, darkGold});
}

void BowTie(Painter& paint) {
  for (float side : {-1.f, 1.f})
    paint.Superellipse({side * 25, -116}, {40, 34}, 2.6f, {0xFF8E80_rgb, coral, 0xC2413F_rgb, 4});
  paint.RoundBox({0, -116}, {20, 22}, 8, {0xFF8E80_rgb, coral, 0xC2413F_rgb, 4});
}

/// Dots on stalks.
void Crest(Painter& paint, bool isStartled) {
  for (int i = -2; i <= 2; i++) {
    auto stalk = paint.Place({i * 6.f, -236}, i * (isStartled ? 30 : 17));
    paint.Line({0, 4}, {0, -32}, 5, darkPlumage);
    paint.Ellipse({0, -38}, {18, 20}, {0x9FF3E2_rgb, 0x2FC4B4_rgb});
  }
}

void Eye(Painter& paint, float side, const Peacock& host) {
  auto place = paint.Place({side * 27, -190});
  if (host.mood == Peacock::Proud) return paint.Arc({0, 7}, 14, 7, 0, 152, ink);
  if (host.blinks) return paint.Arc({0, -7}, 14, 6, 180, 130, ink);
  if (host.mood == Peacock::Breathless) {  // squeezed shut
    paint.Line({side * -12, 0}, {side * 12, -11}, 7, ink);
    return paint.Line({side * -12, 0}, {side * 12, 10}, 7, ink);
  }
  const bool isWide = host.mood == Peacock::Startled;
  const Size white = isWide ? Size{46, 52} : Size{40, 44};
  paint.Ellipse({0, 0}, white, palette::white);
  paint.Ellipse(host.look, isWide ? Size{17, 19} : Size{25, 28}, ink);
  paint.Ellipse(host.look + Vector2{-4, -6}, {8, 8}, palette::white);
  if (host.mood == Peacock::Charming) paint.Arc({side * 3, -9}, 28, 6, side * 8, 62, darkPlumage);
  if (isWide) paint.Line({side * -12, -43}, {side * 14, -34}, 7, darkPlumage);
}

void Beak(Painter& paint, const Peacock& host) {
  const float open = host.mood == Peacock::Startled ? 1
                     : host.mood == Peacock::Proud  ? .8f
                                                    : host.beak;
  if (open > 0) {
    paint.Ellipse({0, -156 + 8 * open}, {30, 14 + 22 * open}, {darkGold, 0xB9621A_rgb});
    paint.Ellipse({0, -154 + 9 * open}, {20, 4 + 18 * open}, ink);
  }
  constexpr char upper[] = R"(<svg viewBox='0 0 60 44'>
    <linearGradient id='a' gradientUnits='userSpaceOnUse' x1='0' y1='0' x2='0' y2='40'>
      <stop offset='0' stop-color='#ffe08a'/><stop offset='1' stop-color='#ffad28'/></linearGradient>
    <path d='M30 4 C42 4 54 14 54 22 C54 29 42 28 30 40 C18 28 6 29 6 22 C6 14 18 4 30 4 Z'
      fill='url(#a)' stroke='#d9801a' stroke-width='3' stroke-linejoin='round'/></svg>)";
  paint.Svg(upper, {0, -166}, {58, 42.5f});
}

void Microphone(Painter& paint) {
  paint.Line({0, 8}, {10, 58}, 15, {softInk, ink});
  paint.Ellipse({0, 0}, {36, 38}, {0xE8ECFA_rgb, 0x9AA3CC_rgb, 0x6A73A6_rgb, 3});
  paint.Arc({0, 2}, 18, 5, 180, 150, gold);
}

void Wing(Painter& paint) {
  paint.Ellipse({0, 34}, {42, 94}, {0x49B4EE_rgb, plumage, darkPlumage, 4});
  for (float x : {-9.f, 3.f}) paint.Line({x, 50}, {x + 2, 70}, 4, darkPlumage.Faded(.45f));
}

/// Two rows. Those in front are shorter and stand before the gaps.
void Tail(Painter& paint, float open) {
  const float side = Mix(30.f, 102.f, open);
  for (const float first : {5.f, 4.5f}) {
    const float size = (first < 5 ? .78f : 1) * Mix(.92f, 1.12f, open);
    for (int i = 0; i <= 2 * first; i++) {  // from both sides to the middle, which lies on top
      const float turn = (i % 2 ? 1 : -1) * (first - i / 2);
      auto feather = paint.Place(tailRoot, turn / 5 * side, size);
      // Once it is open, a gleam runs over it.
      const float gleam = std::cos(turn * .6f - float(engine::loop.time) * 5);
      DrawFeather(paint, open > .9f ? std::max(0.f, gleam) : 0);
    }
  }
}

}  // namespace

void DrawFeather(Painter& paint, float gleam) {
  constexpr float tip = -210;
  const Painter::Knot edge[] = {{{0, 0}, 9, 0x0F6A7C_rgb}, {{0, tip}, 78, 0x0F6A7C_rgb}};
  const Painter::Knot vane[] = {{{0, 0}, 4, 0x147A8C_rgb}, {{0, tip}, 72, 0x5FE0A8_rgb}};
  paint.Polyline(edge);
  paint.Polyline(vane);
  paint.Line({0, -6}, {0, -150}, 4, 0xC9F7D8_rgb);
  paint.Ellipse({0, tip + 10}, {56, 68}, {paleGold, gold});
  paint.Ellipse({0, tip + 14}, {38, 47}, {0x4FE3E0_rgb, 0x1FA8D0_rgb});
  paint.Ellipse({0, tip + 19}, {23, 28}, 0x2B3FA8_rgb);
  paint.Ellipse({-5 + 5 * gleam, tip + 12 + 6 * gleam}, Size{8, 8} * (1 + 1.6f * gleam), white);
}

void Peacock::Draw(Painter& paint) {
  if (tail >= 0) {
    Tail(paint, tail);
  } else {
    auto feather = paint.Place(tailRoot, 38, .8f);
    DrawFeather(paint);
  }
  for (float side : {-1.f, 1.f}) {
    paint.Line({side * 26, -14}, {side * 26, 2}, 10, darkGold);
    paint.Ellipse({side * 30, 3}, {38, 14}, {gold, darkGold});
  }
  auto swollen =
      paint.Transform(engine::Matrix::Placed({}, {}, {1 + .24f * breath, 1 + .07f * breath, 1}));
  Crest(paint, mood == Startled);
  Body(paint);
  BowTie(paint);
  for (float side : {-1.f, 1.f}) {
    if (breath > 0)
      paint.Ellipse({side * 42, -160}, Size{52, 46} * breath, {0x7FE0F6_rgb, 0x3FA6EC_rgb});
    paint.SoftSpot({side * (42 + 4 * breath), -162}, Size{34, 24} * (1 + .5f * breath),
                   (0xFF7FA8_rgb).Faded(.85f), .2f);
  }
  for (float side : {-1.f, 1.f}) Eye(paint, side, *this);
  Beak(paint, *this);
  {
    auto shoulder = paint.Place({-64, -112}, 24 + wing);
    Wing(paint);
  }
  if (mood == Startled || mood == Proud) {
    auto shoulder = paint.Place({64, -112}, -24 - wing);
    return Wing(paint);
  }
  {
    auto hand = paint.Place({52, -142}, 8);
    Microphone(paint);
  }
  auto shoulder = paint.Place({88, -46}, 146);
  Wing(paint);
}

void DrawLostFeathers(Painter& paint, float seconds) {
  for (int i = 0; i < 9; i++) {
    const float side = (i - 4) / 4.f, sway = std::sin(seconds * 3 + i * 2);
    const float up = 150 * EaseOut(std::min(1.f, seconds * 2.5f));
    const Vector2 at{side * (80 + 210 * EaseOut(std::min(1.f, seconds * 1.6f))) + 26 * sway,
                     -90 - up - i % 3 * 24 + 150 * seconds};
    auto feather = paint.Place(at, side * 90 + 34 * sway, .62f);
    DrawFeather(paint);
  }
}

void DrawSweat(Painter& paint, float seconds) {
  for (int i = 0; i < 6; i++) {
    const float time = std::fmod(seconds * 1.6f + i / 6.f, 1.f), side = i % 2 ? 1 : -1;
    const Vector2 at{side * (66 + 74 * time), -232 + i * 7 - 60 * time + 130 * time * time};
    paint.Ellipse(at, Size{20, 27} * (1 - .4f * time), {0xE4FAFF_rgb, 0x8ADCF8_rgb}, side * 30);
  }
}

void DrawSmoke(Painter& paint, float seconds) {
  constexpr float lasts = .9f;
  const float part = std::min(1.f, seconds / lasts), far = EaseOut(part);
  for (int i = 0; i < 15; i++) {
    const float angle = i * 2.4f, reach = (40 + i * 11) * far;
    const Vector2 at{reach * 1.1f * std::cos(angle), reach * .45f * std::sin(angle) - 50 * part};
    paint.Ellipse(at, Size{1, 1} * ((60 + i % 4 * 16) * (.4f + .6f * far) * (1 - part * part)),
                  i % 2 ? white : 0xE9DDFB_rgb);
  }
}

void DrawStand(Painter& paint) {
  paint.RoundBox({0, 60}, {170, 120}, 14, {0x9A5BD8_rgb, 0x5B2E9C_rgb});
  for (float x : {-60.f, -20.f, 20.f, 60.f}) paint.RoundBox({x, 66}, {8, 100}, 4, white.Faded(.2f));
  paint.Ellipse({0, 6}, {216, 42}, {gold, darkGold, 0x9C560F_rgb, 10});
  paint.Ellipse({0, 2}, {188, 30}, {0xFFF3C4_rgb, paleGold});
}

}  // namespace minigames::gameshow_quiz

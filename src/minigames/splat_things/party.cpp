#include "minigames/splat_things/party.h"

namespace minigames::splat_things {
using namespace app::look;
using namespace palette;
using engine::Sprite;

// ---------------------------------------------------------------- the place

void DrawCloth(Painter& paint, float width) {
  const float middle = width / 2;
  paint.Gradient({middle, 90}, {width, 180}, {0xE9E6FA_rgb, 0xFFFFFF_rgb});
  for (int i = 0; i * 96 < width + 96; i++)
    paint.Gradient({i * 96.f, 90}, {46, 180}, (0xD3CEF0_rgb).Faded(.5f));
  paint.Gradient({middle, 450}, {width, 540}, {white, 0xCBC6E8_rgb});
  float y = 214, size = .42f;  // dots that get larger towards the child
  for (int row = 0; y < 760; row++, y += 92 * size, size *= 1.17f)
    for (int i = -14; i <= 14; i++)
      paint.Ellipse({middle + (i + row % 2 * .5f) * 150 * size, y}, Size{62, 40} * size,
                    (0xB4ADDC_rgb).Faded(.45f));
  paint.Gradient({middle, 186}, {width, 14}, {white, 0xD8D3F0_rgb});
  paint.Gradient({middle, 195}, {width, 5}, (0xA49CCB_rgb).Faded(.5f));
}

void DrawDecoration(Painter& paint, float width) {
  const float middle = width / 2;
  constexpr Color colors[] = {coral, sun, lilac, aqua, leaf};
  for (float side : {-1.f, 1.f})
    for (int i = 0; i < 3; i++) {
      const Vector2 at{middle + side * (middle - 70 - i * 58), 96.f + i % 2 * 34};
      const Color color = colors[(i + (side > 0 ? 2 : 0)) % 5];
      paint.Curve(at + Vector2{0, 30}, at + Vector2{8, 70}, {middle + side * (middle - 128), 190},
                  3, softInk.Faded(.5f));
      paint.Ellipse(at, {62, 74}, {Mix(color, white, .4f), color});
      paint.Ellipse(at + Vector2{-13, -18}, {14, 20}, white.Faded(.6f), 20);
    }
  for (int i = 0; i < 30; i++)
    paint.Ellipse({std::fmod(i * 197.f, width), 210.f + i * 83 % 500}, {13, 9},
                  colors[i % 5].Faded(.55f), i * 40);
  for (float x : {middle - 300, middle + 300}) {  // slices that are left over
    GroundShadow(paint, {x, 212}, {130, 22});
    paint.Ellipse({x, 206}, {112, 26}, {white, white, 0xC9D3E2_rgb, 4});
    paint.RoundBox({x, 186}, {70, 34}, 8, {0xFFE1A8_rgb, 0xF7BE74_rgb});
    paint.RoundBox({x, 170}, {74, 16}, 8, {0xFFB9C9_rgb, 0xFF8FA8_rgb});
    paint.Ellipse({x, 158}, {17, 17}, coral);
  }
}

// ---------------------------------------------------------------- the jellies

namespace {

constexpr Color shade = 0xDADADA_rgb, rim = 0xA9A9A9_rgb;

void Body(Painter& paint) {
  for (float side : {-1.f, 1.f}) paint.Ellipse({side * 27, 62}, {34, 18}, {shade, shade, rim, 3});
  paint.RoundBox({0, 4}, {jellySize.width - 6, jellySize.height - 18}, 50, {white, shade, rim, 6});
  paint.RoundBox({0, -46}, {70, 22}, 11, white.Faded(.8f));
  paint.Ellipse({-42, 2}, {12, 34}, white.Faded(.8f), 10);
}

void Eyes(Painter& paint, float open, float look) {
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 24, -24}, Size{34, 36} * open, white);
    paint.Ellipse({side * 24 + look, -23}, {16, 18}, ink);
    paint.Ellipse({side * 24 + look - 4, -28}, {6, 6}, white);
  }
}

void ShutEyes(Painter& paint, float side, bool isGlad) {
  paint.Arc({side * 24, isGlad ? -18.f : -30}, 12, 6, isGlad ? 0 : 180, 140, ink);
}

void GladFace(Painter& paint) {
  Body(paint);
  for (float side : {-1.f, 1.f}) ShutEyes(paint, side, true);
  paint.Ellipse({0, -4}, {24, 14}, ink);
}

/// On both sides of the number.
void Crosses(Painter& paint, Vector2 middle) {
  for (float side : {-1.f, 1.f})
    for (float way : {-1.f, 1.f}) {
      const Vector2 eye = middle + Vector2{side * 62, 0};
      paint.Line(eye + Vector2{-8, -7 * way}, eye + Vector2{8, 7 * way}, 6, ink);
    }
}

void Puddle(Painter& paint, std::initializer_list<Painter::Corner> drops) {
  for (auto& drop : drops)
    paint.Ellipse(drop.at, {drop.inPicture.x, drop.inPicture.y}, {shade, shade, rim, 4});
  for (auto& drop : drops)
    paint.Ellipse(drop.at, {drop.inPicture.x, drop.inPicture.y}, {white, shade});
}

}  // namespace

const JellySprites& GetJellySprites() {
  constexpr Size room{200, 220};
  static const JellySprites sprites{
      .calm = {"jelly", room,
               [](Painter& paint) {
                 Body(paint);
                 Eyes(paint, 1, 4);
                 paint.Arc({3, -10}, 8, 4, 180, 130, ink);
               }},
      .fear = {"jelly fears", room,
               [](Painter& paint) {
                 Body(paint);
                 for (float side : {-1.f, 1.f}) {
                   paint.Ellipse({side * 25, -26}, {42, 44}, white);
                   paint.Ellipse({side * 25, -30}, {11, 11}, ink);
                 }
                 paint.Ellipse({0, 2}, {18, 14}, ink);
               }},
      .lose = {"jelly trembles", room,
               [](Painter& paint) {
                 Body(paint);
                 for (float side : {-1.f, 1.f}) ShutEyes(paint, side, false);
                 paint.Curve({-12, 2}, {-6, -6}, {0, 1}, 4, ink);
                 paint.Curve({0, 1}, {6, 7}, {12, -1}, 4, ink);
               }},
      .hat = {"jelly in a hat", room,
              [](Painter& paint) {
                GladFace(paint);
                constexpr char hat[] = R"(<svg viewBox='0 0 70 80'>
                  <path d='M35 6 L64 74 Q35 82 6 74 Z' fill='#5a5c8c' stroke='#5a5c8c'
                    stroke-width='6' stroke-linejoin='round'/></svg>)";
                paint.Svg(hat, {0, -80}, {58, 66});
                paint.Ellipse({0, -112}, {20, 20}, white);
              }},
      .glasses = {"jelly in sunglasses", room,
                  [](Painter& paint) {
                    GladFace(paint);
                    for (float side : {-1.f, 1.f})
                      paint.RoundBox({side * 26, -24}, {46, 32}, 13, {softInk, ink});
                    paint.Line({-8, -28}, {8, -28}, 6, ink);
                  }},
      .crown = {"jelly in a crown", room,
                [](Painter& paint) {
                  GladFace(paint);
                  constexpr char crown[] = R"(<svg viewBox='0 0 110 80'>
                    <path d='M10 70 L4 20 L32 42 L55 8 L78 42 L106 20 L100 70 Z' fill='#fff3b0'
                      stroke='#7a4208' stroke-width='6' stroke-linejoin='round'/></svg>)";
                  paint.Svg(crown, {0, -76}, {84, 60});
                }},
      .puddle =
          {"jelly puddle", room,
           [](Painter& paint) {
             Puddle(paint, {{{0, 34}, {176, 74}}, {{-72, 16}, {38, 26}}, {{78, 56}, {30, 22}}});
             Crosses(paint, {0, 16});
           }},
      .splash = {"jelly splash", room,
                 [](Painter& paint) {
                   Puddle(paint, {{{0, 34}, {130, 66}},
                                  {{-58, 12}, {58, 34}},
                                  {{60, 14}, {54, 36}},
                                  {{-66, 56}, {46, 30}},
                                  {{62, 60}, {60, 30}},
                                  {{4, -4}, {40, 34}}});
                   Crosses(paint, {0, 18});
                 }},
      .heart = {"jelly heart", room, [](Painter& paint) {
                  constexpr char heart[] = R"(<svg viewBox='0 0 180 110'>
                    <path d='M90 104 C40 84 6 62 8 36 C10 8 66 2 90 28 C114 2 170 8 172 36
                      C174 62 140 84 90 104 Z' fill='#e4e4e4' stroke='#a9a9a9' stroke-width='5'/></svg>)";
                  paint.Svg(heart, {0, 30}, {176, 108});
                  Crosses(paint, {0, 14});
                }}};
  return sprites;
}

// ---------------------------------------------------------------- the hand

namespace {

constexpr Color glove = 0xE8EEFB_rgb, gloveRim = 0xA9B7D9_rgb;

void Sleeve(Painter& paint, float from, float way) {
  paint.RoundBox({0, from + way * 300}, {118, 600}, 24, {0x6C7FD0_rgb, 0x4A5AA8_rgb});
  paint.RoundBox({0, from + way * 18}, {146, 44}, 20, {sun, 0xF0A92A_rgb, 0xB9761F_rgb, 4});
}

}  // namespace

void DrawHand(Painter& paint) {
  Sleeve(paint, -96, -1);
  paint.RoundBox({-84, 4}, {44, 92}, 22, {white, glove, gloveRim, 5}, 24);
  for (int i = 0; i < 4; i++)
    paint.RoundBox({i * 42.f - 63, 44.f - std::abs(i - 1.5f) * 8}, {42, 96}, 21,
                   {white, glove, gloveRim, 5});
  paint.RoundBox({0, -18}, {172, 118}, 46, {white, glove});
  for (float x : {-34.f, 0.f, 34.f}) paint.Line({x, -38}, {x, -8}, 6, gloveRim);
}

void DrawThumbsUp(Painter& paint) {
  Sleeve(paint, 120, 1);
  paint.RoundBox({-42, -72}, {62, 150}, 31, {white, glove, gloveRim, 6}, -6);
  paint.RoundBox({0, 40}, {176, 150}, 50, {white, glove, gloveRim, 6});
  for (int i = 0; i < 4; i++)
    paint.RoundBox({42, -14.f + i * 36}, {104, 40}, 20, {white, glove, gloveRim, 4});
}

// ---------------------------------------------------------------- what flies

void DrawSweat(Painter& paint, float seconds) {
  for (int i = 0; i < 6; i++) {
    const float part = std::fmod(seconds * 2.4f + i / 6.f, 1.f), way = i % 2 ? 1 : -1;
    paint.Ellipse({way * (46 + 40 * part + i * 3), -50 - 46 * part + 60 * part * part},
                  Size{11, 16} * (1 - part), 0x7FD0F2_rgb, way * 30);
  }
}

void DrawSplosh(Painter& paint, float seconds) {
  for (int i = 0; i < 16; i++) {
    const float way = (i - 7.5f) * 38;
    const Vector2 at{way * seconds * 3,
                     30 - (360 + i * 53 % 190) * seconds + 1100 * seconds * seconds};
    paint.Ellipse(at, Size{1, 1} * ((14 + i % 4 * 5) * (1 - seconds / .55f)), 0xF2F2F2_rgb);
  }
}

void DrawDust(Painter& paint, float seconds) {
  const float part = EaseOut(std::min(1.f, seconds / .4f));
  for (int i = 0; i < 8; i++) {
    const float way = i < 4 ? -1 : 1, far = 50 + (60 + i % 4 * 24) * part;
    paint.SoftSpot({way * far, 58.f - i % 4 * 9}, Size{66, 46} * (.5f + .5f * part),
                   white.Faded(.8f * (1 - part)), .3f);
  }
}

}  // namespace minigames::splat_things

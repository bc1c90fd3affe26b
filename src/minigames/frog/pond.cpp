#include "minigames/frog/pond.h"

namespace minigames::frog {
using namespace app::look;
using namespace palette;
using engine::Mix;

namespace {

constexpr Color skinLight = 0xB5EA84_rgb;

void LilyPad(Painter& paint, Vector2 at, float size, float degrees, bool blooms) {
  const auto place = paint.Place(at, degrees, size);
  paint.Ellipse({6, 14}, {190, 180}, (0x14596B_rgb).Faded(.28f));
  constexpr char pad[] = R"(<svg viewBox='0 0 200 190'>
    <path d='M100 92 L150 12 C182 36 196 62 192 98 C188 148 148 182 100 182 C48 182 8 146 8 96
      C8 46 48 8 98 8 C112 8 122 10 132 13 Z' fill='#6cc784' stroke='#3f9e67' stroke-width='6'
      stroke-linejoin='round'/></svg>)";
  paint.Svg(pad, {0, 0}, {200, 190});
  for (int i = 0; i < 7; i++) {
    const auto vein = paint.Place({0, 0}, 70 + i * 40);
    paint.Line({0, -8}, {0, -70}, 4, (0x9BE0A8_rgb).Faded(.8f));
  }
  if (!blooms) return;
  for (int ring = 0; ring < 2; ring++)
    for (int i = 0; i < 8; i++) {
      const auto petal = paint.Place({-34, 30}, i * 45 + ring * 22);
      paint.Ellipse({0, ring ? -16.f : -27}, {20, ring ? 32.f : 42},
                    ring ? Fill{0xFFE3EC_rgb} : Fill{white, 0xFFB9CF_rgb});
    }
  paint.Ellipse({-34, 30}, {18, 18}, sun);
}

}  // namespace

void DrawPond(Painter& paint, float width) {
  const float middle = width / 2;
  paint.Gradient({middle, 360}, {width, 720}, {0x58C3CF_rgb, 0x2F97B5_rgb});
  paint.SoftSpot({middle, 360}, {1000, 800}, (0x9DEBE2_rgb).Faded(.55f));
  for (int i = 0; i < 34; i++) {
    const Vector2 at{std::fmod(i * 211.f, width), std::fmod(i * 97.f, 720.f)};
    paint.Arc(at, 22.f + i % 3 * 9, 4, 180 + i % 2 * 20, 70, white.Faded(.22f));
  }
  for (auto [x, y, turn] : {std::tuple{-330.f, 600.f, 30.f}, {250, 120, 200}, {520, 470, 110}}) {
    const auto fish = paint.Place({middle + x, y}, turn, .8f);
    paint.Ellipse({0, 0}, {38, 92}, (0xFF9A6B_rgb).Faded(.4f));
    paint.Ellipse({0, 54}, {44, 26}, (0xFF9A6B_rgb).Faded(.35f));
  }
  LilyPad(paint, {middle - 470, 150}, 1.05f, 20, true);
  LilyPad(paint, {middle + 490, 196}, .9f, 150, false);
  LilyPad(paint, {middle - 400, 640}, .85f, 250, false);
  LilyPad(paint, {middle + 250, 700}, .8f, 60, true);
  if (width > 1400) LilyPad(paint, {middle + 730, 420}, 1, 300, true);
  for (float side : {-1.f, 1.f})
    for (int i = 0; i < 6; i++) {
      const float x = middle + side * (middle - 6 - i * 22);
      const Painter::Knot reed[] = {
          {{x, 740}, 22, 0x3F9E67_rgb},
          {{x - side * (26 + i * 6), 640.f - i * 17 % 50}, 4, 0x8ED98A_rgb}};
      paint.Polyline(reed);
    }
}

void DrawLeaf(Painter& paint) { LilyPad(paint, {0, 0}, 1.75f, 118, false); }

void DrawFrog(Painter& paint) {
  for (float side : {-1.f, 1.f}) {
    for (auto [knee, foot] :
         {std::pair{Vector2{76, 56}, Vector2{64, 96}}, {{62, -30}, {72, -72}}}) {
      paint.Curve({side * 30, knee.y}, {side * (knee.x + 16), knee.y}, {side * foot.x, foot.y}, 26,
                  skinRim);
      paint.Curve({side * 30, knee.y - 3}, {side * (knee.x + 16), knee.y - 3},
                  {side * foot.x, foot.y - 3}, 20, skin);
      for (float toe : {-13.f, 0.f, 13.f})
        paint.Ellipse({side * foot.x + toe, foot.y - 12 - (toe == 0 ? 5 : 0)}, {14, 20}, skin);
    }
  }
  paint.Superellipse({0, 14}, {124, 150}, 2.4f, {skinLight, skin, skinRim, 6});
  for (auto spot : {Vector2{-26, 44}, {22, 30}, {2, 66}, {-8, 8}})
    paint.Ellipse(spot, {20, 17}, skinRim.Faded(.35f));
  paint.Arc({0, -36}, 36, 6, 0, 120, skinRim);
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 38, -38}, {48, 48}, {skinLight, skin, skinRim, 4});
    paint.Ellipse({side * 38, -44}, {34, 34}, white);
    paint.Ellipse({side * 37, -51}, {19, 20}, ink);
    paint.Ellipse({side * 37 - 4, -55}, {7, 7}, white);
  }
}

void DrawTongue(Painter& paint, float length) {
  if (length < 2) return;
  paint.Line({0, -30}, {0, -length}, 26, 0xC9506B_rgb);
  paint.Line({0, -30}, {0, -length}, 20, tongueColor);
  paint.Ellipse({0, -length}, {46, 46}, {0xFFA3B3_rgb, tongueColor, 0xC9506B_rgb, 4});
}

void DrawBeetle(Painter& paint, Color color, float seconds) {
  const float beat = 12 * std::sin(seconds * 60);
  paint.SoftSpot({16, 60}, {130, 70}, (0x14596B_rgb).Faded(.35f), .2f);
  for (float side : {-1.f, 1.f})
    paint.Ellipse({side * 62, 4}, {74, 46}, white.Faded(.65f), side * (18 + beat));
  for (float side : {-1.f, 1.f})
    paint.Curve({side * 10, -52}, {side * 16, -80}, {side * 32, -80}, 5, ink);
  paint.Ellipse({0, -40}, {66, 50}, {softInk, ink});
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 17, -50}, {20, 22}, white);
    paint.Ellipse({side * 17, -54}, {10, 11}, ink);
  }
  paint.Ellipse({0, 10}, {118, 108}, {Mix(color, white, .35f), color, Mix(color, ink, .45f), 6});
  paint.Ellipse({0, 12}, {96, 72}, {white, cream});
}

namespace {

void FrogFace(Painter& paint, Fill fill, Color rim) {
  paint.SoftBox({0, 26}, {330, 270}, 130, 26, ink.Faded(.3f));
  for (float side : {-1.f, 1.f}) paint.Ellipse({side * 84, -104}, {112, 112}, fill);
  paint.Superellipse({0, 10}, {330, 250}, 2.5f, fill);
  for (float side : {-1.f, 1.f}) paint.Ellipse({side * 14, -18}, {9, 12}, rim);
}

}  // namespace

void DrawFullFrog(Painter& paint) {
  FrogFace(paint, {skinLight, skin, skinRim, 8}, skinRim);
  for (float side : {-1.f, 1.f}) {
    paint.Arc({side * 84, -92}, 28, 11, 0, 150, ink);
    paint.SoftSpot({side * 112, 26}, {80, 54}, coral.Faded(.6f), .2f);
  }
  paint.Arc({0, -24}, 84, 11, 180, 124, ink);
  paint.Ellipse({22, 66}, {62, 46}, {0xFFA3B3_rgb, tongueColor});
  paint.Emoji("👑", {0, -166}, 92);
}

void DrawSickFrog(Painter& paint) {
  FrogFace(paint, {0xD9E88A_rgb, 0xB9CF62_rgb, 0x86993A_rgb, 8}, 0x86993A_rgb);
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 84, -104}, {76, 80}, white);
    paint.Ellipse({side * 84 + 6, -92}, {24, 26}, ink);
    paint.Line({side * 122, -136}, {side * 48, -152}, 11, 0x86993A_rgb);
  }
  paint.Arc({0, 92}, 56, 11, 0, 130, ink);
  const Painter::Knot tongue[] = {{{-4, 46}, 56, tongueColor}, {{-10, 108}, 52, tongueColor}};
  paint.Polyline(tongue);
  paint.Line({-6, 50}, {-9, 96}, 5, 0xC9506B_rgb);
}

}  // namespace minigames::frog

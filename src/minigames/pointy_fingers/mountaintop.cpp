#include "minigames/pointy_fingers/mountaintop.h"

namespace minigames::pointy_fingers {
using namespace app::look;
using namespace palette;
using engine::Mix;
using enum Mood;

// ---------------------------------------------------------------- the place

namespace {

void CloudSea(Painter& paint, float width, float top, float size, Fill color) {
  for (int i = 0; i * size * .6f < width + size; i++)
    paint.Ellipse({i * size * .6f, top + size * .3f + i * 47 % 34}, {size, size * .6f}, color);
  paint.Gradient({width / 2, top + size * .45f + 300}, {width, 600}, color.bottom);
}

void Peak(Painter& paint, Vector2 top, float wide, Color color) {
  const Color light = Mix(color, white, .35f);
  paint.RoundBox({top.x + wide * .3f, top.y + 390}, {wide * .8f, 600}, wide * .3f, {color, light});
  paint.RoundBox({top.x, top.y + 300}, {wide, 600}, wide * .42f, {color, light});
  const Color pine = Mix(color, 0x3E7F86_rgb, .55f);
  for (int i = -1; i <= 1; i++)
    paint.Ellipse({top.x + i * wide * .26f, top.y + 8 + i * i * 10}, {wide * .46f, wide * .22f},
                  pine);
  paint.Line(top + Vector2{0, 4}, top + Vector2{wide * .1f, -wide * .3f}, wide * .05f, pine);
  paint.Ellipse(top + Vector2{wide * .16f, -wide * .32f}, {wide * .5f, wide * .15f}, pine);
}

}  // namespace

void DrawSun(Painter& paint) {
  paint.Figure("sun", {920, 920}, [&] {
    paint.SoftSpot({0, 0}, {920, 920}, (0xFFE9A0_rgb).Faded(.8f), .2f);
    for (int i = 0; i < 18; i++) {
      const auto ray = paint.Place({0, 0}, i * 20.f);
      const Painter::Knot knots[] = {{{0, -190}, 22, (0xFFF9DC_rgb).Faded(.8f)},
                                     {{0, -450}, 90, (0xFFF9DC_rgb).Faded(0)}};
      paint.Polyline(knots);
    }
    paint.Ellipse({0, 0}, {400, 400}, {0xFFFBE0_rgb, 0xFFC85A_rgb});
  });
}

void DrawPeaks(Painter& paint, float width) {
  const float middle = width / 2;
  for (int i = 0; i < 8; i++) {  // on both sides of the sun
    const float away = 240.f + i / 2 * 190, x = i % 2 ? away : -away;
    Peak(paint, {middle + sunPlace.x + x, 330.f - i * 71 % 130}, 84.f + i * 37 % 50, 0xA596D3_rgb);
  }
  CloudSea(paint, width, 432, 250, {0xFBDDE6_rgb, 0xE9C3E0_rgb});
  Peak(paint, {middle - 660, 430}, 150, 0x8C82C4_rgb);
  Peak(paint, {middle + 650, 400}, 140, 0x8C82C4_rgb);
  CloudSea(paint, width, 560, 340, {0xFFEDEC_rgb, 0xE3C6E8_rgb});
}

void DrawDawn(Painter& paint, float width) {
  SkyGradient(paint, width, {0x7F8ED6_rgb, 0xB9A6E3_rgb, 0xF7BFD3_rgb, 0xFFE3CF_rgb},
              {0, 190, 390, 560});
  {
    const auto place = paint.Place({width / 2 + sunPlace.x, 360 - sunPlace.y});
    DrawSun(paint);
  }
  DrawPeaks(paint, width);
}

void DrawRain(Painter& paint, float seconds) {
  const auto [width, height] = engine::Canvas::GetSize();
  for (int i = 0; i < 80; i++) {
    const float fallen = i * 97 + seconds * (700 + i % 3 * 120);
    const Vector2 at{(std::fmod(i * .618f, 1.f) - .5f) * width,
                     std::fmod(fallen, height + 80) - height / 2 - 40};
    paint.Line(at, at + Vector2{-5, 32}, 4, (0xDCE9FF_rgb).Faded(.65f));
  }
}

void DrawRock(Painter& paint) {
  paint.RoundBox({0, 150}, {210, 300}, 40, {0x9C86BF_rgb, 0x6F5FA0_rgb});
  paint.RoundBox({0, 4}, {236, 34}, 17, {0x8FD3A8_rgb, 0x55AC8C_rgb, 0x3A8577_rgb, 5});
  paint.RoundBox({0, -2}, {206, 16}, 8, {0xFFD76B_rgb, 0xF2B33D_rgb, 0xC98426_rgb, 4});  // a mat
  paint.RoundBox({0, 46}, {184, 48}, 16, {white, cream, 0x5D4E90_rgb, 4});
}

void Lantern::Draw(Painter& paint) {
  constexpr float wide = 2 * radius;
  const Color color = sides[side];
  if (glows) paint.SoftSpot({0, 0}, {wide * 1.6f, wide * 1.6f}, 0xFFE27A_rgb, .6f);
  for (float end : {1 - radius, radius - 1})
    paint.RoundBox({0, end}, {36, 11}, 4, Mix(color, ink, .45f));
  paint.Ellipse({0, 0}, {wide, wide - 6}, {Mix(color, white, .2f), color});
  if (!glows) paint.Ellipse({0, 0}, {wide - 11, wide - 17}, {white, 0xFFF1E0_rgb});
  for (float rib : {.36f, .72f})
    paint.Ellipse({0, 0}, {wide * rib, wide - 17}, (glows ? white : color).Faded(.07f));
}

// ---------------------------------------------------------------- the orangutan

namespace {

constexpr Color fur = 0xE9773A_rgb, furLight = 0xFFA257_rgb, furRim = 0xA9472B_rgb;
constexpr Color skin = 0x8F6470_rgb, skinLight = 0xF4CDB0_rgb;

/// A strand of hair that ends in a point.
void Strand(Painter& paint, Vector2 from, Vector2 to, float thickness, Color color) {
  const Painter::Knot knots[] = {{from, thickness, color}, {to, 3, color}};
  paint.Polyline(knots);
}

void DrawEyes(Painter& paint, Mood mood) {
  const bool blinks = std::fmod(float(engine::loop.time), 3.1f) < .13f;
  for (float side : {-1.f, 1.f}) {
    const Vector2 eye{side * 33, -12};
    paint.Ellipse(eye, {58, 56}, Mix(skin, skinLight, .55f));
    if (mood == Happy || blinks) {
      const float up = mood == Happy ? 1 : -1;
      paint.Arc(eye + Vector2{0, 8 * up}, 15, 7, 90 - 90 * up, 140, ink);
      continue;
    }
    paint.Ellipse(eye, {38, 40}, white);
    paint.Ellipse(eye + Vector2{-side * 2, 3}, {25, 28}, ink);
    paint.Ellipse(eye + Vector2{-5, -5}, {9, 9}, white);
    if (mood == Sad)
      paint.Line(eye + Vector2{-side * 20, -32}, eye + Vector2{side * 20, -20}, 8, furRim);
  }
}

void DrawMouth(Painter& paint, Mood mood) {
  paint.Ellipse({0, 42}, {126, 82},
                {Mix(skinLight, white, .3f), skinLight, Mix(skinLight, skin, .5f), 4});
  for (float side : {-1.f, 1.f}) paint.Ellipse({side * 9, 18}, {9, 7}, skin);
  if (mood == Neutral) return paint.Arc({0, 12}, 38, 6, 180, 90, ink);
  if (mood == Sad) return paint.Arc({0, 78}, 26, 6, 0, 100, ink);
  paint.RoundBox({0, 50}, {74, 44}, 21, 0x7A2E45_rgb);
  paint.RoundBox({0, 35}, {52, 13}, 5, white);
  paint.Ellipse({0, 63}, {38, 16}, coral);
}

}  // namespace

void Head::Draw(Painter& paint) {
  const float wet = mood == Sad;  // then its hair hangs
  for (int i = -3; i <= 3; i++) {
    Strand(paint, {i * 15.f, -70}, {i * (26 + 14 * wet), i * i * 3 - 118 + 40 * wet}, 30, fur);
    Strand(paint, {i * 20.f, 66}, {i * 24.f, 128.f - i * i * 5}, 34, furRim);
    Strand(paint, {i * 20.f, 60}, {i * 22.f, 118.f - i * i * 5}, 34, fur);
  }
  paint.Ellipse({0, 0}, {206, 188}, {furLight, fur, furRim, 6});
  for (float side : {-1.f, 1.f})
    paint.Ellipse({side * 50, 12}, {104, 128}, {Mix(skin, white, .18f), skin}, -side * 8);
  DrawEyes(paint, mood);
  DrawMouth(paint, mood);
  for (int i = -2; i <= 2 && wet; i++)
    Strand(paint, {i * 20.f, -66.f + i * i * 3}, {i * 23.f, -30.f + i * i * 3}, 15, fur);
  paint.Curve({-88, -44}, {0, -96}, {88, -44}, 26, 0xE8DFF5_rgb);  // a sweatband
  paint.Curve({-88, -48}, {0, -100}, {88, -48}, 24, white);
  paint.Curve({-88, -48}, {0, -100}, {88, -48}, 8, sides[0]);
}

void DrawBody(Painter& paint) {
  paint.Ellipse({0, 118}, {214, 236}, {furLight, fur, furRim, 6});
  paint.Ellipse({0, 140}, {140, 150}, {0xFFCB92_rgb, 0xFFB573_rgb});
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 62, 212}, {142, 62}, {furLight, fur, furRim, 6}, side * 8);
    paint.Ellipse({-side * 34, 226}, {74, 34}, {skinLight, Mix(skinLight, skin, .3f)}, side * 10);
    for (int toe = 0; toe < 4; toe++)
      paint.Ellipse({-side * (62.f + toe * 4), 214.f + toe * 8}, {17, 12}, skinLight);
  }
}

void LongArm::LateUpdate() {
  const float before = std::exchange(angle, node.rotation.EulerAngles().z);
  const float bend = std::clamp(6 * std::remainder(before - angle, 360.f), -56.f, 56.f);
  lag += (bend - lag) * std::min(1.f, float(engine::loop.delta) * 10);
}

void LongArm::Draw(Painter& paint) {
  const Vector2 wrist{0, length - 96}, elbow{lag, length * .3f};
  paint.Curve({0, 0}, elbow, wrist, 61, furRim);
  paint.Curve({0, 0}, elbow, wrist, 54, fur);

  const float thumb = side ? -1 : 1;  // a hand of foam, as in a stadium
  const Color foam = Mix(sides[side], white, .12f), rim = Mix(sides[side], ink, .35f);
  for (const auto& [wider, color] : {std::pair{8.f, rim}, {0.f, foam}}) {
    paint.Line(wrist + Vector2{thumb * 20, 24}, wrist + Vector2{thumb * 42, 42}, 22 + wider, color);
    paint.Line(wrist + Vector2{thumb * 9, 30}, {thumb * 3, length - 12}, 25 + wider, color);
    paint.RoundBox(wrist + Vector2{0, 22}, {66 + wider, 58 + wider}, 20 + wider / 2, color);
  }
  for (int i = 0; i < 2; i++) {
    const Vector2 fold = wrist + Vector2{-thumb * (4.f + i * 13), 50};
    paint.Line(fold, fold - Vector2{0, 20}, 4, rim);
  }
  paint.RoundBox(wrist - Vector2{0, 6}, {72, 17}, 8, {white, cream, rim, 2});
}

void SignFace::Draw(Painter& paint) {
  if (mood == Neutral) return;
  for (float side : {-1.f, 1.f}) {
    if (mood == Happy) {
      paint.Arc({side * 44, -18}, 17, 9, 180, 170, deepLeaf);
      continue;
    }
    paint.Arc({side * 32, 8}, 14, 7, 180, 300, coral);
    paint.Ellipse({side * 32, 6}, {12, 12}, coral);
    paint.RoundBox({side * 32, -12}, {41, 7}, 3, coral);
    paint.Arc({side * 40, 0}, 40, 7, side * 90, 90, coral);
  }
  if (mood == Happy) return paint.Arc({0, -4}, 22, 9, 180, 170, deepLeaf);
  paint.RoundBox({0, 26}, {25, 7}, 3, coral);
}

}  // namespace minigames::pointy_fingers

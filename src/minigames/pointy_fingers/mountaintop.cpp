#include "minigames/pointy_fingers/mountaintop.h"

namespace minigames::pointy_fingers {
using namespace app::look;
using namespace palette;
using engine::Mix;

// ---------------------------------------------------------------- the place

namespace {

constexpr Color fur = 0xF08A3C_rgb, furLight = 0xFFB066_rgb, furRim = 0xB8562A_rgb;
constexpr Color skin = 0xB98276_rgb, skinLight = 0xF3CDB4_rgb;

void CloudSea(Painter& paint, float width, float top, float size, Color color) {
  for (int i = 0; i * size * .7f < width + size; i++)
    paint.Ellipse({i * size * .7f, top + i * 53 % 40}, {size, size * .5f}, color);
  paint.Gradient({width / 2, top + 200}, {width, 400}, color);
}

void Peak(Painter& paint, Vector2 top, float width, Color color) {
  paint.RoundBox({top.x, top.y + 300}, {width, 600}, width * .42f, {Mix(color, white, .25f), color});
}

}  // namespace

void DrawDawn(Painter& paint, float width) {
  SkyGradient(paint, width, {0x8C8FD9_rgb, 0xC9A7E0_rgb, 0xFFC9D2_rgb, 0xFFE9D6_rgb},
              {0, 240, 460, 640});
}

void DrawPeaks(Painter& paint, float width) {
  const float middle = width / 2;
  Peak(paint, {middle - 470, 300}, 120, 0xB7A3DA_rgb);
  Peak(paint, {middle + 430, 260}, 150, 0xB7A3DA_rgb);
  CloudSea(paint, width, 560, 260, 0xF7E3F0_rgb);
  CloudSea(paint, width, 640, 330, 0xFFF6F4_rgb);
}

void DrawSun(Painter& paint) {
  paint.SoftSpot({0, 0}, {520, 520}, (0xFFE48A_rgb).Faded(.7f), .2f);
  paint.Ellipse({0, 0}, {210, 210}, {0xFFF0A8_rgb, 0xFFC94A_rgb});
}

void DrawRain(Painter& paint, float seconds) {
  const auto [width, height] = engine::Canvas::GetSize();
  for (int i = 0; i < 70; i++) {
    const float y = std::fmod(i * 97 + seconds * (700 + i % 3 * 120), height + 80) - height / 2 - 40;
    const float x = std::fmod(i * 173.f, width) - width / 2;
    paint.Line({x, y}, {x - 6, y + 34}, 4, (0xDCE9FF_rgb).Faded(.7f));
  }
}

// ---------------------------------------------------------------- the lanterns

namespace {

void DrawLantern(Painter& paint, Color color, bool glows) {
  constexpr float wide = 2 * lanternRadius;
  if (glows) paint.SoftSpot({0, 0}, {wide * 2.2f, wide * 2.2f}, (0xFFE48A_rgb).Faded(.9f), .3f);
  paint.RoundBox({0, wide / 2}, {34, 12}, 5, Mix(color, ink, .35f));
  paint.Ellipse({0, 0}, {wide, wide},
                glows ? Fill{color, Mix(color, ink, .15f), Mix(color, ink, .4f), 4}
                      : Fill{white, Mix(color, white, .7f), color, 4});
}

template <int side, bool glows>
engine::Sprite Lantern() {
  return {"lantern", Size{2, 2} * lanternRadius,
          [](Painter& paint) { DrawLantern(paint, sides[side], glows); }};
}

}  // namespace

const engine::Sprite lanterns[2][2] = {{Lantern<0, false>(), Lantern<0, true>()},
                                       {Lantern<1, false>(), Lantern<1, true>()}};

// ---------------------------------------------------------------- the orangutan

void DrawBody(Painter& paint) {
  paint.RoundBox({0, 420}, {300, 360}, 70, {0xA58BC4_rgb, 0x7F69A8_rgb});
  paint.Ellipse({0, 130}, {220, 260}, {furLight, fur, furRim, 6});
  for (float side : {-1.f, 1.f}) paint.Ellipse({side * 60, 236}, {150, 60}, {furLight, fur, furRim, 6});
}

namespace {

enum Mood { Neutral, Happy, Sad };

template <Mood mood>
void DrawHead(Painter& paint) {
  paint.Ellipse({0, 0}, {210, 190}, {furLight, fur, furRim, 6});
  paint.Ellipse({0, 14}, {200, 130}, {Mix(skin, white, .2f), skin});
  paint.Ellipse({0, 44}, {120, 84}, skinLight);
  for (float side : {-1.f, 1.f}) {
    const Vector2 eye{side * 34, -8};
    if (mood == Happy) {
      paint.Arc(eye, 14, 7, 0, 150, ink);
      continue;
    }
    paint.Ellipse(eye, {28, 32}, ink);
    paint.Ellipse(eye + Vector2{-4, -6}, {10, 10}, white);
    if (mood == Sad)
      paint.Line(eye + Vector2{-side * 16, -32}, eye + Vector2{side * 16, -22}, 7, furRim);
  }
  if (mood == Happy)
    paint.Ellipse({0, 54}, {60, 34}, ink);
  else
    paint.Arc({0, mood == Sad ? 74 : 30}, 24, 6, mood == Sad ? 0 : 180, 110, ink);
}

template <Mood mood>
engine::Sprite Head() {
  return {"head", {210, 190}, DrawHead<mood>};
}

}  // namespace

const engine::Sprite heads[] = {Head<Neutral>(), Head<Happy>(), Head<Sad>()};

void ArmPicture::LateUpdate() {
  const float now = node.rotation.EulerAngles().z;
  const float turned = std::remainder(now - std::exchange(angle, now), 360.f);
  lag += (std::clamp(turned * 6, -60.f, 60.f) - lag) * std::min(1.f, float(engine::loop.delta) * 9);
}

void ArmPicture::Draw(Painter& paint) {
  const Vector2 wrist{0, armLength - 60}, bend{lag * 1.6f, armLength * .45f};
  paint.Curve({0, 6}, bend + Vector2{0, 6}, wrist + Vector2{0, 6}, 54, furRim);
  paint.Curve({0, 0}, bend, wrist, 54, fur);
  paint.RoundBox(wrist, {58, 24}, 10, sides[side]);
  paint.Line(wrist + Vector2{0, 30}, {0, armLength - 8}, 17, skin);
  paint.Ellipse(wrist + Vector2{0, 26}, {54, 48}, {Mix(skin, white, .2f), skin});
}

// ---------------------------------------------------------------- the sign

const engine::Sprite signFaces[] = {
    {"grumpy", {200, 80}, [](Painter& paint) {
       for (float side : {-1.f, 1.f}) {
         paint.Ellipse({side * 34, 0}, {32, 32}, coral);
         paint.Ellipse({side * 34, 4}, {14, 14}, white);
         paint.Line({side * 52, -26}, {side * 16, -14}, 7, coral);
       }
       paint.Line({-14, 24}, {14, 24}, 7, coral);
     }},
    {"glad", {200, 80}, [](Painter& paint) {
       for (float side : {-1.f, 1.f}) paint.Arc({side * 40, -14}, 15, 8, 180, 170, deepLeaf);
       paint.Arc({0, 0}, 20, 8, 180, 170, deepLeaf);
     }}};

}  // namespace minigames::pointy_fingers

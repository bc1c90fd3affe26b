#include "minigames/hamburger/picnic.h"

#include "engine/tween.h"

namespace minigames::hamburger {
using namespace app::look;
using namespace palette;
using engine::Mix;

const std::array<Filling, 6> fillings{{
    {Filling::Holes, 0xFFE58A_rgb, 0xFFCB45_rgb, 0xD99A1E_rgb},  // cheese
    {Filling::Slice, 0xFF8E7A_rgb, 0xF2604F_rgb, 0xB83A36_rgb},  // tomato
    {Filling::Waves, 0xB5E86F_rgb, 0x7CC84A_rgb, 0x4C9438_rgb},  // salad
    {Filling::Slice, 0xFFC2C4_rgb, 0xF79CA6_rgb, 0xC9697B_rgb},  // ham
    {Filling::Slice, 0xD8F2B4_rgb, 0xA8D97E_rgb, 0x5F9E4A_rgb},  // cucumber
    {Filling::Waves, 0xD9B3E6_rgb, 0xB684CF_rgb, 0x84559E_rgb},  // red cabbage
}};

// ---------------------------------------------------------------- the place

void DrawPicnic(Painter& paint, float width) {
  const float middle = width / 2;
  SkyGradient(paint, width, {0x8ED8F8_rgb, 0xBDE9FA_rgb, 0xEAF8EE_rgb, 0xDDF3C0_rgb},
              {0, 220, 430, 720});
  for (int i = 0; i < 4; i++) {
    const Vector2 cloud{std::fmod(110.f + i * 430, width + 80), 96.f + i * 53 % 120};
    paint.Ellipse(cloud, {190, 52}, white.Faded(.8f));
    paint.Ellipse(cloud + Vector2{-20, -24}, {94, 66}, white.Faded(.8f));
  }
  paint.Ellipse({middle - 420, 640}, {1000, 470}, {0xA6DB8C_rgb, 0x7CC374_rgb});
  paint.Ellipse({middle + 460, 660}, {1100, 430}, {0x93D283_rgb, 0x6BB86C_rgb});
  for (float x : {-560.f, -400.f, 410.f, 590.f}) {
    paint.RoundBox({middle + x, 440}, {26, 120}, 10, 0x9A6B47_rgb);
    paint.Ellipse({middle + x, 350}, {140, 170}, {0x7FCB6E_rgb, 0x4FA35C_rgb});
    paint.Ellipse({middle + x - 24, 322}, {70, 76}, (0xA9E38C_rgb).Faded(.7f));
  }
  paint.Ellipse({middle, 980}, {width * 1.8f, 900}, {0x8FD06F_rgb, 0x58A957_rgb});
  for (int i = 0; i < 18; i++)
    paint.Emoji(i % 3 ? "🌼" : "🌷", {std::fmod(i * 173.f, width), 590.f + i * 47 % 120}, 24);
}

// ---------------------------------------------------------------- the sandwich

namespace {

void Ants(Painter& paint) {
  const float step = float(engine::loop.time) * 30;
  for (int i = -1; i <= 1; i++) {
    const auto ant = paint.Place({i * 84.f, 46 + 3 * std::sin(step / 2 + i)});
    for (int leg = -1; leg <= 1; leg++)
      for (float side : {-1.f, 1.f})
        paint.Line({leg * 12.f, 4}, {leg * 14 + 7 * std::sin(step + leg * 2 + side), 24}, 4, ink);
    for (float x : {-22.f, 0.f, 22.f}) paint.Ellipse({x, 0}, {26, 20}, {0x6B4A6E_rgb, ink});
    paint.Ellipse({26, -3}, {7, 7}, white);
  }
}

void DrawFilling(Painter& paint, const Filling& filling) {
  const auto& [cut, light, body, rim] = filling;
  const Fill fill{light, body, rim, 6};
  if (cut == Filling::Waves)
    for (int i = -5; i <= 5; i++) paint.Ellipse({i * 25.f, i % 2 ? 14.f : 9}, {46, 40}, fill);
  paint.RoundBox({0, -4},
                 {fillingSize.width - (cut == Filling::Waves ? 24 : 0), fillingSize.height - 10},
                 22, fill);
  if (cut == Filling::Holes)
    for (float x : {-104.f, -70.f, 78.f, 108.f})
      paint.Ellipse({x, x < -80 || x > 100 ? -10.f : 6}, {22, 17}, {rim, Mix(rim, body, .4f)});
  paint.RoundBox({0, -22}, {fillingSize.width - 60, 6}, 3, white.Faded(.5f));
  paint.RoundBox({0, -3}, {112, 48}, 22, {white, cream});
}

/// The hippo fills half the screen: it moves, with the bees before it, in every third frame.
float Moment() { return std::floor(float(engine::loop.time) * 20) / 20; }

/// What never moves, around its middle.
void Still(Painter& paint, const std::string& name, Size size, const std::function<void()>& draw) {
  const auto corner = paint.Place({size.width / -2, size.height / -2});
  paint.Cached(name, size, [&] {
    const auto middle = paint.Place({size.width / 2, size.height / 2});
    draw();
  });
}

}  // namespace

void FillingPicture::Draw(Painter& paint) {
  if (hasAnts) Ants(paint);
  paint.Figure("filling " + std::to_string(filling - &fillings[0]), {size.width + 50, 84},
               [&] { DrawFilling(paint, *filling); });
}

void DrawBunTop(Painter& paint) {
  paint.Figure("upper bun", {300, 104}, [&] {
    paint.Superellipse({0, 2}, {bunSize.width, bunSize.height - 6}, 2.6f,
                       {0xFFD591_rgb, 0xE99A45_rgb, 0xB86A28_rgb, 7});
    for (int i = 0; i < 9; i++)
      paint.Ellipse({i * 26.f - 104, -16.f + std::abs(i - 4) * 4 - i % 2 * 12}, {15, 9},
                    0xFFF3D6_rgb, i * 37);
  });
}

void DrawPlate(Painter& paint) {
  paint.Figure("plate", {420, 160}, [&] {
    paint.Ellipse({0, 44}, {400, 44}, {white, 0xDCE6F5_rgb, 0xB3C2DC_rgb, 7});
  });
}

void DrawBunBottom(Painter& paint) {
  paint.Figure("lower bun", {300, 90}, [&] {
    paint.RoundBox({0, 8}, {280, 56}, 26, {0xFFD591_rgb, 0xE99A45_rgb, 0xB86A28_rgb, 7});
    paint.RoundBox({0, -14}, {264, 14}, 7, 0xFFF0CF_rgb);
  });
}

void DrawBees(Painter& paint) {
  const float time = Moment();
  for (float side : {-1.f, 1.f}) {
    const auto bee = paint.Place({side * 158, 5 * std::sin(time * 5 + side)});
    for (int i = 0; i < 2; i++)
      paint.Ellipse({side * (6.f + i * 16), -36}, {26, 46}, white.Faded(.8f),
                    side * (14 + i * 24) + 16 * std::sin(time * 45));
    paint.Ellipse({side * 10, 0}, {66, 50}, {0xFFE271_rgb, sun, 0xD48A14_rgb, 4});
    for (float x : {10.f, 26.f}) paint.RoundBox({side * x, 0}, {8, 42}, 4, ink);
    paint.Ellipse({side * -8, -6}, {11, 13}, ink);
    paint.Ellipse({side * -10, -9}, {4, 4}, white);
  }
}

// ---------------------------------------------------------------- the hippo

void Hippo::Eat() {
  mood = Full;
  engine::Tween::Sequence(*this)
      .Append(engine::Tween::Value(*this, opening, 1, .25f).Eases(engine::Ease::OutBack))
      .Wait(.3f)
      .Append(engine::Tween::Value(*this, opening, 0, .15f))
      .Append(engine::Tween::Value(*this, opening, .25f, .12f).Loops(8, true));
}

void Hippo::Draw(Painter& paint) {
  const Color light = 0xF3C4BC_rgb, body = 0xD9978F_rgb, rim = 0xA0605F_rgb;
  const Fill skin{light, body, rim, 8};
  const float time = Moment(), lift = opening * 130;
  {
    const auto belly = paint.Place({0, 330});
    Still(paint, "hippo's belly", {836, 576}, [&] { paint.Ellipse({0, 0}, {820, 560}, skin); });
  }
  paint.RoundBox({0, 236 + opening * 40}, {480, 170}, 84, skin);  // its lower jaw
  if (opening > .02f) {
    paint.RoundBox({0, 206}, {430, 120 + lift * 1.6f}, 60, {0x8E2F4B_rgb, 0xC4526B_rgb});
    paint.Ellipse({0, 262}, {260, 90}, {0xFF9DA8_rgb, 0xEC6F80_rgb});
  }
  const auto head = paint.Place({0, -lift});
  for (float side : {-1.f, 1.f}) {
    const float twitch = 10 * std::max(0.f, std::sin(time * 1.7f + side));
    paint.Ellipse({side * 236, -112}, {84, 92}, skin, side * (30 + twitch));
    paint.Ellipse({side * 234, -106}, {44, 52}, 0xF3A9C4_rgb, side * (30 + twitch));
  }
  Still(paint, "hippo's head", {640, 480}, [&] {
    paint.RoundBox({0, 20}, {520, 300}, 140, skin);
    paint.RoundBox({0, 136}, {620, 180}, 88, {0xFAD8CF_rgb, 0xE6ADA2_rgb, rim, 8});
    for (float side : {-1.f, 1.f}) {
      paint.Ellipse({side * 238, 96}, {36, 24}, rim, side * 20);
      paint.SoftSpot({side * 266, 150}, {90, 70}, coral.Faded(.55f), .2f);
    }
  });
  for (float side : {-1.f, 1.f}) {
    const Vector2 eye{side * 196, -34};
    if (mood == Full) {
      paint.Arc(eye + Vector2{0, 10}, 28, 11, 0, 160, ink);
      continue;
    }
    paint.Ellipse(eye, {86, 92}, {white, 0xF1EFFF_rgb, rim, 4});
    const Vector2 look = mood == Sad ? Vector2{0, 16} : Vector2{-side * 16, 4 * std::sin(time)};
    paint.Ellipse(eye + look, {44, 50}, ink);
    paint.Ellipse(eye + look + Vector2{-8, -11}, {15, 15}, white);
    if (mood != Sad) continue;
    paint.Line(eye + Vector2{-side * 44, -66}, eye + Vector2{side * 36, -46}, 13, rim);
    const float fall = std::fmod(time + (side > 0 ? .5f : 0), 1.f);
    paint.Ellipse(eye + Vector2{side * 26, 44 + 90 * fall}, Size{20, 28} * (1 - fall * .6f),
                  0x8FDBFF_rgb);
  }
  if (mood == Hungry) {  // its mouth waters
    const float drop = std::fmod(time * .5f, 1.f);
    paint.Ellipse({-212, 226 + 60 * drop * drop}, Size{18, 30} * (1 - drop * .4f), 0x9FE3FF_rgb);
  }
}

}  // namespace minigames::hamburger

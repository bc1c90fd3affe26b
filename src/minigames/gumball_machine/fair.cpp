#include "minigames/gumball_machine/fair.h"

namespace minigames::gumball_machine {
using namespace app::look;
using namespace palette;
using engine::Mix;

const std::array<Color, 6> gumballColors{0xFF8FA3_rgb, 0xFFD257_rgb, 0x8FDE7A_rgb,
                                         0x7FD0F5_rgb, 0xC7A6F2_rgb, 0xFFAE6B_rgb};

namespace {

void Tent(Painter& paint, Vector2 foot, float size, Color color) {
  const auto place = paint.Place(foot, 0, size);
  paint.RoundBox({0, -90}, {250, 190}, 8, {white, 0xEFE4F5_rgb});
  for (float x : {-100.f, -33.f, 34.f, 101.f})
    paint.Gradient({x, -90}, {34, 190}, color.Faded(.8f));
  const auto roof = paint.Inside([&] {
    const Painter::Knot cone[] = {{{0, -330}, 4, white}, {{0, -172}, 320, white}};
    paint.Polyline(cone);
  });
  paint.Gradient({0, -250}, {330, 190}, white);
  for (int i = -2; i <= 2; i++) {
    const Painter::Knot stripe[] = {{{0, -330}, 2, color}, {{i * 66.f, -160}, 33, color}};
    paint.Polyline(stripe);
  }
}

}  // namespace

void DrawFair(Painter& paint, float width) {
  const float middle = width / 2;
  SkyGradient(paint, width, {0x9FD9F7_rgb, 0xD6ECF9_rgb, 0xFFE9D2_rgb, 0xFFD9C2_rgb},
              {0, 240, 460, 720});
  {  // a wheel, far away
    const auto wheel = paint.Place({middle + 430, 300});
    for (int i = 0; i < 8; i++) {
      const float turn = i * 45 * engine::radian;
      const Vector2 rim = Vector2{std::cos(turn), std::sin(turn)} * 150;
      paint.Line({0, 0}, rim, 5, (0xB9A7D8_rgb).Faded(.7f));
      paint.RoundBox(rim + Vector2{0, 14}, {42, 32}, 12, Mix(gumballColors[i % 6], white, .35f));
    }
    paint.Arc({0, 0}, 150, 9, 0, 360, 0xC9B8E2_rgb);
    paint.Line({0, 0}, {-70, 300}, 12, 0xC9B8E2_rgb);
    paint.Line({0, 0}, {70, 300}, 12, 0xC9B8E2_rgb);
  }
  Tent(paint, {middle - 470, 590}, 1.2f, 0xFF9C93_rgb);
  Tent(paint, {middle - 230, 580}, .8f, 0x8FD3E8_rgb);
  Tent(paint, {middle + 640, 585}, 1, 0xB79BEB_rgb);
  paint.Ellipse({middle, 1000}, {width * 1.9f, 860}, {0xA9DE8A_rgb, 0x64B368_rgb});
  for (int i = 0; i * 64 < width + 64; i++) {  // bunting
    const float x = i * 64.f, sag = 26 * std::sin(x / width * 9.4f) * std::sin(x / width * 9.4f);
    const Painter::Knot flag[] = {{{x, 20 + sag}, 36, gumballColors[i % 6]},
                                  {{x, 58 + sag}, 3, gumballColors[i % 6]}};
    paint.Polyline(flag);
  }
}

// ---------------------------------------------------------------- the machine

void GumballPicture::Draw(Painter& paint) {
  const Size ball{gumballSize, gumballSize};
  paint.Ellipse({0, 0}, ball, {Mix(color, white, .35f), color, Mix(color, ink, .3f), 3});
  paint.Ellipse({-18, -27}, {26, 14}, white.Faded(.8f), -24);
}

void DrawMachineBack(Painter& paint) {
  GroundShadow(paint, {0, 352}, {360, 50});
  paint.Ellipse({0, 0}, Size{2, 2} * (domeRadius + 12),
                {0xE9F8FF_rgb, 0xBFE4F5_rgb, 0x8FB9D6_rgb, 5});
}

void DrawMachineFront(Painter& paint) {
  const Fill red{0xFF8A7C_rgb, 0xEE5A5A_rgb, 0xAE3048_rgb, 8};
  paint.RoundBox({0, 332}, {330, 46}, 20, red);
  paint.RoundBox({0, 230}, {282, 196}, 34, red);
  paint.RoundBox({0, 140}, {330, 44}, 20, {0xFFE08A_rgb, sun, 0xC98A1C_rgb, 6});
  {
    const auto dial = paint.Place({0, 236});
    paint.Ellipse({0, 0}, {212, 212}, {0xB23A52_rgb, 0xCB4A5C_rgb, 0xFF9A8C_rgb, 3});
    for (float turn : {0.f, 180.f}) {  // arrows show the way
      const Color arrow = 0xF5D3D4_rgb;
      const auto half = paint.Place({0, 0}, turn);
      paint.Arc({0, 0}, 84, 10, 90, 80, arrow);
      const auto tip = paint.Place({0, 0}, 130);
      for (float side : {-1.f, 1.f}) paint.Line({0, -84}, {-17, -84 + side * 17}, 10, arrow);
    }
  }
  paint.RoundBox({-150, 262}, {74, 84}, 22, {0xFFE08A_rgb, sun, 0xC98A1C_rgb, 6});  // the chute
  paint.RoundBox({-154, 272}, {52, 50}, 16, {0x5A2A3E_rgb, 0x7A3A50_rgb});
  for (float side : {-1.f, 1.f})  // glass shines
    paint.Arc({0, 0}, domeRadius - 14, side < 0 ? 13 : 7, side < 0 ? -52 : 120, side < 0 ? 44 : 22,
              white.Faded(.75f));
  paint.RoundBox({0, -domeRadius - 4}, {130, 40}, 18, red);
  paint.Ellipse({0, -domeRadius - 32}, {34, 34}, {0xFFE08A_rgb, sun, 0xC98A1C_rgb, 4});
}

void DrawCrank(Painter& paint) {
  paint.Ellipse({0, 0}, {128, 128}, {0xF4F1FA_rgb, 0xC9C4DC_rgb, 0x8F89AE_rgb, 6});
  paint.Line({0, 0}, {0, -78}, 34, {0xFFF3C9_rgb, sun});
  paint.Ellipse({0, -82}, {62, 62}, {0x8FE3EA_rgb, aqua, deepAqua, 5});
  paint.Ellipse({0, 0}, {36, 36}, {0xFFE08A_rgb, 0xE9A92A_rgb});
}

// ---------------------------------------------------------------- the dragon

void Dragon::Draw(Painter& paint) {
  const float time = float(engine::loop.time), seconds = float(engine::loop.time - since);
  const Color light = 0xA8EBC3_rgb, body = 0x5CC994_rgb, rim = 0x2F8F69_rgb;
  const Fill skin{light, body, rim, 7};
  const float swell = mood == Bubble ? std::min(1.f, seconds / .9f) : 0;
  const float lift = swell * (90 + 12 * std::sin(time * 3)) *
                     (seconds > .5f ? EaseOut(std::min(1.f, seconds - .5f)) : 0);
  GroundShadow(paint, {0, 146}, {230 - lift, 34});
  const auto place = paint.Place({0, -lift});

  paint.Curve({70, 90}, {170, 130}, {150, 30 + 10 * std::sin(time * 3)}, 34, body);  // its tail
  const Painter::Knot tip[] = {{{150, 30}, 40, 0xFFB45E_rgb}, {{160, -12}, 4, 0xFFB45E_rgb}};
  paint.Polyline(tip);
  for (float side : {-1.f, 1.f}) {
    const float beat = (lift > 1 ? 22 : 7) * std::sin(time * (lift > 1 ? 22 : 4));
    const auto wing = paint.Place({side * 76, -4}, side * (28 + beat));
    paint.Ellipse({side * 44, -18}, {110, 74}, {0xFFD39A_rgb, 0xFFAF63_rgb, 0xD57E3C_rgb, 4},
                  side * -24);
    paint.Ellipse({side * 46, -6}, {70, 30}, (0xFFE9C9_rgb).Faded(.8f), side * -24);
  }
  paint.Ellipse({0, 44}, {196, 206}, skin);
  paint.Ellipse({0, 62}, {124, 144}, {0xFFF6D6_rgb, 0xF6E0A8_rgb});
  for (float side : {-1.f, 1.f}) paint.Ellipse({side * 56, 136}, {78, 42}, skin);
  const auto head = paint.Place({0, -96 + 3 * std::sin(time * 2.4f)}, mood == Sad ? 6 : 0);
  for (float side : {-1.f, 1.f}) {
    const Painter::Knot horn[] = {{{side * 52, -60}, 26, 0xFFE9B0_rgb},
                                  {{side * 70, -104}, 5, 0xF4C66A_rgb}};
    paint.Polyline(horn);
  }
  paint.Superellipse({0, 0}, {210, 168}, 2.6f, skin);
  paint.Ellipse({0, 34}, {176, 92}, {Mix(light, white, .3f), light});
  for (float side : {-1.f, 1.f}) {
    const Vector2 eye{side * 50, -26};
    paint.Ellipse({side * 20, 10}, {12, 9}, rim);
    paint.SoftSpot({side * 78, 16}, {46, 34}, coral.Faded(.6f), .2f);
    if (mood == Bubble) {
      paint.Arc(eye + Vector2{0, 8}, 19, 8, 0, 150, ink);
      continue;
    }
    paint.Ellipse(eye, {54, 60}, white);
    const Vector2 look =
        mood == Hungry ? Vector2{8, 3 * std::sin(time)} : Vector2{0, mood == Sad ? 10.f : 2};
    paint.Ellipse(eye + look, {30, 34}, ink);
    paint.Ellipse(eye + look + Vector2{-5, -8}, {11, 11}, white);
  }
  const Vector2 mouth{0, 42};
  switch (mood) {
    case Hungry:
      paint.Ellipse(mouth, {66, 34 + 14 * std::max(0.f, std::sin(time * 4))},
                    {0x8E2F4B_rgb, 0xD9627B_rgb});
      return;
    case Sad:
      return paint.Curve({-24, 50}, {0, 34}, {24, 50}, 8, ink);
    case Bubble: {
      const float size = 40 + 200 * EaseOut(swell) + 5 * std::sin(time * 5);
      const Vector2 middle = mouth + Vector2{0, size * .42f};
      paint.Ellipse(middle, {size, size}, {(0xFFC1DA_rgb).Faded(.95f), (0xFF86B4_rgb).Faded(.9f)});
      return paint.Ellipse(middle - Vector2{size * .2f, size * .26f}, Size{size, size * .6f} * .24f,
                           white.Faded(.8f), -24);
    }
    case Fire:
      paint.Ellipse(mouth, {60, 44}, {0x8E2F4B_rgb, 0xD9627B_rgb});
      for (int i = 0; i < 9 && seconds < 1.3f; i++) {
        const float part = std::fmod(seconds * 2.2f + i / 9.f, 1.f);
        paint.SoftSpot(mouth + Vector2{30 + 210 * part, 26 * std::sin(i * 2.f + time * 9) * part},
                       Size{1, 1} * (40 + 100 * part),
                       Mix(0xFFF0A0_rgb, 0xFF6A3C_rgb, part).Faded(1 - part), .3f);
      }
      for (int i = 0; i < 3 && seconds >= 1.3f; i++) {  // only smoke is left
        const float part = std::fmod(seconds * .5f + i / 3.f, 1.f);
        paint.SoftSpot(mouth + Vector2{20 + 16 * std::sin(part * 9), -110 * part},
                       Size{1, 1} * (26 + 40 * part), softInk.Faded(.6f - .6f * part), .3f);
      }
      return;
  }
}

}  // namespace minigames::gumball_machine

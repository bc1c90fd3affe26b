#include "minigames/scrub_back/bath.h"

namespace minigames::scrub_back {
using namespace app::look;
using namespace palette;
using engine::Mix;

namespace {

void Bubble(Painter& paint, Vector2 at, float size) {
  paint.Ellipse(at, {size, size}, {white.Faded(.95f), (0xD5EFFA_rgb).Faded(.95f)});
  paint.Ellipse(at + Vector2{-size * .2f, -size * .22f}, Size{size, size} * .22f, white);
}

void Bird(Painter& paint, float side, Color color) {
  const float time = float(engine::loop.time);
  const auto place = paint.Place({side * 204, 4 + 4 * std::sin(time * 6 + side)});
  for (int wing = 0; wing < 2; wing++)
    paint.Ellipse({side * (14.f + wing * 10), -30}, {34, 62}, {Mix(color, white, .5f), color},
                  side * (26 + wing * 20 + 26 * std::sin(time * 24)));
  paint.Ellipse({0, 0}, {74, 66}, {Mix(color, white, .35f), color, Mix(color, ink, .3f), 4});
  const Painter::Knot beak[] = {{{side * -30, 4}, 22, sun}, {{side * -54, 8}, 5, 0xF09A2C_rgb}};
  paint.Polyline(beak);
  paint.Ellipse({side * -12, -10}, {22, 24}, white);
  paint.Ellipse({side * -15, -8}, {12, 14}, ink);
}

}  // namespace

void DrawPond(Painter& paint, float width) {
  const float middle = width / 2;
  SkyGradient(paint, width, {0xB7A6EE_rgb, 0xE3C3F0_rgb, 0xFFDCE0_rgb, 0xFFE9CF_rgb},
              {0, 210, 420, 720});
  paint.SoftSpot({middle - 300, 230}, {360, 360}, (0xFFF6D6_rgb).Faded(.9f), .25f);
  for (int i = 0; i < 4; i++)
    paint.Ellipse({std::fmod(200.f + i * 410, width + 60), 110.f + i * 61 % 130}, {230, 40},
                  white.Faded(.5f));
  paint.Ellipse({middle - 500, 560}, {900, 260}, {0xBFA3DC_rgb, 0xA98BCB_rgb});
  paint.Ellipse({middle + 460, 570}, {1100, 300}, {0xAF93D3_rgb, 0x9A7CC0_rgb});
  paint.Gradient({middle, 610}, {width, 240}, {0x8ED3E0_rgb, 0x57A9C6_rgb});
  for (int i = 0; i < 22; i++)
    paint.RoundBox({std::fmod(i * 211.f, width), 512.f + i * 53 % 190}, {70.f + i % 3 * 30, 5}, 2,
                   white.Faded(.4f));
  for (float x : {-600.f, -560.f, -510.f, 540.f, 590.f, 640.f}) {  // reeds
    paint.Curve({middle + x, 720}, {middle + x + 6, 600},
                {middle + x + 20, 500 + std::fmod(std::abs(x), 47.f)}, 9, 0x5E9E6A_rgb);
    paint.RoundBox({middle + x + 20, 490 + std::fmod(std::abs(x), 47.f)}, {20, 66}, 10,
                   {0xA9744F_rgb, 0x7D5238_rgb}, 5);
  }
}

void Elephant::Draw(Painter& paint) {
  const float time = float(engine::loop.time);
  const Color tone = mood == Sore ? 0xF0A3B4_rgb : 0xA9B9DC_rgb;
  const Color light = 0xC9D5EF_rgb, body = 0x9DAFD6_rgb, rim = 0x6E80AE_rgb;
  const Fill skin{light, body, rim, 8};
  const auto shiver = paint.Place({mood == Itchy ? 4 * std::sin(time * 40) : 0, 0});

  paint.Curve({226, 90}, {300, 60}, {290, 10 + 10 * std::sin(time * 4)}, 16, body);  // its tail
  paint.Ellipse({290, 4 + 10 * std::sin(time * 4)}, {26, 40}, rim);
  paint.Ellipse({0, 130}, {500, 340}, skin);
  paint.SoftSpot({10, 24}, {360, 150}, tone.Faded(mood == Sore ? 1 : .5f), .3f);
  for (int i = 0; i < int(foam * 34) && mood != Sore; i++) {
    const float x = i * 71 % 400 - 200.f;
    Bubble(paint, {x, -26 + x * x / 560 + i * 37 % 54}, 26.f + i * 29 % 26);
  }

  const auto head = paint.Place({-246, 74 + 4 * std::sin(time * 2)}, mood == Glad ? 8 : 0);
  if (mood == Glad) {  // its trunk showers
    paint.Curve({-40, 40}, {-140, 60}, {-118, -70}, 56, body);
    paint.Ellipse({-117, -86}, {66, 30}, {light, body, rim, 4}, 8);
  } else {
    paint.Curve({-40, 40}, {-110, 90}, {-92, 170}, 56, body);
  }
  paint.Ellipse({0, 0}, {220, 212}, skin);
  const float flap = mood == Glad ? 14 * std::sin(time * 12) : 5 * std::sin(time * 2);
  paint.Ellipse({92, 4}, {140, 186}, skin, 10 + flap);
  paint.Ellipse({96, 8}, {96, 138}, {0xF5C3D5_rgb, 0xE9A9C4_rgb}, 10 + flap);
  for (int i = -1; i <= 1; i++)
    paint.Curve({i * 14.f, -100}, {i * 22.f, -126}, {i * 34.f, -134}, 7, rim);
  for (float x : {-66.f, 6.f}) {
    const Vector2 eye{x, -26};
    paint.SoftSpot(eye + Vector2{-4, 46}, {50, 36}, coral.Faded(.55f), .2f);
    if (mood == Dreamy || mood == Glad) {
      paint.Arc(eye + Vector2{0, 6}, 16, 7, mood == Glad ? 0 : 180, 140, ink);
      continue;
    }
    paint.Ellipse(eye, {40, 46}, white);
    paint.Ellipse(eye + Vector2{8, -4}, {22, 26}, ink);
    paint.Line(eye + Vector2{-20, x < -30 ? -24.f : -40}, eye + Vector2{20, x < -30 ? -40.f : -24},
               8, rim);
  }
  paint.Curve({-52, 54}, {-26, mood == Itchy || mood == Sore ? 46.f : 72}, {0, 52}, 7, ink);
}

void DrawTub(Painter& paint) {
  GroundShadow(paint, {0, 92}, {660, 50});
  for (int i = -8; i <= 8; i++)
    Bubble(paint, {i * 35.f, -66.f - i * i % 5 * 5}, 50.f + i * i % 4 * 9);
  paint.RoundBox({0, 10}, {620, 168}, 54, {0xF3B98A_rgb, 0xD08A57_rgb, 0x97592F_rgb, 8});
  for (int i = -4; i <= 4; i++)
    paint.RoundBox({i * 66.f, 12}, {5, 150}, 2, (0x97592F_rgb).Faded(.45f));
  for (float y : {-46.f, 70.f}) paint.RoundBox({0, y}, {628, 18}, 9, {0xFFE08A_rgb, 0xD9A441_rgb});
  paint.RoundBox({0, 12}, {300, 82}, 34, {white, cream, creamLip, 5});
  paint.Emoji("🦆", {240, -86}, 62);
}

void DrawTowel(Painter& paint) {
  for (float side : {-1.f, 1.f}) paint.Line({side * 138, 18}, {side * 174, 10}, 14, 0xFF8FA3_rgb);
  for (int i = -4; i <= 4; i++) {
    const float x = i * 32.f, y = x * x / 900;
    paint.RoundBox({x, y}, {35, 72}, 8,
                   i % 2 ? Fill{white, 0xF1E9F5_rgb} : Fill{0xFF9DB0_rgb, 0xF77E98_rgb}, x / 9);
  }
  Bird(paint, -1, 0x6FC7E8_rgb);
  Bird(paint, 1, 0xFFB65C_rgb);
}

void DrawShower(Painter& paint, float seconds) {
  for (int i = 0; i < 26; i++) {
    const float part = std::fmod(seconds * .9f + i / 26.f, 1.f);
    const float way = 120 + i * 53 % 420;
    paint.Ellipse({way * part, -360 * Hop(part) * .55f + 170 * part},
                  Size{17, 24} * (1 - .4f * part), {0xD8F4FF_rgb, 0x74CBEF_rgb});
  }
}

void DrawItch(Painter& paint, float seconds) {
  for (int i = 0; i < 5; i++) {
    const auto mark = paint.Place({i * 74.f - 148, -8 + std::abs(i - 2) * 14.f}, (i - 2) * 16.f,
                                  .8f + .25f * std::sin(seconds * 12 + i * 2));
    const Painter::Knot bolt[] = {
        {{0, 0}, 12, coral}, {{12, -20}, 12, coral}, {{-6, -28}, 12, coral}, {{8, -52}, 5, coral}};
    paint.Polyline(bolt);
  }
}

}  // namespace minigames::scrub_back

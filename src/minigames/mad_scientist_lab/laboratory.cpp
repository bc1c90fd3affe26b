#include "minigames/mad_scientist_lab/laboratory.h"

namespace minigames::mad_scientist_lab {
using namespace app::look;
using namespace palette;
using engine::Mix;

namespace {

constexpr Color glassLight = 0xF4FFFC_rgb, glass = 0xC6EAEA_rgb, glassRim = 0x6FA9B8_rgb;
constexpr Color wood = 0xC98B54_rgb, woodRim = 0x8B5630_rgb;

struct Form {
  Size size;
  float radius;
  float neck;   // its width
  float label;  // the height of its sticker
};
const Form& FormOf(Potion::Vessel vessel) {
  static constexpr Form forms[] = {
      {{92, 92}, 44, 40, 50}, {{84, 116}, 24, 62, 58}, {{196, 168}, 72, 78, 0}};
  return forms[vessel];
}

}  // namespace

// ---------------------------------------------------------------- the place

namespace {

void Window(Painter& paint, Vector2 middle) {
  const auto place = paint.Place(middle);
  paint.RoundBox({0, 10}, {196, 236}, 98, 0x3C3266_rgb);
  paint.RoundBox({0, 10}, {168, 208}, 84, {0x3B4FA0_rgb, 0x9C8FE0_rgb});
  paint.Ellipse({26, -28}, {56, 56}, 0xFFF3CF_rgb);
  paint.Ellipse({38, -36}, {46, 46}, 0x4A5DB0_rgb);
  for (auto star : {Vector2{-42, -46}, {-54, 6}, {-16, -66}, {48, 40}, {-24, 42}})
    paint.Ellipse(star, {6, 6}, white.Faded(.85f));
  paint.RoundBox({0, 10}, {9, 208}, 0, 0x3C3266_rgb);
  paint.RoundBox({0, 24}, {168, 9}, 0, 0x3C3266_rgb);
  paint.RoundBox({0, 132}, {220, 22}, 8, {0x8F7CC8_rgb, 0x6F5DAA_rgb, 0x4A3C80_rgb, 4});
}

void Shelf(Painter& paint, Vector2 middle, int first) {
  const auto place = paint.Place(middle);
  constexpr Color potions[] = {0xF58AA0_rgb, 0x6FD3C2_rgb, 0xF7C75A_rgb, 0x9BB4FF_rgb,
                               0xB8E07A_rgb};
  for (int i = 0; i < 4; i++) {
    const Color color = Mix(potions[(first + i) % 5], 0x5B4B92_rgb, .35f);
    const float x = i * 58.f - 87, tall = 44.f + (first + i) * 17 % 3 * 14;
    paint.RoundBox({x, -tall - 4}, {18, 20}, 4, 0x8677C0_rgb);
    paint.RoundBox({x, -tall / 2}, {42, tall}, i % 2 ? 20 : 8, {Mix(color, white, .25f), color});
    paint.RoundBox({x - 11, -tall / 2}, {6, tall * .55f}, 3, white.Faded(.35f));
  }
  paint.RoundBox({0, 9}, {260, 16}, 6, {0xA9744C_rgb, 0x8B5630_rgb, 0x5E3A2A_rgb, 4});
}

}  // namespace

void DrawLab(Painter& paint, float width) {
  const float middle = width / 2;
  paint.Gradient({middle, 360}, {width, 720}, {0x5A4A94_rgb, 0x8A76C6_rgb});
  for (int row = 0; row < 7; row++)
    for (int i = 0; i * 150 < width + 150; i++)
      if ((row * 5 + i * 3) % 4 == 0)
        paint.RoundBox({i * 150.f + row % 2 * 75, row * 78.f + 30}, {138, 66}, 16,
                       (0xB7A6EC_rgb).Faded(.13f));
  paint.SoftSpot({middle + 60, 440}, {900, 620}, (0xA9F08A_rgb).Faded(.34f));
  Window(paint, {std::max(130.f, middle - 470), 232});
  Shelf(paint, {std::min(width - 150, middle + 430), 220}, 0);
  Shelf(paint, {std::min(width - 150, middle + 430), 370}, 3);
  if (width > 1400) Shelf(paint, {middle - 700, 300}, 1);
}

void DrawBench(Painter& paint, float width) {
  constexpr float height = 250;
  paint.Gradient({0, height / 2}, {width + 80, height}, {0xE3AC74_rgb, wood});
  paint.Gradient({0, 4}, {width + 80, 10}, 0xF6CD9C_rgb);
  for (int i = -9; i <= 9; i++)
    paint.Line({i * 96.f, 14}, {i * 150.f, height}, 3, woodRim.Faded(.3f));
  for (auto [x, y, size] : {std::tuple{-330.f, 40.f, 60.f}, {330, 64, 80}, {190, 30, 36}})
    paint.Ellipse({x, y}, {size, size * .36f}, (0x8FD86A_rgb).Faded(.55f));
}

// ---------------------------------------------------------------- the glass

Potion::Potion(Vessel vessel, Color color) : vessel(vessel), color(color) {
  size = FormOf(vessel).size;
}

void Potion::Draw(Painter& paint) {
  const auto& [size, radius, neck, label] = FormOf(vessel);
  const float bottom = size.height / 2;
  paint.RoundBox({0, -bottom - 8}, {neck, 44}, 6, {glassLight, glass});
  paint.RoundBox({0, -bottom - 28}, {neck + 16, 13}, 6.5f, {glassLight, glass, glassRim, 3});
  paint.RoundBox({0, 0}, size, radius, {glassLight, glass, glassRim, 5});
  constexpr float wall = 8;
  const Size whole{size.width - 2 * wall, size.height - 2 * wall};
  const float high = whole.height * fillAmount;
  if (high > 2) {
    // Low ones lie in the round bottom.
    const float round = std::min(radius - wall, high / 2);
    const float lost = radius - wall - round;
    paint.RoundBox({0, bottom - wall - high / 2}, {whole.width - lost * .8f, high}, round,
                   {Mix(color, white, .35f), color});
  }
  paint.RoundBox({-size.width * .34f, -size.height * .08f}, {8, size.height * .4f}, 4,
                 white.Faded(.7f));
  if (label) paint.RoundBox({0, 6}, {size.width - 8, label}, 12, {white, cream, creamLip, 3});
}

void DrawStream(Painter& paint, Color color) { paint.Curve({0, 0}, {0, -40}, {0, -78}, 18, color); }

void DrawBubbles(Painter& paint, float seconds, Color from, Color to) {
  for (int i = 0; i < 12; i++) {
    const float time = seconds - i * .09f;
    if (time < 0) continue;
    const float part = std::fmod(time, 1.1f) / 1.1f;
    const float x = std::fmod(i * 37.f, 90.f) - 45 + 8 * std::sin(time * 6 + i);
    const Color color = Mix(from, to, i % 5 / 4.f);
    const Size size = Size{1, 1} * ((14 + i % 3 * 8) * std::min(1.f, part * 6) * (1 - part * part));
    paint.Ellipse({x, -90 - 150 * part}, size, color);
    paint.Ellipse({x - size.width * .2f, -90 - 150 * part - size.width * .2f}, size * .3f,
                  white.Faded(.8f));
  }
}

// ---------------------------------------------------------------- the hedgehog

namespace {

void Spines(Painter& paint, float bristle, Color light, Color dark) {
  for (int ring = 0; ring < 2; ring++)
    for (int i = 0; i < 13 - ring; i++) {
      const auto spine = paint.Place({0, 8}, (i - (12 - ring) / 2.f) * 19.f);
      const float far = (ring ? 118 : 142) + 34 * bristle + i * 7 % 3 * 9;
      const Painter::Knot knots[] = {{{0, -56}, 50, ring ? light : dark},
                                     {{0, -far}, 9, ring ? white : light}};
      paint.Polyline(knots);
    }
}

void Glasses(Painter& paint, Color lens) {
  paint.Line({-14, -lensHeight}, {14, -lensHeight}, 8, 0x3C3266_rgb);
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * lensApart, -lensHeight}, {82, 82}, 0x3C3266_rgb);
    paint.Ellipse({side * lensApart, -lensHeight}, {66, 66}, lens);
  }
}

void Foam(Painter& paint) {
  constexpr Vector2 blobs[] = {{-92, -44}, {-66, -88}, {-22, -112},
                               {28, -110}, {70, -84},  {94, -40}};
  for (auto at : blobs) paint.Ellipse(at, {86, 82}, {0xE9FFD9_rgb, 0xA9EC86_rgb, 0x6FBF54_rgb, 4});
}

}  // namespace

void DrawCoat(Painter& paint) {
  paint.RoundBox({0, 150}, {236, 200}, 70, {white, 0xE6ECFA_rgb, 0xB3BEDD_rgb, 5});
  paint.Line({0, 96}, {0, 240}, 4, 0xB3BEDD_rgb);
  for (float side : {-1.f, 1.f})
    paint.RoundBox({side * 24, 88}, {44, 28}, 9, {0xFF8E80_rgb, coral, 0xB93A50_rgb, 3}, side * 14);
  paint.Ellipse({0, 88}, {20, 20}, 0xB93A50_rgb);
}

void Hedgehog::Draw(Painter& paint) {
  const bool isSooty = look == Sooty;
  Spines(paint, isSooty ? 1 : bristle, isSooty ? 0x6A5F86_rgb : 0xD9CCF7_rgb,
         isSooty ? 0x453B63_rgb : 0xA593D8_rgb);
  const Fill skin = isSooty ? Fill{0x8D7F9C_rgb, 0x6A5F7C_rgb, 0x4A4160_rgb, 5}
                            : Fill{0xFFEBD6_rgb, 0xFFD5B0_rgb, 0xD99F76_rgb, 5};
  paint.Superellipse({0, 6}, {206, 158}, 2.4f, skin);
  for (float side : {-1.f, 1.f})
    paint.SoftSpot({side * 72, 42}, {44, 30}, coral.Faded(isSooty ? .3f : .65f), .2f);
  if (look == Happy) {
    for (float side : {-1.f, 1.f}) paint.Arc({side * lensApart, -6}, 25, 10, 0, 150, ink);
    paint.Ellipse({0, 52}, {62, 46}, ink);
    paint.Ellipse({0, 64}, {38, 20}, coral);
  } else {
    Glasses(paint, white);
    if (look != Curious)
      for (float side : {-1.f, 1.f}) {
        paint.Ellipse({side * lensApart, 6 - lensHeight}, {17, 19}, ink);
        paint.Line({side * 20, -58}, {side * 72, -46}, 9, isSooty ? 0x2A2440_rgb : 0xA9744C_rgb);
      }
    if (look == Curious)
      paint.Arc({0, 44}, 18, 6, 180, 130, ink);
    else
      paint.Ellipse({0, 58}, {26, 20}, ink);
  }
  paint.Ellipse({0, 24}, {34, 26}, {0x5A4A63_rgb, ink});
  paint.Ellipse({-6, 18}, {10, 6}, white.Faded(.6f), -20);
  if (look == Foamy) Foam(paint);
}

void DrawPupil(Painter& paint) {
  paint.Ellipse({0, 0}, {32, 35}, ink);
  paint.Ellipse({-6, -8}, {11, 11}, white);
}

void DrawLids(Painter& paint) {
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * lensApart, -lensHeight}, {67, 67}, 0xFFD5B0_rgb);
    paint.Arc({side * lensApart, -lensHeight - 12}, 24, 6, 180, 110, ink);
  }
}

void Boom::Draw(Painter& paint) {
  const float grown = EaseOut(std::min(1.f, seconds / .3f));
  const float alpha = std::clamp((.8f - seconds) / .45f, 0.f, 1.f);
  if (alpha <= 0) return;
  constexpr Color smoke[] = {0xBFF39A_rgb, 0xF4FFE9_rgb, 0x8FDD63_rgb, 0xDCCBFF_rgb};
  for (int i = 0; i < 16; i++) {
    const float turn = i * 2.4f, far = (40 + i * 20) * grown + 70 * seconds;
    const Vector2 at{far * 1.5f * std::cos(turn), far * std::sin(turn) - 60 * seconds};
    paint.SoftSpot(at, Size{1, 1} * (200 + 190 * grown), smoke[i % 4].Faded(.9f * alpha), .35f);
  }
  paint.SoftSpot({0, 0}, Size{900, 760} * grown, (0xFFFBE0_rgb).Faded(alpha), .2f);
  Sparks(paint, 18, 520 * grown, 380 * grown, 26 * alpha, {sun, white, 0x7BE05A_rgb});
}

}  // namespace minigames::mad_scientist_lab

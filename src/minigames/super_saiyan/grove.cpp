#include "minigames/super_saiyan/grove.h"

namespace minigames::super_saiyan {
using namespace app::look;
using namespace palette;
using engine::Mix;

// ---------------------------------------------------------------- the grove

namespace {

void Mushroom(Painter& paint, Vector2 foot, float size, Color cap) {
  const auto place = paint.Place(foot, 0, size);
  paint.SoftSpot({0, 4}, {190, 40}, ink.Faded(.4f));
  paint.RoundBox({0, -60}, {52, 130}, 24, {0x8FB4C8_rgb, 0x5F86A6_rgb});
  const auto upper = paint.Inside([&] { paint.RoundBox({0, -210}, {400, 210}, 0, white); });
  paint.Ellipse({0, -104}, {210, 190}, {Mix(cap, white, .2f), cap});
  for (auto dot : {Vector2{-56, -138}, {10, -170}, {62, -132}, {-8, -122}})
    paint.Ellipse(dot, {30, 24}, Mix(cap, white, .55f));
}

void Lamp(Painter& paint, Vector2 at, Color color) {
  paint.SoftSpot(at, {170, 170}, color.Faded(.6f), .1f);
  paint.Ellipse(at, {46, 54}, {Mix(color, white, .7f), color});
  paint.RoundBox(at - Vector2{0, 30}, {22, 10}, 4, 0x7A5A3A_rgb);
}

}  // namespace

void DrawGrove(Painter& paint, float width) {
  const float middle = width / 2;
  paint.Gradient({middle, 360}, {width, 720}, {0x14324D_rgb, 0x1F5F6B_rgb});
  paint.SoftSpot({middle, 330}, {1000, 760}, (0x3FA08F_rgb).Faded(.35f));
  for (int i = 0; i * 110 < width + 110; i++) {  // trunks, paler with distance
    const float x = i * 110.f + i * 53 % 40, wide = 40.f + i * 31 % 3 * 16;
    paint.Gradient({x, 300}, {wide, 620}, (i % 2 ? 0x1B4A5C_rgb : 0x18405A_rgb).Faded(.8f));
  }
  for (int i = 0; i < 26; i++)
    paint.Ellipse({std::fmod(i * 191.f, width), 60.f + i * 67 % 420}, {6, 6},
                  (0xC9F7A6_rgb).Faded(.5f));
  paint.Ellipse({middle, 860}, {width * 1.5f, 560}, {0x2C7A6B_rgb, 0x174B50_rgb});
  Mushroom(paint, {middle - 450, 640}, 1.25f, 0x8A5BB5_rgb);
  Mushroom(paint, {middle - 330, 660}, .7f, 0xB5577F_rgb);
  Mushroom(paint, {middle + 330, 620}, .9f, 0xB5577F_rgb);
  Mushroom(paint, {middle + 560, 630}, 1.2f, 0x4F7FC0_rgb);
  Mushroom(paint, {middle - 640, 630}, .9f, 0x4F7FC0_rgb);
}

void DrawFeast(Painter& paint) {
  const float width = engine::Canvas::GetSize().width;
  paint.SoftSpot({0, 120}, {1500, 900}, (0xFFD45C_rgb).Faded(.3f));
  constexpr Color colors[] = {0xFFD45C_rgb, 0xFF9DB5_rgb, 0x9FE8FF_rgb, 0xB9F58C_rgb};
  for (int i = 0; i * 118 < width + 118; i++) {
    const float x = i * 118 - width / 2, sag = 34 * std::sin(i * 1.3f);
    paint.Line({x - 118, -216 + 34 * std::sin((i - 1) * 1.3f)}, {x, -216 + sag}, 4, 0x7A5A3A_rgb);
    Lamp(paint, {x, -180 + sag}, colors[i % 4]);
  }
}

// ---------------------------------------------------------------- the firefly

void Firefly::Draw(Painter& paint) {
  const float time = float(engine::loop.time);
  const Color glow = Mix(0x5F8F6A_rgb, 0xFFE45C_rgb, light);
  paint.SoftSpot({0, 0}, Size{1, 1} * (360 + 420 * light), glow.Faded(.25f + .5f * light), .1f);
  const float beat = mood == Sleepy ? 0 : 14 * std::sin(time * 38);
  for (float side : {-1.f, 1.f})
    for (int i = 0; i < 2; i++)
      paint.Ellipse({side * (116.f - i * 8), -56.f + i * 44}, {150, 66 - i * 14.f},
                    {white.Faded(.8f), (0xBFE8F2_rgb).Faded(.6f)}, side * (beat - 26 + i * 38));
  paint.RoundBox({0, 6}, {196, 214}, 92, {Mix(glow, white, .55f), glow, Mix(glow, ink, .4f), 8});
  for (float y : {-52.f, 74.f})
    paint.RoundBox({0, y}, {182, 9}, 4, Mix(glow, ink, .25f).Faded(.5f));
  paint.RoundBox({0, 12}, {156, 96}, 26, {white, cream});
  const auto head = paint.Place({0, -142 + 3 * std::sin(time * 4)});
  for (float side : {-1.f, 1.f}) {
    paint.Curve({side * 20, -50}, {side * 34, -98}, {side * 70, -92}, 7, 0x6B3F59_rgb);
    paint.Ellipse({side * 72, -92}, {26, 26}, {Mix(glow, white, .5f), glow});
  }
  paint.Ellipse({0, 0}, {150, 128}, {0xB5708F_rgb, 0x8A4C6E_rgb, 0x5E2F4B_rgb, 6});
  for (float side : {-1.f, 1.f}) {
    const Vector2 eye{side * 34, -8};
    paint.SoftSpot({side * 50, 26}, {38, 26}, coral.Faded(.7f), .2f);
    if (mood == Glad) {
      paint.Arc(eye + Vector2{0, 6}, 16, 7, 0, 150, white);
      continue;
    }
    paint.Ellipse(eye, {44, 48}, white);
    paint.Ellipse(eye + Vector2{0, 4}, {24, 27}, ink);
    paint.Ellipse(eye + Vector2{-5, -4}, {8, 8}, white);
    if (mood == Sleepy) paint.Arc(eye, 20, 17, 0, 160, 0x8A4C6E_rgb);
  }
  if (mood == Sleepy) return paint.Ellipse({0, 34}, {20, 24}, ink);
  paint.Ellipse({0, 34}, mood == Glad ? Size{38, 26} : Size{22, 12}, ink);
}

void DrawHair(Painter& paint) {
  for (int i = 0; i < 16; i++) {
    const auto ray = paint.Place({0, -30}, i * 22.5f);
    const Painter::Knot knots[] = {{{0, -150}, 26, 0xFFF6B8_rgb},
                                   {{0, -250.f - i % 2 * 60}, 5, (0xFFE45C_rgb).Faded(.2f)}};
    paint.Polyline(knots);
  }
}

void PowerBar::Draw(Painter& paint) {
  const float part = std::clamp(fillAmount, 0.f, 1.f), high = size.height * part;
  paint.RoundBox({0, 0}, {size.width + 22, size.height + 22}, size.width / 2 + 11,
                 {white, cream, creamLip, 6});
  paint.RoundBox({0, 0}, size, size.width / 2, 0x2A4A5E_rgb);
  if (high > 6)
    paint.RoundBox({0, (size.height - high) / 2}, {size.width, high},
                   std::min(size.width, high) / 2, {0xFFF3A0_rgb, Mix(coral, sun, part)});
  paint.Emoji("⚡", {0, -size.height / 2 - 46}, 62);
}

}  // namespace minigames::super_saiyan

#include "minigames/u_f_o/saucer.h"

#include "app/look/calculation.h"
#include "engine/loop.h"

namespace minigames::u_f_o {
using namespace app::look;
using namespace palette;
using engine::Mix;

void DrawDome(Painter& paint) {
  const auto middle = paint.Place({0, -48});
  paint.Figure("ufo dome", {212, 180}, [&] {
    paint.Ellipse({0, 0}, {208, 176}, {0xD9FBFF_rgb, 0x7FD0E8_rgb});
    paint.Ellipse({0, 2}, {192, 160}, {0x5A6FC4_rgb, 0x8F9BE8_rgb});
  });
}

void DrawHull(Painter& paint) {
  paint.Arc({0, -44}, 80, 9, -48, 46, white.Faded(.75f));  // on the glass
  {
    const auto middle = paint.Place({0, 24});
    paint.Figure("ufo hull", {304, 104}, [&] {
      paint.Ellipse({0, 22}, {128, 40}, {0xFFE98F_rgb, sun, 0xC9822A_rgb, 4});
      paint.Ellipse({0, -4}, {300, 88}, {0xC9B5F7_rgb, lilac, 0x6B4FB0_rgb, 9});
      paint.Ellipse({0, -20}, {232, 44}, {0xE6DCFF_rgb, 0xBFA6F3_rgb});
    });
  }
  const float time = float(engine::loop.time);
  for (int i = -3; i <= 3; i++) {
    const float light = .5f + .5f * std::sin(time * 5 - i * 1.2f);
    const Vector2 at{i * 42.f, 40 - i * i * 3.2f};
    paint.Ellipse(at, {20, 17}, Mix(0xF08A5A_rgb, 0xFFF3A8_rgb, light));
  }
}

void DrawBanner(Painter& paint, const std::string& fact) {
  constexpr float size = 84, top = 60;
  const std::string text = Written(fact);
  const float width = Painter::TextWidth(text, size) + 60;
  for (float side : {-1.f, 1.f})
    paint.Line({side * 70, 0}, {side * (width / 2 - 20), top}, 6, 0xE9DFFF_rgb);
  const auto cloth = paint.Place({0, top + 52});
  Panel(paint, {width, 108}, 24);
  paint.Text(text, {0, -2}, size, deepLeaf);
}

void DrawBeam(Painter& paint, float length) {
  const auto shine = [&](float width, float strength) {
    const Painter::Knot knots[] = {{{0, 0}, width * .8f, (0xFFF6B8_rgb).Faded(strength)},
                                   {{0, length * .6f}, width, sun.Faded(strength * .6f)},
                                   {{0, length}, width, sun.Faded(0)}};
    paint.Polyline(knots);
  };
  shine(beamWidth, .75f);
  shine(beamWidth * .55f, .6f);
  const int rings = int(length / 140);
  for (int i = 0; i < rings; i++) {
    const float part = std::fmod(float(engine::loop.time) * 750 / length + i / float(rings), 1.f);
    const float seen = std::min(1.f, 4 * Hop(part));
    paint.Arc({0, length * (1 - part)}, 26, 7, 0, 110, white.Faded(.7f * seen));
  }
}

void DrawStars(Painter& paint, float seconds) {
  constexpr Color colors[] = {sun, 0xFFF3A8_rgb, aqua, 0xFF9DB8_rgb};
  for (int i = 0; i < 22; i++) {
    const float part = seconds / 1.6f - i % 4 * .06f;
    if (part <= 0 || part >= 1) continue;
    const float angle = i * 2.4f, far = 130 + 260 * EaseOut(part) * (.6f + i % 5 * .1f);
    const auto place = paint.Place({far * std::cos(angle), far * .7f * std::sin(angle)},
                                   i * 40 + 200 * part, (1 - part) * (.7f + i % 3 * .3f));
    for (float turn : {0.f, 90.f}) paint.Ellipse({0, 0}, {44, 13}, colors[i % 4], turn);
  }
}

void DrawSmoke(Painter& paint, float seconds) {
  for (int i = 0; i < 14; i++) {
    const float part = (seconds - i * .32f) / 1.5f;
    if (part <= 0 || part >= 1) continue;
    const float size = 40 + 90 * EaseOut(part);
    paint.Ellipse({(i % 2 ? 70.f : -50.f) + 30 * std::sin(i + part * 3), 10 - 170 * part},
                  {size, size}, Mix(0xB9A9E8_rgb, white, part).Faded(.95f * (1 - part)));
  }
}

}  // namespace minigames::u_f_o

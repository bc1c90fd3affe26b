#include "minigames/bridge/hippo.h"

namespace minigames::bridge {
using namespace app::look;
using namespace palette;

void DrawHippo(Painter& paint, HippoFace face) {
  constexpr Color rim = 0x6E5A96_rgb;
  constexpr Fill skin{0xCDBBE9_rgb, 0x9C86C6_rgb, rim, 6};
  const bool isShocked = face == HippoFace::Shocked;
  paint.Figure(isShocked ? "shocked hippo" : "kind hippo", {440, 520}, [&] {
    paint.Ellipse({0, 4}, {400, 56}, white.Faded(.7f));
    const auto above = paint.Inside([&] { paint.RoundBox({0, -240}, {440, 500}, 0, white); });
    for (float side : {-1.f, 1.f}) {
      paint.Ellipse({side * 112, -150}, {56, 60}, skin);
      paint.Ellipse({side * 112, -148}, {28, 32}, 0xFFB9CC_rgb);
    }
    paint.Superellipse({0, -84}, {256, 200}, 2.6f, skin);
    // A cap keeps its head dry.
    paint.Superellipse({0, -176}, {212, 84}, 2.3f, {0xFF9A8C_rgb, coral});
    for (int i = -2; i <= 2; i++)
      paint.Ellipse({i * 36.f, -184 + i * i * 4.f}, {17, 15}, white.Faded(.9f));
    paint.RoundBox({0, -150}, {224, 22}, 11, {white, 0xFFE1DC_rgb});
    paint.Superellipse({0, -22}, {316, 128}, 2.5f, skin);
    for (float side : {-1.f, 1.f}) {
      paint.Ellipse({side * 62, -108}, isShocked ? Size{74, 82} : Size{52, 56},
                    {white, white, rim, 3});
      paint.Ellipse({side * 58, -112}, isShocked ? Size{18, 20} : Size{30, 34}, ink);
      paint.Ellipse({side * 54, -56}, {26, 17}, rim);
      paint.SoftSpot({side * 124, -34}, {60, 40}, coral.Faded(.5f), .2f);
    }
    if (isShocked)
      paint.Ellipse({0, -18}, {72, 40}, 0x5A2E52_rgb);
    else
      paint.Arc({0, -64}, 62, 8, 180, 80, rim);
  });
}

void DrawSplash(Painter& paint, float seconds) {
  for (int i = 0; i < 18; i++) {
    const float way = (i - 8.5f) * 44, up = 520.f + i * 97 % 330;
    const float high = up * seconds - 900 * seconds * seconds;
    if (high > -20)
      paint.Ellipse({way * seconds * 2, -high},
                    Size{1, 1.2f} * (34.f - i % 4 * 6) * (1 - seconds * .7f),
                    {white, 0xA6E6EA_rgb});
  }
  for (float late : {0.f, .2f})
    if (const float part = seconds - late; part > 0)
      paint.Ellipse({0, 0}, Size{420, 70} * EaseOut(std::min(1.f, part)),
                    white.Faded(.5f * (1 - part)));
}

}  // namespace minigames::bridge

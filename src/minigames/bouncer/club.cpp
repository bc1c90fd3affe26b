#include "minigames/bouncer/club.h"

#include "engine/loop.h"
#include "engine/random.h"

namespace minigames::bouncer {
using namespace app::look;
using namespace palette;
using engine::Mix;

constexpr Color iceLight = 0xF4FBFF_rgb, ice = 0xBFDDF7_rgb, iceRim = 0x86ABDC_rgb;

void DrawPolarNight(Painter& paint, float width) {
  const float middle = width / 2;
  SkyGradient(paint, width, {0x1B2260_rgb, 0x2B3F8F_rgb, 0x3F77B5_rgb, 0x8CD3D6_rgb}, {0, 200, 400, 520});
  for (int i = 0; i < 70; i++) {
    const Vector2 star{engine::Noise(i * 7.3f, 1) * width * 1.4f - width * .2f, engine::Noise(i * 3.1f, 9) * 420};
    paint.SoftSpot(star, {i % 7 ? 7.f : 14.f, i % 7 ? 7.f : 14.f}, white.Faded(.8f), .4f);
  }
  constexpr Color lights[] = {0x6CF5C0_rgb, 0x7FE3FF_rgb, 0xC99BFF_rgb};
  for (int band = 0; band < 3; band++)
    for (int i = 0; i < 46; i++) {
      const float x = width * (i / 45.f), wave = std::sin(i * .22f + band * 1.9f);
      paint.SoftSpot({x, 130 + band * 56 + 46 * wave}, {120, 250 - band * 30.f}, lights[band].Faded(.1f), .1f);
    }
  paint.Ellipse({middle - 420, 620}, {900, 330}, {0x8FBCE8_rgb, 0x7FA9DE_rgb});
  paint.Ellipse({middle + 60, 640}, {1100, 300}, {0xA9CFF2_rgb, 0x93BCEA_rgb});
  paint.Ellipse({middle + 520, 700}, {900, 500}, {0xD3E9FB_rgb, 0xA9CBF0_rgb});
  paint.Gradient({middle, 650}, {width, 180}, {0xE6F3FF_rgb, 0xB6D2F4_rgb});
}

void DrawInside(Painter& paint) {
  paint.Ellipse({0, 0}, {92, 216}, {0x6A2FB5_rgb, 0xFF5FA8_rgb});
}

void DrawDoor(Painter& paint) {
  paint.Ellipse({-4, 0}, {84, 210}, {0xC98A52_rgb, 0x9A5F35_rgb, 0x6E3F24_rgb, 5});
  paint.Line({-4, -96}, {-4, 96}, 4, 0x7C4A2A_rgb);
  paint.Ellipse({-24, 8}, {14, 18}, sun);
}

void DrawIgloo(Painter& paint) {
  constexpr char walls[] = R"(<svg viewBox='0 0 520 340'>
    <path d='M0 112 C34 112 46 160 46 220 C46 280 34 328 0 328 L520 328 L520 180
      C500 60 400 4 300 4 C200 4 130 50 110 112 Z' fill='#fff'/></svg>)";
  paint.Svg(walls, {260, -44}, {520, 340}, iceRim);
  paint.Svg(walls, {260, -50}, {520, 340}, ice);
  paint.Ellipse({250, -150}, {120, 30}, iceLight.Faded(.7f), -20);
}

void DrawOpenLight(Painter& paint) {
  constexpr Color colors[] = {0xFF7FC0_rgb, 0xFFE27A_rgb, 0x7FF0FF_rgb};
  for (int i = 0; i < 3; i++) {
    const float swing = 14 * std::sin(float(engine::loop.time) * 6 + i * 2);
    const auto beam = paint.Place({0, 0}, swing + (i - 1) * 16);
    const Painter::Knot knots[] = {{{0, 0}, 60, colors[i].Faded(.7f)}, {{-300, 0}, 150, colors[i].Faded(0)}};
    paint.Polyline(knots);
  }
}

void DrawNeonSign(Painter& paint, Size size, Color tube) {
  paint.SoftBox({0, 6}, {size.width + 10, size.height + 10}, 30, 26, tube.Faded(.5f));
  paint.RoundBox({0, 0}, size, 28, {0x3A2A7A_rgb, 0x251B57_rgb, 0x170F3D_rgb, 6});
  paint.RoundBox({0, 0}, {size.width - 14, size.height - 14}, 22, tube);
  paint.RoundBox({0, 0}, {size.width - 24, size.height - 24}, 18, {0x3A2A7A_rgb, 0x251B57_rgb});
}

}  // namespace minigames::bouncer

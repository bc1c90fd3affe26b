#include "minigames/bouncer/club.h"

#include "engine/loop.h"

namespace minigames::bouncer {
using namespace app::look;
using namespace palette;
using engine::Mix;

namespace {

constexpr Color iceLine = 0x8FB2E6_rgb, snow = 0xF3F9FF_rgb;
constexpr Color disco[] = {0xFF7FC0_rgb, 0xFFE27A_rgb, 0x7FF0FF_rgb};

// ---------------------------------------------------------------- the night

/// Curtains of light.
void Aurora(Painter& paint, float width) {
  constexpr Color lights[] = {0x5CFFC0_rgb, 0x66D9FF_rgb, 0xD08BFF_rgb};
  for (int band = 0; band < 3; band++)
    for (float x = -20; x < width + 20; x += 22) {
      const float wave = std::sin(x / 170 + band * 2.1f) + .5f * std::sin(x / 61 + band);
      const float bottom = 250 + band * 34 + 40 * wave, height = 210 + 60 * std::sin(x / 37 + band);
      paint.SoftSpot({x, bottom - height / 2}, {62, height}, lights[band].Faded(.2f));
      paint.SoftSpot({x, bottom - 26}, {44, 70}, lights[band].Faded(.2f));
    }
}

void Mountains(Painter& paint, float middle) {
  constexpr char rock[] =
      R"(<svg viewBox='0 0 900 200'><path d='M0 200 L90 110 L150 140 L270 30 L350 110
    L420 80 L520 150 L640 40 L730 120 L790 90 L900 200 Z' fill='#fff'/></svg>)";
  constexpr char caps[] =
      R"(<svg viewBox='0 0 900 200'><path d='M270 30 L318 78 L290 72 L272 92 L250 70
    L222 76 Z M640 40 L690 85 L660 80 L640 100 L622 78 L590 80 Z M420 80 L452 104 L425 102 L396 92 Z
    M90 110 L112 121 L92 134 L66 134 Z' fill='#fff'/></svg>)";
  for (float side : {-1.f, 1.f}) {
    const Vector2 at{middle + side * 430, 440};
    paint.Svg(rock, at, {900, 200}, 0x6F9FDB_rgb);
    paint.Svg(caps, at, {900, 200}, 0xDDF1FF_rgb);
  }
}

/// Where guests wait, as before any good club.
void Carpet(Painter& paint, float end) {
  const float way = end + 60;
  paint.RoundBox({end - way / 2, 668}, {way, 62}, 26,
                 {0xFF7A86_rgb, 0xE84A6A_rgb, 0xB02E55_rgb, 7});
  for (float y : {644.f, 690.f}) paint.Line({-60, y}, {end - 24, y}, 4, sun.Faded(.8f));
  for (float x = end - 180; x > -180; x -= 170) {
    paint.Curve({x, 548}, {x + 85, 620}, {x + 170, 548}, 11, 0xC9345F_rgb);
    paint.Line({x, 548}, {x, 636}, 9, {0xFFDF8A_rgb, 0xD99A2B_rgb});
  }
  for (float x = end - 180; x > -180; x -= 170)
    paint.Ellipse({x, 542}, {22, 22}, {0xFFF0B8_rgb, sun});
}

}  // namespace

void DrawPolarNight(Painter& paint, float width) {
  const float middle = width / 2;
  SkyGradient(paint, width, {0x171B58_rgb, 0x27398F_rgb, 0x3B77BC_rgb, 0xA7E6E0_rgb},
              {0, 170, 340, 470});
  for (int i = 1; i < 90; i++) {
    const float size = i % 6 ? 6 : 13;
    paint.SoftSpot({std::fmod(i * .618034f, 1.f) * width, std::fmod(i * .754878f, 1.f) * 330},
                   {size, size}, white.Faded(.9f), .4f);
  }
  Aurora(paint, width);
  Mountains(paint, middle);
  paint.Ellipse({middle - 460, 690}, {1300, 420}, {0xB7D6F5_rgb, 0x9CC0EC_rgb});
  paint.Ellipse({middle + 480, 720}, {1300, 480}, {0xD6EAFC_rgb, 0xA9CBF0_rgb});
  paint.Ellipse({middle - 40, 860}, {width * 1.5f, 600}, {snow, 0xBAD5F5_rgb});
  Carpet(paint, middle + 70);
}

// ---------------------------------------------------------------- the igloo

void DrawInside(Painter& paint) {
  const float time = float(engine::loop.time);
  for (int i = 0; i < 2; i++) {  // out of its roof
    const auto beam = paint.Place({250, -150}, 34 * std::sin(time * .7f + i * 2.1f));
    const Painter::Knot light[] = {{{0, 0}, 30, disco[i].Faded(.5f)},
                                   {{0, -380}, 130, disco[i].Faded(0)}};
    paint.Polyline(light);
  }
  paint.Ellipse({0, 0}, {116, 246}, {white, 0xBFD6F6_rgb, iceLine, 5});
  paint.Ellipse({4, 4}, {88, 212}, {0x5B2AA8_rgb, 0xFF5FA8_rgb});
}

void DrawDoor(Painter& paint) {
  paint.Ellipse({2, 4}, {90, 214}, {0xD99A5E_rgb, 0xA5673A_rgb, 0x6E3F24_rgb, 5});
  for (float x : {-18.f, 20.f}) paint.Line({x, -88}, {x, 92}, 4, (0x6E3F24_rgb).Faded(.5f));
  paint.Ellipse({0, -28}, {62, 62}, {0xFFE08A_rgb, sun, 0xC98516_rgb, 3});
  paint.Ellipse({-26, 34}, {13, 17}, {0xFFE08A_rgb, sun});
}

namespace {

void Igloo(Painter& paint) {
  constexpr char walls[] = R"(<svg viewBox='0 0 500 320'><defs>
    <linearGradient id='a' gradientUnits='userSpaceOnUse' x1='0' y1='0' x2='0' y2='320'>
    <stop offset='0' stop-color='#F7FBFF'/><stop offset='1' stop-color='#A9C6F2'/></linearGradient></defs>
    <path d='M60 320 C60 110 140 4 270 4 C400 4 496 110 496 320 Z' fill='url(#a)'/></svg>)";
  constexpr char tunnel[] = R"(<svg viewBox='0 0 160 240'><defs>
    <linearGradient id='a' gradientUnits='userSpaceOnUse' x1='0' y1='0' x2='0' y2='240'>
    <stop offset='0' stop-color='#FFFFFF'/><stop offset='1' stop-color='#B4CEF5'/></linearGradient></defs>
    <path d='M0 0 C62 4 62 226 0 232 L150 236 C160 160 160 60 130 0 Z' fill='url(#a)'/></svg>)";
  constexpr float floor = 118, height = 300, half = 214, row = 50;
  const Vector2 dome{250, floor};
  const auto widthAt = [](float up) {
    return half * std::sqrt(std::max(0.f, 1 - up * up / height / height));
  };
  paint.Svg(walls, {222, floor - 156}, {500, 320});
  for (int i = 0; i < 5; i++) {
    const float up = (i + 1) * row, wide = widthAt(up), below = widthAt(up - row);
    paint.Curve(dome + Vector2{-wide, -up}, dome + Vector2{0, 16 - up}, dome + Vector2{wide, -up},
                4, iceLine.Faded(.6f));
    for (int brick = -3; brick <= 3; brick++) {
      const float turn = std::sin((brick + i % 2 * .5f) * .42f);
      paint.Line(dome + Vector2{turn * below, row - up + 6}, dome + Vector2{turn * wide, 6 - up}, 4,
                 iceLine.Faded(.6f));
    }
  }
  paint.Svg(tunnel, {80, -2}, {160, 240});
  for (float y : {-56.f, 4.f, 64.f}) paint.Line({52, y}, {150, y}, 4, iceLine.Faded(.5f));
  paint.Ellipse({260, floor + 8}, {560, 50}, {snow, 0xD3E6FB_rgb});
}

}  // namespace

void DrawIgloo(Painter& paint) {
  constexpr Vector2 corner{-24, -206};
  const auto place = paint.Place(corner);
  paint.Cached("igloo", {580, 366}, [&] {
    const auto back = paint.Place(-corner);
    Igloo(paint);
  });
}

void DrawOpenLight(Painter& paint) {
  for (int i = 0; i < 3; i++) {
    const float swing = 14 * std::sin(float(engine::loop.time) * 6 + i * 2);
    const auto beam = paint.Place({0, 0}, swing + (i - 1) * 16);
    const Painter::Knot light[] = {{{20, 0}, 20, disco[i].Faded(0)},
                                   {{-50, 0}, 80, disco[i].Faded(.7f)},
                                   {{-330, 0}, 190, disco[i].Faded(0)}};
    paint.Polyline(light);
  }
}

// ---------------------------------------------------------------- what there is to read

void DrawNeonSign(Painter& paint, Size size, Color tube) {
  const Size glow{size.width + 70, size.height + 70};
  paint.Figure("neon " + std::to_string(int(size.width)), glow, [&] {
    constexpr Fill board{0x3A2A7A_rgb, 0x251B57_rgb, 0x170F3D_rgb, 6};
    paint.SoftBox({0, 4}, {size.width + 16, size.height + 16}, 34, 26, tube.Faded(.55f));
    paint.RoundBox({0, 0}, size, 28, board);
    paint.RoundBox({0, 0}, {size.width - 14, size.height - 14}, 22, tube);
    paint.RoundBox({0, 0}, {size.width - 24, size.height - 24}, 18, {board.top, board.bottom});
  });
}

void DrawGuestList(Painter& paint, int table, int judged) {
  paint.SoftBox({0, 10}, {270, 330}, 20, 20, ink.Faded(.3f));
  paint.RoundBox({0, 0}, {264, 326}, 18, {white, cream, creamLip, 6});
  for (int i = 0; i < 10; i++) {
    const int number = table * (i + 1);
    const Vector2 at{i < 5 ? -62.f : 62.f, -122 + i % 5 * 61.f};
    if (number == judged) paint.RoundBox(at, {112, 56}, 28, leaf);
    paint.Text(std::to_string(number), at, 50, number == judged ? white : ink);
  }
}

void DrawSpeech(Painter& paint) {
  const auto mirrored = paint.Transform(engine::Matrix::Placed({}, {}, {-1, 1, 1}));
  SpeechBubble(paint, {154, 106});
}

}  // namespace minigames::bouncer

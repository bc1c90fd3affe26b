#include "minigames/crossy_ramen/soup.h"

namespace minigames::crossy_ramen {
using namespace app::look;
using namespace palette;
using engine::Mix;

// ---------------------------------------------------------------- the bowl

void DrawSoup(Painter& paint) {
  const auto [width, height] = soupTile;
  paint.Gradient({0, 0}, {width, height + 2}, 0xF3B660_rgb);
  for (int i = 0; i < 5; i++) {  // noodles that go on in the next tile
    const float x = (i - 2) * 128.f + 20;
    const Painter::Knot noodle[] = {{{x, -100}, 13, 0xFFDF9C_rgb},
                                    {{x + 26, -46}, 13, 0xFFDF9C_rgb},
                                    {{x - 18, 20}, 13, 0xFFE7B0_rgb},
                                    {{x + 14, 66}, 13, 0xFFDF9C_rgb},
                                    {{x, 100}, 13, 0xFFDF9C_rgb}};
    paint.Polyline(noodle);
  }
  for (int i = 0; i < 9; i++) {
    const Vector2 at{i * 173 % 600 - 300.f, i * 71 % 150 - 75.f};
    const float size = 20.f + i % 4 * 11;
    paint.Ellipse(at, {size, size * .8f}, (0xFFD48A_rgb).Faded(.8f));
    paint.Arc(at, size * .36f, 3, -40, 90, white.Faded(.7f));
  }
  for (int i = 0; i < 4; i++) {
    const Vector2 at{i * 227 % 560 - 280.f, i * 97 % 140 - 70.f};
    paint.Arc(at, 9, 6, 0, 360, 0x8ECB6A_rgb);
  }
}

void DrawTable(Painter& paint) {
  const Size screen = engine::Canvas::GetSize();
  constexpr float edge = soupHalfWidth * engine::Picture::perWorldUnit;
  const float wide = screen.width / 2 - edge + 40;
  for (float side : {-1.f, 1.f}) {
    const float middle = side * (edge + wide / 2);
    paint.Gradient({middle, 0}, {wide, screen.height + 40}, {0xA8614A_rgb, 0x8A4A3C_rgb});
    for (int i = 0; i * 90 < wide; i++)
      paint.Gradient({side * (edge + 110 + i * 90), 0}, {4, screen.height + 40},
                     (0x6B3430_rgb).Faded(.35f));
    paint.Gradient({side * (edge + 52), 0}, {40, screen.height + 40}, (0x3E1C24_rgb).Faded(.22f));
    paint.Gradient({side * (edge + 16), 0}, {48, screen.height + 40}, 0x2F6FA8_rgb);
    paint.Gradient({side * (edge + 8), 0}, {30, screen.height + 40}, {white, 0xE3ECF7_rgb});
    for (int i = -6; i <= 6; i++)  // a pattern on the rim
      paint.Arc({side * (edge + 8), i * 60.f}, 9, 4, side * 90, 200, 0x4F93CC_rgb);
  }
  // Chopsticks, and a dish for the sauce.
  const float left = -edge - 120;
  for (float x : {0.f, 26.f}) {
    const Painter::Knot stick[] = {{{left + x + 30, -150}, 15, 0xF2D3A0_rgb},
                                   {{left + x * 1.4f - 6, 190}, 9, 0xE5B878_rgb}};
    paint.Polyline(stick);
  }
  paint.RoundBox({left + 14, 176}, {96, 26}, 12, {0x6FC3E0_rgb, 0x3A86BE_rgb, 0x27648F_rgb, 4});
  const Vector2 dish{edge + 128, -150};
  paint.SoftSpot(dish + Vector2{0, 12}, {170, 130}, (0x3E1C24_rgb).Faded(.4f), .4f);
  paint.Ellipse(dish, {140, 118}, {white, 0xE3ECF7_rgb, 0xB4C2E4_rgb, 6});
  paint.Ellipse(dish, {108, 86}, {0x6B3A2C_rgb, 0x4A2620_rgb});
  paint.Ellipse(dish + Vector2{-24, -16}, {30, 12}, white.Faded(.35f), -20);
  for (auto [thing, x, y, size] : {std::tuple{"🍵", edge + 290, -60.f, 150.f},
                                   {"🥟", edge + 480, -210, 130},
                                   {"🫖", -edge - 300, -90, 190},
                                   {"🥠", -edge - 470, 160, 120}}) {
    paint.SoftSpot({x, y + size * .36f}, {size * 1.2f, size * .5f}, (0x3E1C24_rgb).Faded(.45f),
                   .3f);
    paint.Emoji(thing, {x, y}, size);
  }
}

// ---------------------------------------------------------------- what floats

const FloatingSprites& GetFloatingSprites() {
  constexpr Size room{170, 120};
  const auto shadow = [](Painter& paint) {
    paint.Ellipse({0, 14}, {158, 86}, (0xB9702E_rgb).Faded(.45f));
  };
  static const FloatingSprites sprites{
      .fishcake =
          {"fishcake", room,
           [=](Painter& paint) {
             shadow(paint);
             for (int i = 0; i < 12; i++) {
               const float turn = i * 30 * engine::radian;
               paint.Ellipse({66 * std::cos(turn), 30 * std::sin(turn) + 5}, {34, 30},
                             0xE8B3C4_rgb);
             }
             for (int i = 0; i < 12; i++) {
               const float turn = i * 30 * engine::radian;
               paint.Ellipse({66 * std::cos(turn), 30 * std::sin(turn)}, {34, 30}, 0xFFB9CC_rgb);
             }
             paint.Ellipse({0, 0}, {136, 70}, {white, 0xFFF1F4_rgb});
           }},
      .egg = {"half an egg", room,
              [=](Painter& paint) {
                shadow(paint);
                paint.Ellipse({0, 0}, {158, 88}, {white, 0xFFF6EC_rgb, 0xDDB894_rgb, 6});
                paint.Ellipse({0, -1}, {118, 62}, {0xFFD45C_rgb, 0xFFB638_rgb});
              }},
      .radish = {"radish", room,
                 [=](Painter& paint) {
                   shadow(paint);
                   paint.Ellipse({0, 0}, {156, 86}, {0xC2E88E_rgb, 0x9CD06A_rgb, 0x6FA347_rgb, 6});
                   paint.Ellipse({0, -2}, {132, 68}, {white, 0xF1FAE6_rgb});
                 }},
      .raft = {"raft", {300, 130}, [](Painter& paint) {
                 paint.RoundBox({0, 16}, {280, 84}, 18, (0xB9702E_rgb).Faded(.45f));
                 for (int i = 0; i < 5; i++)
                   paint.RoundBox({0, i * 19.f - 38}, {270, 21}, 10,
                                  {0x9FDB84_rgb, 0x6DB85E_rgb, 0x3F8A45_rgb, 3});
                 for (float side : {-1.f, 1.f})
                   paint.RoundBox({side * 96, 0}, {14, 100}, 5, {0xF2D3A0_rgb, 0xE5B878_rgb});
                 paint.RoundBox({0, 0}, {170, 66}, 20, {white, cream});
               }}};
  return sprites;
}

void DrawWake(Painter& paint) {
  for (int i = 0; i < 2; i++)
    paint.Arc({62.f + i * 8, 6}, 34.f + i * 15, 5, 90, 80, white.Faded(.65f - i * .25f));
}

void DrawStart(Painter& paint) {
  paint.Ellipse({0, 20}, {270, 110}, (0xB9702E_rgb).Faded(.45f));
  paint.RoundBox({0, 66}, {54, 130}, 22, {0x6FC3E0_rgb, 0x3A86BE_rgb, 0x27648F_rgb, 5});
  paint.Ellipse({0, 0}, {262, 112}, {0x8AD3EA_rgb, 0x4F9DCE_rgb, 0x27648F_rgb, 8});
  paint.Ellipse({0, -4}, {224, 84}, {white, 0xE3F4FB_rgb});
  paint.RoundBox({0, 82}, {124, 72}, 20, {white, cream, creamLip, 5});
}

void DrawBeam(Painter& paint, Vector2 from, Vector2 to) {
  constexpr Color light = 0xFFFBE0_rgb;
  const Painter::Knot beam[] = {{from, 60, light.Faded(.2f)},
                                {to + Vector2{0, 24}, 130, light.Faded(.7f)}};
  paint.Polyline(beam);
  paint.SoftSpot(to + Vector2{0, 4}, {330, 230}, light, .5f);
}

void Dipping::Draw(Painter& paint) {
  if (!surface) return SpriteRenderer::Draw(paint);
  const float line = (node.WorldPosition().y - *surface) * perWorldUnit;
  const auto above = paint.Inside([&] { paint.RoundBox({0, line - 500}, {1000, 1000}, 0, white); });
  SpriteRenderer::Draw(paint);
}

// ---------------------------------------------------------------- the dumpling

namespace {

constexpr Color dough = 0xFFEFD4_rgb, doughShade = 0xF3D3A4_rgb, doughRim = 0xC99A63_rgb;

void Dough(Painter& paint) {
  constexpr char pleats[] = R"(<svg viewBox='0 0 150 60'>
    <path d='M6 50 C14 30 18 20 34 26 C36 8 52 6 60 20 C66 4 84 4 90 20 C98 6 114 8 116 26
      C132 20 136 30 144 50 C110 62 40 62 6 50 Z' fill='#fff6e4' stroke='#c99a63' stroke-width='5'
      stroke-linejoin='round'/></svg>)";
  paint.Svg(pleats, {0, -120}, {140, 56});
  paint.Superellipse({0, -66}, {148, 110}, 2.5f, {dough, doughShade, doughRim, 6});
  for (float side : {-1.f, 1.f}) paint.SoftSpot({side * 48, -50}, {40, 28}, coral.Faded(.6f), .2f);
}

void Feet(Painter& paint, float apart, float low) {
  for (float side : {-1.f, 1.f})
    paint.Ellipse({side * apart, low}, {38, 22}, {coral, 0xE9586A_rgb, 0xB93A50_rgb, 3});
}

void OpenEyes(Painter& paint, float pupil, Vector2 look) {
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 30, -74}, {36, 40}, white);
    paint.Ellipse(Vector2{side * 30, -74} + look, Size{pupil, pupil * 1.1f}, ink);
    paint.Ellipse(Vector2{side * 30 - 4, -80} + look, {6, 6}, white);
  }
}

constexpr Size room{220, 340};

engine::Sprite Standing(std::string name, Vector2 look) {
  return {std::move(name), room, [=](Painter& paint) {
            Feet(paint, 32, -8);
            Dough(paint);
            OpenEyes(paint, 20, look);
            paint.Arc({look.x / 2, -52}, 12, 5, 180, 130, ink);
          }};
}

}  // namespace

const DumplingSprites& GetDumplingSprites() {
  static const DumplingSprites sprites{.calm = Standing("dumpling", {0, -5}),
                                       .lookingLeft = Standing("dumpling looks left", {-9, -7}),
                                       .lookingRight = Standing("dumpling looks right", {9, -7}),
                                       .jumping = {"dumpling jumps", room,
                                                   [](Painter& paint) {
                                                     Feet(paint, 24, 4);
                                                     Dough(paint);
                                                     OpenEyes(paint, 20, {0, -8});
                                                     paint.Ellipse({0, -42}, {22, 20}, ink);
                                                   }},
                                       .glad = {"dumpling wins", room,
                                                [](Painter& paint) {
                                                  Feet(paint, 36, -8);
                                                  Dough(paint);
                                                  for (float side : {-1.f, 1.f})
                                                    paint.Arc({side * 30, -66}, 16, 7, 0, 150, ink);
                                                  paint.Ellipse({0, -40}, {36, 26}, ink);
                                                  paint.Ellipse({0, -34}, {22, 12}, coral);
                                                }},
                                       .afraid = {"dumpling slips", room, [](Painter& paint) {
                                                    Feet(paint, 40, 0);
                                                    Dough(paint);
                                                    OpenEyes(paint, 10, {0, 0});
                                                    paint.Ellipse({0, -42}, {24, 18}, ink);
                                                  }}};
  return sprites;
}

void DrawBathing(Painter& paint, float seconds) {
  for (int i = 0; i < 14 && seconds < .8f; i++) {
    const float way = (i - 6.5f) * 60;
    paint.Ellipse({way * seconds * 2, -(420 + i * 47 % 160) * seconds + 1150 * seconds * seconds},
                  Size{1, 1} * (18.f + i % 3 * 6) * (1 - seconds), 0xFFD48A_rgb);
  }
  const float risen =
      engine::Eased(engine::Ease::OutBack, std::clamp((seconds - .3f) / .4f, 0.f, 1.f));
  if (risen <= 0) return;
  const float bob = 4 * std::sin(seconds * 3);
  paint.Ellipse({0, 12}, Size{230, 90} * risen, (0xFFD48A_rgb).Faded(.9f));
  const auto above = paint.Inside([&] { paint.RoundBox({0, -490}, {800, 1000}, 0, white); });
  const auto place = paint.Place({0, 18 + bob + 120 * (1 - risen)}, 5 * std::sin(seconds * 2));
  Dough(paint);
  OpenEyes(paint, 18, {0, 4});
  paint.Arc({0, -36}, 11, 5, 0, 130, ink);
  paint.RoundBox({0, -14}, {190, 28}, 14, {0xC9F0A0_rgb, 0x8ECB6A_rgb, 0x5F9E45_rgb, 4});
  for (float x : {-60.f, 0.f, 60.f}) paint.RoundBox({x, -14}, {24, 28}, 4, white.Faded(.8f));
}

}  // namespace minigames::crossy_ramen

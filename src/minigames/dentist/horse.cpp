#include "minigames/dentist/horse.h"

namespace minigames::dentist {
using namespace app::look;
using namespace palette;
using engine::Mix;

namespace {

constexpr Color coatLight = 0xD79A66_rgb, coat = 0xB97343_rgb, coatRim = 0x854C28_rgb;
constexpr Color noseLight = 0xFFE6CB_rgb, nose = 0xF3CDA6_rgb, noseRim = 0xCB9568_rgb;
constexpr Color mane = 0x6B3B2C_rgb;

void Eye(Painter& paint, Vector2 at, float size, float shut, Vector2 look) {
  const auto place = paint.Place(at, 0, size);
  if (shut > .5f) {
    paint.Line({-34, -14}, {30, 2}, 10, ink);
    return paint.Line({-34, 18}, {30, 2}, 10, ink);
  }
  paint.Ellipse({0, 0}, {86, 94}, white);
  paint.Ellipse(look, {48, 54}, ink);
  paint.Ellipse(look + Vector2{-10, -13}, {17, 17}, white);
}

}  // namespace

void DrawSurgery(Painter& paint, float width) {
  const float middle = width / 2;
  paint.Gradient({middle, 360}, {width, 720}, {0xC9F1EE_rgb, 0x9ADBDB_rgb});
  for (int row = 0; row < 9; row++)
    for (int i = 0; i * 84 < width + 84; i++)
      paint.RoundBox({i * 84.f + 10, row * 84.f + 24}, {78, 78}, 10,
                     white.Faded(.22f + (i * 7 + row * 3) % 4 * .06f));
  for (float side : {-1.f, 1.f}) {
    const Vector2 lamp{middle + side * (middle - 60), 40};
    paint.SoftSpot(lamp + Vector2{0, 40}, {420, 420}, (0xFFF6C8_rgb).Faded(.7f));
    paint.Ellipse(lamp, {150, 90}, {white, 0xDCE7F2_rgb, 0xA9BCD0_rgb, 5});
    paint.Ellipse(lamp + Vector2{0, 18}, {110, 50}, 0xFFF3B0_rgb);
  }
}

// ---------------------------------------------------------------- from near

void HorseFace::Draw(Painter& paint) {
  for (float side : {-1.f, 1.f}) {
    const auto ear = paint.Place({side * 250, -352}, side * (24 + 14 * wince));
    paint.Ellipse({0, 0}, {96, 210}, {coatLight, coat, coatRim, 6});
    paint.Ellipse({0, 14}, {50, 140}, 0xF2B49A_rgb);
  }
  paint.RoundBox({0, -170}, {700, 460}, 190, {coatLight, coat});
  paint.RoundBox({0, -230}, {150, 420}, 75, noseLight.Faded(.85f));
  for (int i = -3; i <= 3; i++)
    paint.Ellipse({i * 46.f, -352 + std::abs(i) * 6.f}, {74, 120}, mane, i * 9);
  for (float side : {-1.f, 1.f}) Eye(paint, {side * 232, -206}, 1, wince, {-side * 6, 16});
  for (float side : {-1.f, 1.f})
    paint.Line({side * 290, -276 + 26 * wince}, {side * 190, -290 - 8 * wince}, 13, coatRim);
  paint.RoundBox({0, -48}, {1090, 196}, 98, {noseLight, nose, noseRim, 7});
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 132, -84}, {74, 46}, {0xA66A4E_rgb, 0x8A5139_rgb}, side * 18);
    paint.SoftSpot({side * 400, -40}, {190, 110}, coral.Faded(.5f), .2f);
  }
}

void DrawMouth(Painter& paint) {
  paint.RoundBox({0, 150}, {1060, 400}, 150, {0x7A2338_rgb, 0x5A1830_rgb});
  paint.Ellipse({0, 320}, {640, 230}, {0xFF9DA8_rgb, 0xEC6F80_rgb});
  paint.Line({0, 240}, {0, 340}, 9, 0xD4566A_rgb);
}

void DrawGums(Painter& paint) {
  paint.RoundBox({0, 30}, {1030, 70}, 35, {0xFF9FAE_rgb, 0xF27C90_rgb, 0xC95068_rgb, 5});
  for (int i = -4; i <= 4; i++) paint.Ellipse({i * 112.f, 28}, {70, 22}, white.Faded(.25f));
}

void DrawLowerLip(Painter& paint) {
  for (int i = -4; i <= 3; i++)
    paint.RoundBox({i * 104.f + 52, 272}, {98, 84}, 26, {white, 0xF3EBDD_rgb, 0xD2C3A8_rgb, 4});
  paint.RoundBox({0, 372}, {1090, 170}, 80, {noseLight, nose, noseRim, 6});
}

const ToothSprites& GetToothSprites() {
  constexpr Size room{toothSize.width + 12, toothSize.height + 20};
  const auto tooth = [](Color top, Color low, Color rim) {
    return [=](Painter& paint) {
      paint.RoundBox({0, 0}, toothSize, 34, {top, low, rim, 7});
      paint.RoundBox({-38, -10}, {11, 74}, 5, white.Faded(.8f));
    };
  };
  static const ToothSprites sprites{
      .good = {"tooth", room, tooth(white, 0xF6EEDF_rgb, 0xD2C3A8_rgb)},
      .bad = {"tooth that must go", room, tooth(white, 0xF6EEDF_rgb, 0xD2C3A8_rgb)},
      .gold = {"golden tooth", room, tooth(0xFFEFA0_rgb, 0xFFCB4A_rgb, 0xD08F25_rgb)}};
  return sprites;
}

// ---------------------------------------------------------------- when all is over

void HorseHead::Draw(Painter& paint) {
  const Fill fur{coatLight, coat, coatRim, 7};
  paint.RoundBox({0, 250}, {230, 380}, 90, fur);
  for (float side : {-1.f, 1.f}) {
    const auto ear = paint.Place({side * 92, -196}, side * 18);
    paint.Ellipse({0, 0}, {62, 130}, fur);
    paint.Ellipse({0, 10}, {30, 84}, 0xF2B49A_rgb);
  }
  paint.RoundBox({0, -60}, {270, 300}, 120, fur);
  paint.RoundBox({0, -110}, {58, 200}, 29, noseLight.Faded(.85f));
  for (int i = -2; i <= 2; i++)
    paint.Ellipse({i * 32.f, -196 + std::abs(i) * 6.f}, {52, 90}, mane, i * 10);
  for (float side : {-1.f, 1.f})
    if (mood == Glad)
      paint.Arc({side * 82, -66}, 24, 10, 0, 150, ink);
    else
      Eye(paint, {side * 82, -76}, .62f, 0, {0, mood == Bandaged ? 12.f : 0});
  paint.RoundBox({0, 60}, {310, 170}, 78, {noseLight, nose, noseRim, 6});
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 54, 22}, {36, 24}, 0x9A5F45_rgb, side * 18);
    paint.SoftSpot({side * 118, 50}, {76, 52}, coral.Faded(.6f), .2f);
  }
  if (mood == Bandaged) {
    paint.Arc({0, 122}, 34, 9, 0, 130, ink);
    std::vector<Painter::Knot> bandage;
    for (int i = 0; i <= 40; i++) {
      const float turn = i * 9 * engine::radian;
      bandage.push_back({{152 * std::sin(turn), -44 - 196 * std::cos(turn)}, 32, white});
    }
    paint.Polyline(bandage);
    for (float side : {-1.f, 1.f})
      paint.Ellipse({side * 34, -244}, {66, 40}, {white, 0xDFE6F2_rgb, 0xB6C2D8_rgb, 3},
                    side * -24);
    return;
  }
  paint.RoundBox({0, 92}, {200, 64}, 30, 0x7A2338_rgb);  // all its teeth
  for (int i = 0; i < 5; i++)
    paint.RoundBox({i * 36.f - 72, 88}, {33, 48}, 9,
                   i == 3 ? Fill{0xFFEFA0_rgb, sun} : Fill{white, cream});
  const auto carrot = paint.Place({150 - 60 * bite, 130}, -24);
  constexpr char root[] = R"(<svg viewBox='0 0 170 60'>
    <path d='M166 30 C160 6 130 2 108 6 C62 12 26 22 4 32 C28 42 66 52 108 56 C134 58 160 52 166 30 Z'
      fill='#ff8f3d' stroke='#d9661c' stroke-width='5' stroke-linejoin='round'/></svg>)";
  paint.Svg(root, {0, 0}, {200, 70});
  for (float turn : {-22.f, 0.f, 22.f})
    paint.Ellipse({118, turn * .5f}, {60, 18}, 0x5FBF62_rgb, turn);
}

void DrawCarrotBits(Painter& paint, float seconds) {
  for (int i = 0; i < 12; i++) {
    const float way = (i - 5.5f) * 52;
    paint.RoundBox({way * seconds * 2, -(220 + i * 37 % 120) * seconds + 800 * seconds * seconds},
                   Size{17, 12} * (1 - seconds), 5, 0xFF8F3D_rgb, i * 50 + seconds * 300);
  }
}

void DrawSuccess(Painter& paint) {
  const Size screen = engine::Canvas::GetSize();
  paint.Gradient({0, 0}, screen, {0x8FD9F5_rgb, 0xFFF6D8_rgb});
  for (int i = 0; i < 14; i++) {
    const auto ray = paint.Place({0, 40}, i * 360 / 14.f);
    const Painter::Knot knots[] = {{{0, -80}, 30, white.Faded(.7f)},
                                   {{0, -980}, 230, white.Faded(.15f)}};
    paint.Polyline(knots);
  }
  paint.Ellipse({0, 560}, {screen.width * 1.5f, 640}, {0x9BE08C_rgb, 0x5DB77B_rgb});
}

void DrawSparkles(Painter& paint, float seconds) {
  const float width = engine::Canvas::GetSize().width;
  for (int i = 0; i < 22; i++) {
    const float part = std::fmod(seconds * .7f + i / 22.f, 1.f);
    const Vector2 at{std::fmod(i * 550.f, width) - width / 2, i * 131 % 560 - 330.f};
    const auto star = paint.Place(at, seconds * 60 + i * 20, Hop(part));
    paint.Line({-18, 0}, {18, 0}, 7, white);
    paint.Line({0, -18}, {0, 18}, 7, white);
  }
}

const engine::Sprite plasters{
    "plasters", {240, 240}, [](Painter& paint) {
      paint.Gradient({0, 0}, {242, 242}, 0x8E97D6_rgb);
      for (auto [x, y, turn] : {std::tuple{-60.f, -60.f, 45.f}, {60, 60, -45}}) {
        const auto place = paint.Place({x, y}, turn);
        paint.RoundBox({0, 0}, {96, 34}, 17, (0xB7BDE8_rgb).Faded(.7f));
        paint.RoundBox({0, 0}, {34, 34}, 5, (0xC9CEF0_rgb).Faded(.8f));
      }
    }};
const engine::Sprite logoSuccess{"heart", {120, 120}, [](Painter& paint) {
                                   paint.Emoji("💛", {0, 0}, 104);
                                 }};
const engine::Sprite logoFailed{"plaster", {120, 120}, [](Painter& paint) {
                                  paint.Emoji("🩹", {0, 0}, 104);
                                }};

}  // namespace minigames::dentist

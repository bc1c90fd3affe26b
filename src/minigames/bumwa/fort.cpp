#include "minigames/bumwa/fort.h"

namespace minigames::bumwa {
using namespace app::look;
using namespace palette;

namespace {

constexpr Color cardboard = 0xE0AC72_rgb, darkCardboard = 0xA9713F_rgb;
constexpr float floorTop = 424;

/// A piece of sticky tape.
void Tape(Painter& paint, Vector2 middle, float degrees) {
  paint.RoundBox(middle, {74, 26}, 3, (0xFFF6C9_rgb).Faded(.8f), degrees);
}

// ---------------------------------------------------------------- the blankets

/// Checks all over what `shape` covers.
void Gingham(Painter& paint, Vector2 corner, Size size, const std::function<void()>& shape) {
  constexpr float check = 34;
  auto inside = paint.Inside(shape);
  const Vector2 middle = corner + Vector2{size.width, size.height} / 2;
  paint.Gradient(middle, size, {0xFFF8EC_rgb, 0xFFE7D2_rgb});
  for (float x = corner.x; x < corner.x + size.width; x += 2 * check)
    paint.Gradient({x + check / 2, middle.y}, {check, size.height}, coral.Faded(.5f));
  for (float y = corner.y; y < corner.y + size.height; y += 2 * check)
    paint.Gradient({middle.x, y + check / 2}, {size.width, check}, coral.Faded(.5f));
}

/// Hangs down at a side of the screen, and is tied back.
void Drape(Painter& paint, float side) {
  constexpr char cloth[] = R"(<svg viewBox='0 0 300 460'>
    <path fill='#fff' d='M0 0 H300 C286 120 214 210 108 262 C120 320 150 390 168 460 H0 Z'/></svg>)";
  auto mirrored = paint.Transform(engine::Matrix::Placed({}, {}, {side, 1, 1}));
  const auto shape = [&] { paint.Svg(cloth, {150, 230}, {300, 460}); };
  paint.Svg(cloth, {158, 238}, {300, 460}, (0x8A4B2E_rgb).Faded(.25f));
  Gingham(paint, {0, 0}, {306, 476}, shape);
  for (int i = 0; i < 4; i++)  // folds gather at the tie
    paint.Curve({60.f + i * 66, 0}, {60.f + i * 40, 170}, {22.f + i * 22, 258}, 7,
                (0xB4533F_rgb).Faded(.22f));
  for (int i = 0; i < 3; i++)
    paint.Line({26.f + i * 26, 276}, {30.f + i * 42, 460}, 7, (0xB4533F_rgb).Faded(.18f));
  paint.Line({0, 250}, {112, 264}, 24, {sun, 0xF5A524_rgb, 0xC9780F_rgb, 4});
}

void Lights(Painter& paint, float width) {
  constexpr Color bulbs[] = {0xFFE9A0_rgb, 0xFFC1B6_rgb, 0xBDEFF2_rgb, 0xD9C9FB_rgb};
  constexpr float apart = 74;
  const float middle = width / 2;
  const auto sag = [&](float x) { return 12 + 14 * std::abs(std::sin((x - middle) / 185)); };
  const int count = middle / apart + 1;
  for (int i = -count * 4; i < count * 4; i++) {
    const float x = middle + i * apart / 4;
    paint.Line({x, sag(x)}, {x + apart / 4, sag(x + apart / 4)}, 4, 0x8B6A4E_rgb);
  }
  for (int i = -count; i <= count; i++) {
    const float x = middle + (i + .5f) * apart;
    const Color bulb = bulbs[(i + 40) % 4];
    paint.SoftSpot({x, sag(x) + 18}, {86, 86}, (0xFFF3C4_rgb).Faded(.75f));
    paint.RoundBox({x, sag(x) + 4}, {11, 12}, 3, 0x8B6A4E_rgb);
    paint.Ellipse({x, sag(x) + 19}, {19, 25}, {white, bulb});
  }
}

void Quilt(Painter& paint, float width) {
  constexpr Color patches[] = {0x86B8C9_rgb, 0x9CCBB5_rgb, 0x8FA6D4_rgb, 0xA9C7D9_rgb,
                               0x7FB3AE_rgb};
  constexpr float patch = 99, seam = 5;
  const float middle = width / 2;
  const int count = middle / patch + 1;
  for (int row = 0; row < 3; row++)
    for (int i = -count; i <= count; i++) {
      const Vector2 at{middle + (i + row % 2 * .5f) * patch, floorTop + (row + .5f) * patch};
      const Color cloth = patches[(i * 2 + row * 3 + 60) % 5];
      paint.Gradient(at, {patch, patch}, {Mix(cloth, white, .12f), cloth});
      for (float side : {-1.f, 1.f}) {
        for (int stitch = -3; stitch <= 3; stitch++) {
          const float along = stitch * 13.f, edge = side * (patch / 2 - seam);
          paint.RoundBox(at + Vector2{along, edge}, {7, 2}, 1, white.Faded(.5f));
          paint.RoundBox(at + Vector2{edge, along}, {2, 7}, 1, white.Faded(.5f));
        }
      }
    }
  paint.Gradient({middle, 650}, {width, 140}, {ink.Faded(0), ink.Faded(.2f)});
  paint.Gradient({middle, floorTop + 22}, {width, 44}, {ink.Faded(.28f), ink.Faded(0)});
}

}  // namespace

void DrawFort(Painter& paint, float width) {
  const float middle = width / 2;
  paint.Gradient({middle, 215}, {width, 430}, {0xFFE3B3_rgb, 0xFFCE94_rgb});
  for (int i = -9; i <= 9; i++)  // the sheet behind hangs in folds
    paint.SoftBox({middle + i * 96 + i * i % 3 * 14, 210}, {26, 470}, 13, 22,
                  i % 2 ? white.Faded(.4f) : (0xD98A4E_rgb).Faded(.2f));
  paint.SoftSpot({middle, 210}, {1100, 640}, (0xFFFBE3_rgb).Faded(.9f));
  Quilt(paint, width);
  Drape(paint, 1);
  {
    auto right = paint.Place({width, 0});
    Drape(paint, -1);
  }
  Lights(paint, width);
}

// ---------------------------------------------------------------- the television

namespace {

void BottleCap(Painter& paint, Vector2 middle, Color color, float degrees) {
  auto place = paint.Place(middle, degrees);
  paint.Ellipse({3, 8}, {76, 74}, ink.Faded(.25f));
  for (int i = 0; i < 14; i++) {
    auto turned = paint.Place({0, 0}, i * 360 / 14.f);
    paint.Ellipse({0, -31}, {15, 15}, Mix(color, ink, .18f));
  }
  paint.Ellipse({0, 0}, {64, 64}, {Mix(color, white, .35f), color});
  paint.Line({0, -6}, {0, -24}, 8, white);
}

/// As a child draws one with chalk.
void ChalkStar(Painter& paint, Vector2 middle, float size, Color color) {
  auto place = paint.Place(middle, size * 3);
  const auto tip = [&](int i) {
    const float turn = i * 144 * engine::radian;
    return Vector2{size * std::sin(turn), -size * std::cos(turn)};
  };
  for (int i = 0; i < 5; i++) paint.Line(tip(i), tip(i + 1), 5, color);
}

}  // namespace

void DrawTelevision(Painter& paint) {
  paint.SoftBox({0, 20}, {640, 396}, 40, 30, (0x7A3F1E_rgb).Faded(.45f));
  for (float side : {-1.f, 1.f}) {  // two straws receive the show
    paint.Line({side * 14 - 48, -176}, {side * 74 - 48, -208}, 9, {white, 0xFFD9D2_rgb});
    paint.Ellipse({side * 78 - 48, -208}, {22, 22}, {0xFF9184_rgb, coral, 0xC94A45_rgb, 2});
  }
  paint.RoundBox({0, 8}, {680, 390}, 22, {0xF0C48E_rgb, cardboard, darkCardboard, 10});
  for (float y = -170; y < 200; y += 15)
    paint.RoundBox({0, y}, {660, 2}, 1, darkCardboard.Faded(.13f));
  for (float side : {-1.f, 1.f}) Tape(paint, {side * 318, -176}, side * 42);

  const auto [width, height] = screenSize;
  paint.RoundBox(screenMiddle, {width + 26, height + 26}, 70, 0x6B4324_rgb);
  paint.RoundBox(screenMiddle + Vector2{0, 3}, {width + 6, height + 8}, 60,
                 {0x2F3F86_rgb, 0x5A7BC4_rgb});
  constexpr Color chalk = 0xFFE9A0_rgb;
  ChalkStar(paint, screenMiddle + Vector2{-190, -84}, 24, chalk.Faded(.85f));
  ChalkStar(paint, screenMiddle + Vector2{178, -92}, 18, (0xFFC1B6_rgb).Faded(.85f));
  ChalkStar(paint, screenMiddle + Vector2{-204, 36}, 15, (0xBDEFF2_rgb).Faded(.85f));
  ChalkStar(paint, screenMiddle + Vector2{206, 20}, 24, chalk.Faded(.85f));

  BottleCap(paint, {276, 12}, aqua, 40);
  BottleCap(paint, {276, 102}, coral, -25);
}

void DrawQuestionStrip(Painter& paint) {
  auto place = paint.Place({0, 0}, -.8f);
  paint.SoftBox({0, 8}, {640, 88}, 10, 12, (0x5A2E14_rgb).Faded(.4f));
  paint.RoundBox({0, 0}, {644, 90}, 8, {white, cream, creamLip, 4});
  for (float side : {-1.f, 1.f}) Tape(paint, {side * 318, -28}, side * 30);
}

void DrawNote(Painter& paint) {
  auto place = paint.Place({0, 0}, 4);
  paint.SoftBox({2, 8}, {84, 90}, 4, 8, (0x5A2E14_rgb).Faded(.4f));
  paint.RoundBox({0, 0}, {88, 94}, 4, {0xFFF1A8_rgb, 0xFFE07A_rgb});
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 16, -22}, {29, 31}, white);
    paint.Arc({side * 16, -22}, 14, 3, 0, 360, ink);
    paint.Ellipse({side * 16 + 3, -19}, {12, 14}, ink);
  }
}

// ---------------------------------------------------------------- pillows

void DrawPillow(Painter& paint, int kind) {
  struct Cloth {
    const char *light, *body, *hem;
  };
  constexpr Cloth cloths[pillowKinds] = {{"#fff8f5", "#ffd9d2", "#f0685b"},
                                         {"#f4fdfd", "#c4eef1", "#1f9fb0"},
                                         {"#fffdf2", "#ffe9a8", "#eb9c14"},
                                         {"#fbf8ff", "#ddcffb", "#8666d6"}};
  constexpr char outline[] =
      "M16 12 C70 4 256 4 310 12 C322 13 326 20 322 30 C318 48 318 68 322 86 C326 96 322 103 310 "
      "104 C256 112 70 112 16 104 C4 103 0 96 4 86 C8 68 8 48 4 30 C0 20 4 13 16 12 Z";
  const auto& [light, body, hem] = cloths[kind];
  paint.SoftBox({0, 14}, {pillowSize.width - 20, pillowSize.height - 16}, 30, 14, ink.Faded(.4f));
  const std::string path = std::string("<path d='") + outline + "' ";
  paint.Svg(std::string("<svg viewBox='-4 -4 334 128'>") +
                "<linearGradient id='a' gradientUnits='userSpaceOnUse' x1='0' y1='8' x2='0' y2='108'>"
                "<stop offset='0' stop-color='" + light + "'/><stop offset='1' stop-color='" + body +
                "'/></linearGradient><g transform='translate(0 6)'>" + path + "fill='" + hem +
                "' stroke='" + hem + "' stroke-width='7'/></g>" + path + "fill='url(#a)' stroke='" +
                hem + "' stroke-width='7' stroke-linejoin='round'/></svg>",
            {0, 2}, {334, 128});
}

void DrawFeathers(Painter& paint, float seconds) {
  for (int i = 0; i < 26; i++) {
    const float flight = 1 - std::exp(-4 * seconds), turn = i * 2.4f, far = 60 + i * 7 % 13 * 15.f;
    const Vector2 at{far * 1.5f * flight * std::cos(turn) + 16 * std::sin(seconds * 5 + i),
                     far * flight * std::sin(turn) - 60 * flight + 90 * seconds * seconds};
    auto place = paint.Place(at, i * 50 + 40 * std::sin(seconds * 4 + i));
    const float alpha = std::clamp(2.2f - seconds, 0.f, 1.f);
    paint.Ellipse({0, 0}, {34, 15}, {white.Faded(alpha), (0xDDE6F5_rgb).Faded(alpha)});
    paint.Line({-20, 0}, {10, 0}, 2.5f, (0xB9C6DF_rgb).Faded(alpha));
  }
}

void DrawVerdict(Painter& paint, Size size, bool isRight) {
  auto place = paint.Place({0, 0}, isRight ? -1.5f : 1.5f);
  const Fill card = isRight ? Fill{0x59D091_rgb, deepLeaf, 0x14764A_rgb, 8}
                            : Fill{0x8D9AE0_rgb, 0x6573C4_rgb, 0x4652A0_rgb, 8};
  paint.SoftBox({0, 14}, size, 20, 16, ink.Faded(.35f));
  paint.RoundBox({0, 0}, size, 18, card);
  paint.RoundBox({0, 0}, {size.width - 18, size.height - 18}, 12, white.Faded(.14f));
  for (float side : {-1.f, 1.f})
    Tape(paint, {side * (size.width / 2 - 12), -size.height / 2 + 8}, side * 40);
}

}  // namespace minigames::bumwa

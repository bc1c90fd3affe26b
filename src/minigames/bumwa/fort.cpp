#include "minigames/bumwa/fort.h"

namespace minigames::bumwa {
using namespace app::look;
using namespace palette;
using engine::radian;

namespace {

constexpr Color cardboard = 0xE0AC72_rgb, darkCardboard = 0xA9713F_rgb;
constexpr float floorTop = 424;

/// A piece of sticky tape.
void Tape(Painter& paint, Vector2 middle, float degrees) {
  paint.RoundBox(middle, {74, 26}, 3, (0xFFF6C9_rgb).Faded(.8f), degrees);
}

// ---------------------------------------------------------------- the blankets

/// Where pegs hold the roof, from the middle of the upper edge of the screen.
constexpr Vector2 pegs[] = {{190, -12}, {372, 62}, {590, 196}, {860, 432}};
constexpr int swags = std::size(pegs) - 1;
constexpr Vector2 sag{-16, 44};

/// Where its hem is, from a peg to the next.
Vector2 Hem(int swag, float part) {
  return Mix(pegs[swag], pegs[swag + 1], part) + sag * Hop(part);
}

/// The half on the right.
void Roof(Painter& paint) {
  constexpr Size size{900, 500};
  constexpr Vector2 middle{size.width / 2, 220};
  constexpr float check = 38;
  std::string hem;
  for (int i = 0; i < swags; i++) {
    const Vector2 bend = Mix(pegs[i], pegs[i + 1], .5f) + sag * 2;
    hem += engine::Format("Q{0} {1} {2} {3} ", bend.x, bend.y, pegs[i + 1].x, pegs[i + 1].y);
  }
  const std::string cloth = engine::Format(
      "<svg viewBox='0 -30 900 500'><path fill='#fff' d='M{0} {1} {2} V470 H900 V-30 Z'/></svg>",
      pegs[0].x, pegs[0].y, hem);
  for (float depth : {8.f, 17.f})
    paint.Svg(cloth, middle + Vector2{depth / -3, depth}, size, (0x8A4B2E_rgb).Faded(.18f));

  auto inside = paint.Inside([&] { paint.Svg(cloth, middle, size); });
  paint.Gradient(middle, size, {0xFFF4E4_rgb, 0xFFDFC6_rgb});
  for (float x = 0; x < size.width; x += 2 * check)
    paint.Gradient({x, middle.y}, {check, size.height}, (0xF2685B_rgb).Faded(.5f));
  for (float y = 0; y < size.height; y += 2 * check)
    paint.Gradient({middle.x, y}, {size.width, check}, (0xF2685B_rgb).Faded(.5f));
  constexpr Color fold = 0x9C3B33_rgb;
  for (int i = 1; i < swags; i++)  // it hangs from there
    for (float turn : {-14.f, 16.f, 44.f}) {
      const Vector2 up{std::sin(turn * radian), -std::cos(turn * radian)};
      paint.Polyline(std::array<Painter::Knot, 2>{
          {{pegs[i], 10, fold.Faded(.3f)}, {pegs[i] + up * 190, 34, fold.Faded(0)}}});
    }
  std::vector<Painter::Knot> seam;
  for (int i = 0; i < swags; i++)
    for (int step = 0; step <= 12; step++) seam.push_back({Hem(i, step / 12.f), 18, 0xE85F53_rgb});
  paint.Polyline(seam);
}

void Lights(Painter& paint) {
  constexpr Color bulbs[] = {0xFFE08A_rgb, 0xFFB4A8_rgb, 0xA9E9ED_rgb, 0xCDB9FA_rgb};
  constexpr int each = 3;
  for (int i = 0; i < swags * each; i++) {
    const Vector2 at = Hem(i / each, (i % each + .5f) / each) + Vector2{0, 6};
    paint.SoftSpot(at + Vector2{0, 17}, {110, 110}, (0xFFF6D0_rgb).Faded(.9f));
    paint.RoundBox(at, {12, 14}, 3, 0x8B6A4E_rgb);
    paint.Ellipse(at + Vector2{0, 17}, {22, 29}, {white, bulbs[i % 4]});
  }
  for (int i = 1; i < swags; i++) {
    auto peg = paint.Place(pegs[i], 24);
    for (float x : {-5.f, 5.f})
      paint.RoundBox({x, 0}, {9, 46}, 4, {0xF6D09A_rgb, 0xD9A06C_rgb, 0xA9713F_rgb, 2});
    paint.RoundBox({0, -3}, {22, 6}, 2, 0x8892A8_rgb);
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
  paint.Gradient({middle, 215}, {width, 430}, {0xFFE7BC_rgb, 0xFFD29B_rgb});
  for (int i = -9; i <= 9; i++)  // the sheet behind hangs in folds
    paint.SoftBox({middle + i * 96 + i * i % 3 * 14, 210}, {26, 470}, 13, 22,
                  i % 2 ? white.Faded(.4f) : (0xD98A4E_rgb).Faded(.2f));
  paint.SoftSpot({middle, 210}, {1100, 640}, (0xFFFBE3_rgb).Faded(.9f));
  Quilt(paint, width);
  auto top = paint.Place({middle, 0});
  for (float side : {-1.f, 1.f}) {
    auto mirrored = paint.Transform(engine::Matrix::Placed({}, {}, {side, 1, 1}));
    Roof(paint);
    Lights(paint);
  }
}

// ---------------------------------------------------------------- the television

namespace {

void BottleCap(Painter& paint, Vector2 middle, Color color, float degrees) {
  auto place = paint.Place(middle, degrees);
  paint.Ellipse({3, 7}, {68, 66}, ink.Faded(.25f));
  for (int i = 0; i < 14; i++) {
    auto turned = paint.Place({0, 0}, i * 360 / 14.f);
    paint.Ellipse({0, -27}, {13, 13}, Mix(color, ink, .18f));
  }
  paint.Ellipse({0, 0}, {56, 56}, {Mix(color, white, .35f), color});
  paint.Line({0, -5}, {0, -20}, 7, white);
}

/// As a child draws one with chalk.
void ChalkStar(Painter& paint, Vector2 middle, float size, Color color) {
  auto place = paint.Place(middle, size * 3);
  const auto tip = [&](int i) {
    const float turn = i * 144 * radian;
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

  BottleCap(paint, {277, -8}, aqua, 40);
  BottleCap(paint, {277, 66}, coral, -25);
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
  constexpr char outline[] = R"(
      M12 8 C60 18 100 9 163 9 C226 9 266 18 314 8 C322 7 326 12 323 20 C313 44 313 72 323 96
      C326 104 322 109 314 108 C266 99 226 107 163 107 C100 107 60 99 12 108 C4 109 0 104 3 96
      C13 72 13 44 3 20 C0 12 4 7 12 8 Z)";
  constexpr char picture[] = R"(<svg viewBox='-8 -4 342 128'>
    <linearGradient id='a' gradientUnits='userSpaceOnUse' x1='0' y1='8' x2='0' y2='108'>
      <stop offset='0' stop-color='{0}'/><stop offset='1' stop-color='{1}'/></linearGradient>
    <g fill='{2}'><circle cx='8' cy='15' r='13'/><circle cx='318' cy='15' r='13'/>
      <circle cx='8' cy='104' r='13'/><circle cx='318' cy='104' r='13'/></g>
    <g stroke='{2}' stroke-width='5' stroke-linejoin='round' stroke-linecap='round'>
      <path fill='{2}' transform='translate(0 6)' d='{3}'/>
      <path fill='url(#a)' d='{3}'/>
      <path fill='none' stroke-opacity='.3' d='M24 23 C34 26 42 29 50 35 M24 93 C34 91 42 88 48 83
        M302 23 C292 26 284 29 276 35 M302 93 C292 91 284 88 278 83'/></g></svg>)";
  const auto& [light, body, hem] = cloths[kind];
  paint.SoftBox({0, 14}, {pillowSize.width - 20, pillowSize.height - 16}, 30, 14, ink.Faded(.4f));
  paint.Svg(engine::Format(picture, light, body, hem, outline), {0, 2}, {342, 128});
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

void DrawVerdict(Painter& paint, bool isRight) {
  const Size size{isRight ? 568.f : 330.f, 108};
  auto place = paint.Place({0, 0}, isRight ? -1.5f : 2);
  paint.SoftBox({0, 10}, size, 8, 12, ink.Faded(.4f));
  paint.RoundBox({0, 0}, size, 6,
                 isRight ? Fill{0x43C583_rgb, deepLeaf} : Fill{0x8F9CE2_rgb, 0x6977C8_rgb});
  for (float side : {-1.f, 1.f}) {
    const Vector2 corner{side * (size.width / 2 - 6), -size.height / 2 + 8};
    isRight ? paint.Emoji("⭐", corner, 62, side * 14) : Tape(paint, corner, side * 40);
  }
}

}  // namespace minigames::bumwa

#include "minigames/sort_egg/jungle.h"

namespace minigames::sort_egg {
using namespace app::look;
using namespace palette;
using engine::Mix;

namespace {

void Palm(Painter& paint, Vector2 foot, float height, float lean) {
  const Vector2 top = foot + Vector2{lean, -height};
  paint.Curve(foot, foot + Vector2{lean * .1f, -height * .6f}, top, 26, 0xA97B52_rgb);
  for (int i = 0; i < 7; i++) {
    const float turn = (i * 52 - 156) * engine::radian;
    const Vector2 end = top + Vector2{std::sin(turn) * 130, 20 - std::cos(turn) * 70};
    paint.Curve(top, (top + end) * .5f - Vector2{0, 46}, end, 24,
                i % 2 ? 0x5DB868_rgb : 0x7BCF74_rgb);
  }
}

}  // namespace

void DrawJungle(Painter& paint, float width) {
  const float middle = width / 2;
  SkyGradient(paint, width, {0xFFC9A3_rgb, 0xFFDDB5_rgb, 0xFFEFCB_rgb, 0xE9F2C2_rgb},
              {0, 240, 440, 720});
  paint.SoftSpot({middle + 230, 190}, {300, 300}, white.Faded(.8f), .3f);
  for (auto [x, size] : {std::pair{-330.f, 1.f}, {470, .8f}}) {  // volcanoes
    const auto place = paint.Place({middle + x, 560}, 0, size);
    const Painter::Knot cone[] = {{{0, -300}, 100, 0xC98F9B_rgb}, {{0, -40}, 520, 0xA9788F_rgb}};
    paint.Polyline(cone);
    paint.Ellipse({0, -346}, {92, 24}, {0xFFB05C_rgb, 0xF2705A_rgb});
    for (int i = 0; i < 4; i++)
      paint.SoftSpot({i * 30.f - 10, -390 - i * 44.f}, Size{1, 1} * (90 + i * 34.f),
                     white.Faded(.55f - i * .1f), .4f);
  }
  paint.Ellipse({middle - 380, 700}, {1000, 360}, {0x9FD58A_rgb, 0x77BE78_rgb});
  paint.Ellipse({middle + 440, 700}, {1000, 330}, {0x8CCB82_rgb, 0x66B072_rgb});
  Palm(paint, {middle - 590, 620}, 320, 60);
  Palm(paint, {middle + 560, 600}, 280, -50);
  Palm(paint, {middle + 690, 640}, 360, -30);
  paint.Ellipse({middle, 1010}, {width * 1.9f, 820}, {0x7CC56C_rgb, 0x3E9A5D_rgb});
  for (int i = 0; i * 130 < width + 130; i++)
    for (int leaf = -2; leaf <= 2; leaf++)
      paint.Ellipse({i * 130.f + leaf * 18, 716.f - std::abs(leaf) * -6}, {26, 92},
                    leaf % 2 ? 0x4DAA63_rgb : 0x6CC271_rgb, leaf * 22.f);
}

void DrawPterosaur(Painter& paint) {
  const float time = float(engine::loop.time), beat = 20 * std::sin(time * 7);
  const Fill skin{0xD3BDF5_rgb, 0xA98BE0_rgb, 0x7A5FB5_rgb, 5};
  const auto place = paint.Place({0, -104 + beat * -.2f});
  for (float side : {-1.f, 1.f}) {
    const auto wing = paint.Place({side * 30, 6}, side * (beat - 8));
    paint.Ellipse({side * 84, 0}, {180, 56}, {0xC3A8EE_rgb, 0x9A7AD6_rgb, 0x7A5FB5_rgb, 4},
                  side * -8);
    paint.Ellipse({side * 74, 12}, {120, 26}, (0xE3D5FA_rgb).Faded(.7f), side * -8);
    paint.Line({side * 6, 30}, {side * 18, 60}, 9, 0xE9A65C_rgb);
  }
  paint.Ellipse({0, 8}, {88, 74}, skin);
  const Painter::Knot crest[] = {{{16, -34}, 34, 0xF7A8B8_rgb}, {{66, -66}, 6, 0xF7A8B8_rgb}};
  paint.Polyline(crest);
  paint.Ellipse({0, -26}, {70, 60}, skin);
  const Painter::Knot beak[] = {{{-22, -20}, 28, 0xFFD27A_rgb}, {{-86, -8}, 6, 0xF4B04E_rgb}};
  paint.Polyline(beak);
  paint.Ellipse({-8, -32}, {22, 26}, white);
  paint.Ellipse({-11, -29}, {12, 15}, ink);
}

void DrawTortoise(Painter& paint) {
  const float time = float(engine::loop.time);
  const Fill skin{0xC9E08A_rgb, 0x9CC25F_rgb, 0x6E9140_rgb, 5};
  GroundShadow(paint, {0, 206}, {330, 40});
  for (float x : {-92.f, 92.f}) paint.RoundBox({x, 172}, {66, 76}, 28, skin);
  const auto head = paint.Place({-146, 112 + 3 * std::sin(time * 2)});
  paint.Ellipse({0, 0}, {96, 86}, skin);
  for (float x : {-18.f, 18.f}) {
    paint.Ellipse({x - 8, -10}, {30, 34}, white);
    paint.Ellipse({x - 6, -15}, {17, 20}, ink);  // it looks up
    paint.Ellipse({x - 9, -19}, {6, 6}, white);
  }
  paint.Curve({-26, 18}, {-8, 28}, {12, 18}, 6, ink);
  paint.Ellipse({152, 160}, {44, 26}, skin, 20);
  const auto shell = paint.Inside([&] { paint.Gradient({0, 40}, {420, 260}, white); });
  paint.Ellipse({0, 168}, {290, 310}, {0xF2B277_rgb, 0xC9793F_rgb});
  for (auto at : {Vector2{0, 70}, {-70, 108}, {70, 108}, {0, 142}})
    paint.Ellipse(at, {62, 54}, {0xFFD39B_rgb, 0xE99B5C_rgb});
}

void DrawSeesaw(Painter& paint) {
  const float half = seesawSize.width / 2;
  for (float side : {-1.f, 1.f}) {
    const auto plank = paint.Place({0, 0}, -side * seesawHollow);
    paint.RoundBox({side * (half / 2 - 4), 0}, {half + 8, seesawSize.height}, 14,
                   {0xE9BC86_rgb, 0xC98F55_rgb, 0x94602F_rgb, 6});
    for (float x : {62.f, 140.f})
      paint.RoundBox({side * x, -3}, {46, 4}, 2, (0x94602F_rgb).Faded(.5f));
    paint.RoundBox({side * 26, 0}, {12, 36}, 5, 0xF4E3B5_rgb);
  }
}

// ---------------------------------------------------------------- the nests

void DrawNestBack(Painter& paint) {
  GroundShadow(paint, {0, 58}, {200, 34});
  paint.Ellipse({0, -34}, {nestSize.width, 58}, {0x7A5230_rgb, 0x94683F_rgb});
}

void DrawNestFront(Painter& paint) {
  paint.RoundBox({0, 12}, {nestSize.width, 86}, 40, {0xD9A566_rgb, 0xB57F45_rgb, 0x875A2B_rgb, 6});
  for (int i = 0; i < 16; i++) {
    const float x = i * 10.4f - 78, y = i * 37 % 50 - 14.f;
    paint.Line({x - 22, y}, {x + 22, y + (i % 3 - 1) * 12.f}, 7,
               i % 2 ? 0xE8BC80_rgb : 0x9C6A37_rgb);
  }
}

namespace {
void Board(Painter& paint, Color color) {
  paint.RoundBox({0, 96}, {18, 150}, 6, {0xC98F55_rgb, 0x94602F_rgb});
  paint.RoundBox({0, 0}, {112, 104}, 30, {Mix(color, white, .25f), color, Mix(color, ink, .3f), 7});
}
}  // namespace

void DrawTick(Painter& paint) {
  Board(paint, leaf);
  const Painter::Knot tick[] = {
      {{-28, 2}, 17, white}, {{-7, 24}, 17, white}, {{30, -24}, 17, white}};
  paint.Polyline(tick);
}

void DrawCross(Painter& paint) {
  Board(paint, coral);
  paint.Line({-24, -24}, {24, 24}, 17, white);
  paint.Line({24, -24}, {-24, 24}, 17, white);
}

// ---------------------------------------------------------------- the egg

void EggPicture::Draw(Painter& paint) {
  const Fill shell{white, 0xE6F3F5_rgb, 0xA9C8D4_rgb, 4};
  const Size whole{2 * eggRadius, 2 * eggRadius + 10};
  if (!hatched) {
    paint.Ellipse({0, -3}, whole, shell);
    for (auto at : {Vector2{-30, -30}, {32, -22}, {-34, 22}, {28, 30}})
      paint.Ellipse(at, {17, 15}, 0x9FDCC0_rgb);
    return;
  }
  const float time = float(engine::loop.time);
  const auto upright = paint.Place({}, node.WorldRotation().EulerAngles().z);
  const auto move = isGlad ? paint.Place({0, -22 - 8 * std::abs(std::sin(time * 8))})
                           : paint.Place({0, -22}, 7 * std::sin(time * 4));
  const Fill skin{0xFFC9A0_rgb, 0xF79A6B_rgb, 0xC56C48_rgb, 4};
  for (float x : {-26.f, 0.f, 26.f}) {  // the plates on its back
    const Painter::Knot plate[] = {{{x, -78}, 24, 0x8FD3C8_rgb},
                                   {{x * 1.3f, -104 + std::abs(x) * .4f}, 4, 0x8FD3C8_rgb}};
    paint.Polyline(plate);
  }
  paint.Ellipse({0, -40}, {104, 96}, skin);
  for (float side : {-1.f, 1.f}) {
    const Vector2 eye{side * 24, -50};
    paint.SoftSpot({side * 38, -26}, {26, 20}, coral.Faded(.7f), .2f);
    if (isGlad) {
      paint.Arc(eye + Vector2{0, 4}, 11, 6, 0, 150, ink);
    } else {
      paint.Arc(eye, 10, 4, time * 300, 300, ink);
      paint.Ellipse(eye, {6, 6}, ink);
    }
  }
  paint.Ellipse({0, -22}, isGlad ? Size{30, 22} : Size{14, 10}, {0x8E2F4B_rgb, 0xD9627B_rgb});
  {  // half of the shell is its bath, the other its hat
    const auto lower = paint.Inside([&] { paint.Gradient({0, 40}, {140, 84}, white); });
    paint.Ellipse({0, 19}, whole, shell);
  }
  for (int i = -3; i <= 3; i++)
    paint.Ellipse({i * 14.f, 2}, {16, 16}, i % 2 ? white : 0xF1F8F9_rgb);
  const auto hat = paint.Place({-12, -92}, -16);
  paint.Ellipse({0, 4}, {66, 40}, shell);
}

void DrawHearts(Painter& paint, float seconds) {
  for (int i = 0; i < 5; i++) {
    const float part = std::fmod(seconds * .6f + i / 5.f, 1.f);
    paint.Emoji("💚", {(i - 2) * 42 + 10 * std::sin(seconds * 3 + i), -90 - 110 * part},
                34 * Hop(part));
  }
}

void DrawDizzyStars(Painter& paint, float seconds) {
  for (int i = 0; i < 4; i++) {
    const float turn = seconds * 3 + i * 1.57f;
    paint.Emoji("⭐", {62 * std::cos(turn), -118 + 16 * std::sin(turn)}, 24 + 5 * std::sin(turn));
  }
}

}  // namespace minigames::sort_egg

#include "minigames/toilet_paper/bathroom.h"

namespace minigames::toilet_paper {
using namespace app::look;
using namespace palette;

namespace {

constexpr Color fur = 0xFFFDF8_rgb, furLow = 0xE9E6EE_rgb, furRim = 0xBDB8CC_rgb;
constexpr Color dark = 0x4A4668_rgb, darkLow = 0x35324F_rgb;
const Fill white3{white, 0xE4EEF6_rgb, 0xA9C0D6_rgb, 6};  // porcelain

void Bamboo(Painter& paint, Vector2 foot, float height, float lean) {
  const auto place = paint.Place(foot, lean);
  for (float y = 0; y < height; y += 62)
    paint.RoundBox({0, -y - 30}, {24, 60}, 9, {0x9CD67A_rgb, 0x6DB557_rgb, 0x4A8D41_rgb, 3});
  for (int i = 0; i < 4; i++)
    paint.Ellipse({i % 2 ? 40.f : -40.f, -height * .4f - i * 52}, {84, 24}, 0x6FBF5C_rgb,
                  i % 2 ? -28 : 28);
}

/// The face of a panda, 200 wide.
void Face(Painter& paint, Cub::Mood mood, Vector2 look) {
  const float time = float(engine::loop.time);
  for (float side : {-1.f, 1.f}) paint.Ellipse({side * 78, -74}, {68, 66}, {dark, darkLow});
  paint.Superellipse({0, 0}, {210, 178}, 2.5f, {fur, furLow, furRim, 6});
  for (float side : {-1.f, 1.f}) {
    const Vector2 eye{side * 44, -8};
    paint.Ellipse(eye + Vector2{side * 4, 4}, {62, 72}, {dark, darkLow}, side * 24);
    if (mood == Cub::Glad) {
      paint.Arc(eye + Vector2{0, 8}, 15, 7, 0, 150, white);
    } else {
      paint.Ellipse(eye, {34, 38}, white);
      paint.Ellipse(eye + look, {18, 21}, ink);
      paint.Ellipse(eye + look + Vector2{-3, -5}, {7, 7}, white);
    }
    paint.SoftSpot({side * 72, 34}, {44, 32}, coral.Faded(.6f), .2f);
    if (mood != Cub::Crying) continue;
    const float fall = std::fmod(time * 1.6f + (side > 0 ? .5f : 0), 1.f);
    paint.Ellipse(eye + Vector2{side * 14, 30 + 60 * fall}, Size{16, 24} * (1 - fall * .5f),
                  0x7FD3FF_rgb);
  }
  paint.Ellipse({0, 24}, {32, 22}, ink);
  if (mood == Cub::Glad) return paint.Ellipse({0, 54}, {40, 26}, {0xB23A55_rgb, coral});
  if (mood == Cub::Crying) return paint.Ellipse({0, 58}, {44, 32}, {0x8E2F4B_rgb, 0xC4526B_rgb});
  paint.Curve({-16, 54}, {0, 50 + 5 * std::sin(time * 18)}, {16, 54}, 6, ink);
}

}  // namespace

void DrawBathroom(Painter& paint, float width) {
  const float middle = width / 2, tile = 90;
  paint.Gradient({middle, 290}, {width, 580}, {0xFFE3D6_rgb, 0xFFD0C6_rgb});
  for (int y = 0; y < 7; y++)
    for (int x = 0; x * tile < width + tile; x++)
      if ((x + y) % 2)
        paint.RoundBox({x * tile, 40 + y * tile}, {tile - 8, tile - 8}, 12, white.Faded(.28f));
  paint.RoundBox({middle + 330, 250}, {250, 210}, 30, {white, 0xF3E3DC_rgb, 0xD9B8AE_rgb, 7});
  paint.RoundBox({middle + 330, 250}, {214, 174}, 18, {0x9ADCF5_rgb, 0xD9F4E4_rgb});
  {
    const auto window = paint.Inside([&] {
      paint.RoundBox({middle + 330, 250}, {214, 174}, 18, white);
    });
    for (float x : {260.f, 306.f, 372.f, 410.f}) Bamboo(paint, {middle + x, 360}, 260, x / 40 - 8);
  }
  paint.RoundBox({middle + 330, 362}, {280, 26}, 12, {white, 0xEAD6CE_rgb, 0xC9A79C_rgb, 5});
  paint.Emoji("🦆", {middle + 400, 328}, 52);
  paint.Gradient({middle, 650}, {width, 160}, {0x9FD8D6_rgb, 0x74BBC0_rgb});
  paint.Gradient({middle, 574}, {width, 14}, {white, 0xEAD6CE_rgb});
  paint.Ellipse({middle - 300, 668}, {440, 74}, {0xFFB0A6_rgb, 0xF58F8A_rgb, 0xD16E70_rgb, 5});
  Bamboo(paint, {middle - 530, 620}, 400, -3);
  Bamboo(paint, {middle - 590, 640}, 300, 5);
  Bamboo(paint, {middle + 620, 620}, 360, 4);
}

// ---------------------------------------------------------------- the paper

void SheetPicture::Draw(Painter& paint) {
  if (node.WorldPosition().y > roll->WorldPosition().y) return;
  paint.Gradient({0, 0}, {sheetSize.width, sheetSize.height}, {white, 0xF4F1F7_rgb});
  for (int i = -3; i <= 3; i++) paint.Ellipse({i * 30.f, -sheetSize.height / 2}, {16, 4}, furRim);
  for (float x : {-82.f, 82.f}) paint.Ellipse({x, 0}, {20, 20}, (0xFFC9C0_rgb).Faded(.7f));
  if (!isFirst) return;
  for (int i = -4; i <= 4; i++)
    paint.Ellipse({i * 24.f, sheetSize.height / 2}, {26, 16}, {0xF4F1F7_rgb, white});
}

void RollPicture::Draw(Painter& paint) {
  const float height = 176 - 78 * unrolled;
  paint.RoundBox({0, 0}, {340, 24}, 12, {0xF7D98C_rgb, 0xD9A441_rgb, 0xA97A26_rgb, 4});
  paint.SoftBox({0, 12}, {sheetSize.width, height}, 26, 16, ink.Faded(.25f));
  paint.RoundBox({0, 0}, {sheetSize.width + 8, height}, 26, {0xF2EEF6_rgb, white, furRim, 5});
  for (int i = 0; i < 3; i++) {  // its folds come round
    const float part = std::fmod(i / 3.f + turn / 360 + 1000, 1.f);
    const float y = -std::cos(part * 180 * engine::radian) * (height / 2 - 10);
    paint.RoundBox({0, y}, {sheetSize.width - 10, 3}, 1,
                   furRim.Faded(.5f * std::sin(part * 3.14f)));
  }
  for (float side : {-1.f, 1.f})
    paint.Ellipse({side * 168, 0}, {34, 44}, {0xFFE9AE_rgb, 0xE3B251_rgb, 0xA97A26_rgb, 4});
}

void DrawPointers(Painter& paint) {
  const float beat = 5 * std::sin(float(engine::loop.time) * 5);
  for (float side : {-1.f, 1.f}) {
    const auto place = paint.Place({side * (136 + beat), 0}, 0);
    const Painter::Knot tip[] = {{{side * 14, 0}, 46, coral}, {{side * -16, 0}, 6, coral}};
    paint.Polyline(tip);
  }
}

void DrawPaperLeft(Painter& paint) {
  paint.SoftBox({0, 8}, {150, 96}, 40, 12, ink.Faded(.25f));
  paint.RoundBox({0, 0}, {150, 96}, 34, {white, 0xF2EEF6_rgb, furRim, 6});
  for (float side : {-1.f, 1.f})
    paint.RoundBox({side * 62, 0}, {8, 70}, 4, (0xFFC9C0_rgb).Faded(.8f));
}

// ---------------------------------------------------------------- the pandas

void DrawPanda(Painter& paint) {
  paint.RoundBox({-96, 20}, {86, 230}, 30, white3);  // the tank
  paint.RoundBox({0, 196}, {170, 130}, 50, white3);
  paint.RoundBox({6, 130}, {250, 46}, 23, white3);               // the seat
  paint.Ellipse({0, 52}, {236, 220}, {fur, furLow, furRim, 7});  // its belly
  for (float side : {-1.f, 1.f}) {
    paint.RoundBox({30 + side * 52, 150}, {70, 126}, 34, {dark, darkLow}, side * -6);
    paint.Ellipse({36 + side * 56, 216}, {88, 46}, {dark, darkLow});
  }
  paint.RoundBox({-86, 50}, {58, 120}, 28, {dark, darkLow}, 16);
  const auto head = paint.Place({0, -96 + 3 * std::sin(float(engine::loop.time) * 2)}, 3);
  Face(paint, Cub::Nervous, {6, 3});
}

void DrawPandaArm(Painter& paint) {
  paint.Line({0, 0}, {150, -8}, 56, {dark, darkLow});
  paint.Ellipse({156, -8}, {66, 66}, {dark, darkLow});
  for (int i = -1; i <= 1; i++) paint.Ellipse({176, -8 + i * 18.f}, {14, 13}, 0x8F89B5_rgb);
}

void Cub::Draw(Painter& paint) {
  GroundShadow(paint, {0, 84}, {130, 24});
  paint.RoundBox({0, 56}, {98, 56}, 24, {0x8FE3EA_rgb, aqua, deepAqua, 5});
  paint.Ellipse({0, 14}, {108, 104}, {fur, furLow, furRim, 5});
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 40, 66}, {40, 32}, {dark, darkLow});
    paint.RoundBox({side * 52, 8}, {28, 56}, 14, {dark, darkLow}, side * -24);
  }
  if (mood == Mummy) {
    paint.RoundBox({0, 0}, {136, 156}, 60, {white, 0xF0EDF5_rgb, furRim, 5});
  }
  {
    const auto head = paint.Place({0, -58}, 0, .62f);
    Face(paint, mood == Mummy ? Crying : mood, {0, 3});
  }
  if (mood == Mummy)
    for (int i = 0; i < 6; i++) {
      const float y = -112 + i * 34.f;
      if (i == 1) continue;  // its eyes look out
      paint.Curve({-74, y}, {0, y + (i % 2 ? 22 : -6)}, {74, y + (i % 2 ? -4 : 10)}, 26,
                  i % 2 ? white : 0xF3F0F7_rgb);
    }
  paint.RoundBox({0, 18}, {70, 50}, 12, {white, 0xF4F1F7_rgb, furRim, 4});
}

}  // namespace minigames::toilet_paper

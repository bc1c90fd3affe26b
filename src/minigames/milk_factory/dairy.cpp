#include "minigames/milk_factory/dairy.h"

namespace minigames::milk_factory {
using namespace app::look;
using namespace palette;
using engine::Mix;

void DrawDairy(Painter& paint, float width) {
  const float middle = width / 2;
  paint.Gradient({middle, 280}, {width, 560}, {0xFFD9A8_rgb, 0xFFF0D6_rgb});
  for (int row = 0; row < 5; row++)
    for (int i = 0; i * 96 < width + 96; i++)
      paint.RoundBox({i * 96.f + row % 2 * 48, row * 62.f + 30}, {90, 56}, 8, white.Faded(.45f));
  for (int i = 0; i * 330 < width + 330; i++) {  // windows to the meadow
    const Vector2 at{middle - 660 + i * 330.f, 210};
    paint.RoundBox(at, {170, 150}, 24, {white, white, 0xB4CFDF_rgb, 6});
    paint.RoundBox(at, {146, 126}, 16, {0x8FD6F5_rgb, 0xD8F2FA_rgb});
    paint.Ellipse(at + Vector2{0, 50}, {146, 50}, {0xA9E39A_rgb, 0x7CC98B_rgb});
    paint.RoundBox(at, {9, 126}, 0, white);
  }
  paint.Gradient({middle, 650}, {width, 150}, {0x8FB5CC_rgb, 0x6C94B0_rgb});
  for (int i = -9; i <= 9; i++)
    paint.Line({middle + i * 120, 576}, {middle + i * 170, 730}, 3, white.Faded(.25f));
  paint.Gradient({middle, 577}, {width, 6}, white.Faded(.7f));
  const auto other = paint.Place({middle + 470, 366});
  DrawTank(paint);
}

void DrawTank(Painter& paint) {
  paint.RoundBox({0, 14}, {190, 400}, 70, {0xFFC9D2_rgb, 0xF29BAE_rgb, 0xBF6A82_rgb, 7});
  paint.RoundBox({-58, -6}, {16, 260}, 8, white.Faded(.9f));
  paint.Emoji("🥛", {4, -40}, 86);
}

// ---------------------------------------------------------------- the belt

void DrawBeltTile(Painter& paint) {
  paint.RoundBox({0, 0}, {beltTile.width + 2, beltTile.height}, 0, {0x5A6E8C_rgb, 0x42536E_rgb});
  paint.Gradient({0, -24}, {beltTile.width + 2, 14}, 0x8195B5_rgb);
  for (float x : {-45.f, 45.f}) {
    paint.RoundBox({x, -24}, {12, 14}, 3, sun);
    paint.Ellipse({x, 8}, {32, 32}, {0xDDE4F0_rgb, 0x97A5C0_rgb});
    paint.Ellipse({x, 8}, {10, 10}, 0x42536E_rgb);
  }
}

void DrawBeltLegs(Painter& paint) {
  for (float x : {-420.f, -180.f}) {
    paint.Gradient({x, 120}, {30, 190}, {0x97A5C0_rgb, 0x6C7D9C_rgb});
    paint.RoundBox({x, 212}, {80, 20}, 8, 0x5A6E8C_rgb);
  }
}

void DrawBottle(Painter& paint) {
  paint.Figure("milk bottle", {40, 60}, [&] {
    paint.RoundBox({0, -20}, {16, 18}, 4, {white, 0xE3EEF7_rgb});
    paint.RoundBox({0, 6}, {30, 40}, 10, {white, 0xEAF3FA_rgb, 0x9DB8CC_rgb, 3});
    paint.RoundBox({0, -25}, {20, 9}, 4, coral);
    paint.RoundBox({-8, 4}, {4, 22}, 2, 0xBFD9EA_rgb);
  });
}

void DrawTray(Painter& paint, Size size) {
  // Higher than it is in the way of others: its number shall be read from afar.
  const float height = size.height + 2 * trayNumber;
  paint.RoundBox({0, -trayNumber}, {size.width, height}, 9,
                 {0xF2C78F_rgb, 0xD9A063_rgb, 0xA06C38_rgb, 4});
}

// ---------------------------------------------------------------- the van

void DrawVanBack(Painter& paint) {
  paint.SoftSpot({-70, 66}, {620, 70}, ink.Faded(.4f), .3f);
  paint.RoundBox({0, -60}, {loadSize.width + 24, loadSize.height}, 16,
                 {0x4B7FA8_rgb, 0x3A678C_rgb});
}

namespace {

void Cat(Painter& paint, VanPicture::Mood mood) {
  constexpr Color light = 0xFFC98F_rgb, fur = 0xF29A4C_rgb, rim = 0xB9682A_rgb;
  constexpr char ear[] =
      "<svg viewBox='0 0 50 50'><path d='M6 46 L14 4 L46 34 Z' fill='#f29a4c' "
      "stroke='#b9682a' stroke-width='5' stroke-linejoin='round'/></svg>";
  for (float side : {-1.f, 1.f}) {
    const auto mirrored = paint.Transform(engine::Matrix::Placed({}, {}, {-side, 1, 1}));
    paint.Svg(ear, {-42, -52}, {48, 48});
  }
  paint.Superellipse({0, 0}, {142, 116}, 2.4f, {light, fur, rim, 5});
  for (float x : {-16.f, 0.f, 16.f}) paint.Line({x, -54}, {x, -36}, 7, rim);
  for (float side : {-1.f, 1.f}) {
    const Vector2 eye{side * 31, -8};
    if (mood == VanPicture::Glad) {
      paint.Arc(eye + Vector2{0, 5}, 13, 6, 0, 150, ink);
    } else {
      paint.Ellipse(eye, {34, 38}, white);
      paint.Ellipse(eye + Vector2{5, mood == VanPicture::Waiting ? -6.f : 5}, {18, 22}, ink);
    }
    for (float tilt : {-6.f, 8.f})
      paint.Line({side * 44, 18 + tilt * .4f}, {side * 78, 12 + tilt}, 3, rim);
  }
  paint.Ellipse({0, 14}, {15, 11}, coral);
  if (mood == VanPicture::Wet)
    paint.Arc({0, 42}, 12, 5, 0, 130, ink);
  else
    for (float side : {-1.f, 1.f}) paint.Arc({side * 8, 22}, 8, 4, 180, 150, ink);
  if (mood == VanPicture::Wet) {
    paint.Ellipse({0, -54}, {112, 30}, white);
    for (float x : {-46.f, -8.f, 40.f})
      paint.RoundBox({x, -32}, {15, 46 - std::abs(x) * .4f}, 7, white);
    return;
  }
  paint.RoundBox({0, -64}, {104, 34}, 14, {0x6FA9E8_rgb, 0x4478C0_rgb});
  paint.RoundBox({-34, -50}, {84, 12}, 6, 0x2F5A94_rgb);
}

void Wheel(Painter& paint, float x) {
  paint.Ellipse({x, 40}, {76, 76}, {softInk, ink});
  paint.Ellipse({x, 40}, {36, 36}, {white, 0xC9D3E4_rgb});
}

}  // namespace

void VanPicture::Draw(Painter& paint) {
  const float time = float(engine::loop.time);
  const float shake = mood == Glad ? 7 * std::sin(time * 22) : 0;
  const auto place = paint.Place({0, shake});
  const float cab = -loadSize.width / 2 - 96, high = loadSize.height;
  paint.RoundBox({cab, -70}, {196, 190}, 54, {0xFF9C90_rgb, 0xF4685C_rgb, 0xB9433C_rgb, 7});
  paint.RoundBox({cab - 6, -100}, {150, 104}, 34, {0xCFF0FA_rgb, 0xA6DCEE_rgb});
  {
    const auto driver =
        paint.Place({cab - 6, -96}, mood == Glad ? 5 * std::sin(time * 11) : 0, .84f);
    Cat(paint, mood);
  }
  paint.Ellipse({cab - 90, 2}, {30, 38}, {0xFFF6C8_rgb, sun});
  paint.RoundBox({-48, -18}, {loadSize.width + 220, 84}, 20,
                 {white, 0xF0F4FA_rgb, 0xB4C2D8_rgb, 7});
  for (float x : {-loadSize.width / 2 - 6, loadSize.width / 2 + 6})
    paint.RoundBox({x, -78}, {18, high}, 7, {white, 0xE3ECF7_rgb, 0xB4C2D8_rgb, 4});
  paint.Emoji("🐾", {0, -16}, 52);
  for (float x : {cab + 10, loadSize.width / 2 - 40}) Wheel(paint, x);
}

void DrawHearts(Painter& paint, float seconds) {
  for (int i = 0; i < 9; i++) {
    const float part = std::fmod(seconds * .6f + i / 9.f, 1.f);
    paint.Emoji(i % 2 ? "💛" : "🤍",
                {i * 67 % 420 - 210.f + 14 * std::sin(seconds * 3 + i), -240 * part},
                (34 + i % 3 * 10) * Hop(part));
  }
}

void DrawFlood(Painter& paint, float seconds) {
  const float grown = EaseOut(std::min(1.f, seconds / .6f));
  paint.Ellipse({-40, 30}, Size{760, 86} * grown, {white, 0xE3F0FA_rgb, 0xB4CFDF_rgb, 5});
  for (int i = 0; i < 18 && seconds < 1; i++) {
    const float way = (i - 8.5f) * 58;
    paint.Ellipse({way * seconds * 2, -(420 + i * 47 % 180) * seconds + 1000 * seconds * seconds},
                  Size{1, 1.2f} * ((18.f + i % 4 * 7) * (1 - seconds)), white);
  }
}

}  // namespace minigames::milk_factory

#include "family/apps/imagined_apps.h"

#include <cmath>

#include "app/look/faces.h"

namespace family::apps {
using namespace app::look;
using namespace app::look::palette;

namespace {

void Block(Painter& paint, Vector2 at, const char* letter, int value, float degrees) {
  auto place = paint.Place(at, degrees);
  const Coat& coat = CoatOf(value);
  paint.RoundBox({0, 0}, {104, 104}, 24, {coat.light, coat.body, coat.rim, 8});
  paint.RoundBox({0, 0}, {78, 78}, 17, white.Faded(.92f));
  paint.Text(letter, {0, -2}, 68, coat.rim);
}

void DrawLetters(Painter& paint) {
  GrassShadow(paint, {0, 8}, {330, 44});
  paint.Emoji("🌴", {168, -84}, 186);
  paint.Emoji("🐚", {-186, -14}, 62);
  Block(paint, {-94, -48}, "A", Tumble, -3);
  Block(paint, {20, -48}, "B", Wick, 2);
  Block(paint, {-38, -156}, "C", Pip, 7);
}

/// A face to tell the time by.
void DrawClock(Painter& paint) {
  GrassShadow(paint, {0, 8}, {250, 40});
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 46, -4}, {58, 28}, {0x7589DB_rgb, 0x6C7FD0_rgb, 0x4A5AA8_rgb, 4});
    paint.Ellipse({side * 54, -214}, {66, 54}, {0xFFE48F_rgb, sun, 0xE58A12_rgb, 5}, side * 34);
  }
  paint.Ellipse({0, -112}, {214, 210}, {0xA9B9F4_rgb, 0x7589DB_rgb, 0x4C5CAE_rgb, 8});
  paint.Ellipse({0, -112}, {174, 172}, {white, cream});
  for (int i = 0; i < 12; i++) {
    auto place = paint.Place({0, -112}, i * 30);
    paint.RoundBox({0, -74}, {i % 3 ? 5.f : 8.f, i % 3 ? 9.f : 14.f}, 2.5f, 0x7589DB_rgb);
  }
  auto face = paint.Place({0, -108}, 0, 1.16f);
  for (float x : {-24.f, 24.f}) CritterEye(paint, {x, -10}, 1, Face::Ahead);
  for (float side : {-1.f, 1.f}) paint.SoftSpot({side * 44, 12}, {26, 18}, coral.Faded(.5f));
  paint.Line({0, 10}, {0, 44}, 8, ink);
  paint.Line({0, 10}, {28, 22}, 8, coral);
  paint.Ellipse({0, 10}, {17, 17}, ink);
}

void DrawGarden(Painter& paint) {
  GrassShadow(paint, {0, 8}, {330, 44});
  paint.Emoji("🌻", {-136, -88}, 190);
  paint.Emoji("🐞", {34, -52}, 124);
  paint.Emoji("🍓", {150, -34}, 84);
  paint.Emoji("🦋", {108, -170}, 84, 14);
}

/// On all devices.
core::AppItem Called(const std::string& id) {
  return {.iOSBundleId = id, .androidPackageName = id};
}

}  // namespace

const AppItems& ImaginedApps() {
  static const AppItems apps{
      {Called("imagined.clock"), "6–9", 0xC9D3FA_rgb, 0x4C5CAE_rgb, DrawClock},
      {Called("imagined.garden"), "4–7", 0xBDEE86_rgb, 0x4E9A24_rgb, DrawGarden},
      Apps().front(),
      {Called("imagined.letters"), "5–8", 0xA5DEF9_rgb, 0x2F8DC0_rgb, DrawLetters}};
  return apps;
}

}  // namespace family::apps

#include "minigames/lumberjack/forest.h"

#include "app/look/kit.h"
#include "engine/canvas.h"
#include "engine/random.h"

namespace minigames::lumberjack {
using namespace app::look;
using namespace palette;

namespace {

constexpr float width = 1700, height = 720, middle = width / 2;

void Pine(Painter& paint, Vector2 foot, float size, Color color) {
  auto place = paint.Place(foot, 0, size);
  paint.RoundBox({0, -20}, {20, 50}, 4, Mix(color, 0x7A4208_rgb, .6f));
  for (int i = 0; i < 4; i++) {
    constexpr float opening = 74;
    auto top = paint.Place({0, -122 - i * 38.f}, 180 - opening / 2, 1 - i * .18f);
    paint.Pie({0, 0}, 100, opening, Mix(color, ink, .14f));
    paint.Pie({0, 0}, 94, opening, Mix(color, white, .04f + i * .05f));
  }
}

void Stump(Painter& paint, Vector2 at, float size) {
  auto place = paint.Place(at, 0, size);
  GroundShadow(paint, {0, 34}, {130, 34});
  paint.RoundBox({0, 14}, {84, 44}, 14, {0xB97C4E_rgb, 0x8E5833_rgb});
  paint.Ellipse({0, -6}, {84, 32}, 0xFFE3B8_rgb);
  for (float ring : {56.f, 28.f})
    paint.Ellipse({0, -6}, {ring, ring * .38f}, (0xE0AE70_rgb).Faded(.6f));
}

void Trees(Painter& paint) {
  struct Row {
    float foot, size, distance;
    Color color;
  };
  for (const auto& [foot, size, distance, color] : {Row{322, .62f, 47, 0xBFE6DC_rgb},
                                                    {338, .84f, 71, 0x8FD0BF_rgb},
                                                    {356, 1.12f, 113, 0x4FAB8F_rgb}}) {
    for (int i = 0; i * distance < width + distance; i++) {
      const float chance = engine::Noise(i * 3.7f, foot);
      if (size > 1 && std::abs(i * distance - middle) < 240) continue;  // a way into the forest
      Pine(paint, {i * distance + 30 * chance, foot}, size * (.7f + .55f * chance), color);
    }
    paint.Gradient({middle, foot - 40}, {width, 80}, {white.Faded(0), white.Faded(.35f)});
  }
}

void Clearing(Painter& paint) {
  SkyGradient(paint, width, {0x8FD8F0_rgb, 0xC4ECF5_rgb, 0xEFFAF4_rgb, 0xFFF3D0_rgb},
              {0, 100, 210, 420});
  paint.SoftSpot({middle + 150, 120}, {760, 620}, (0xFFF6CF_rgb).Faded(.9f));
  Trees(paint);
  paint.Ellipse({middle - 420, 550}, {2200, 486}, {0xD2EFA4_rgb, 0x8FC878_rgb});
  paint.Ellipse({middle + 430, 558}, {2200, 486}, {0xD9F2AC_rgb, 0x8FC878_rgb});
  paint.Ellipse({middle, 560}, {1100, 536}, {0xDDF4B4_rgb, 0x8FC878_rgb});
  paint.SoftSpot({middle, 590}, {900, 190}, (0xF8E3A8_rgb).Faded(.9f), .25f);  // sawdust
  Stump(paint, {middle - 500, 430}, .9f);
  Stump(paint, {middle + 330, 376}, .55f);
  Stump(paint, {middle - 310, 372}, .5f);
  paint.Emoji("🍄", {middle - 430, 452}, 40);
  paint.Emoji("🍄", {middle + 280, 388}, 30);
  for (int i = 0; i < 60; i++) {
    const Vector2 at{width * engine::Noise(i * 5.1f, 2), 420 + 290 * engine::Noise(i * 3.3f, 9)};
    for (float blade : {-1.f, 0.f, 1.f})
      paint.Line(at, at + Vector2{blade * 7, -13 + std::abs(blade) * 4}, 4, 0x6DB267_rgb);
  }
}

}  // namespace

void DrawForest(Painter& paint) {
  auto whole = paint.Place({0, 0}, 0, engine::Canvas::GetSize().height / height);
  auto corner = paint.Place({-middle, -height / 2});
  paint.Cached("pines", {width, height}, [&] { Clearing(paint); });
}

void DrawRain(Painter& paint, float seconds) {
  for (int i = 0; i < 90; i++) {
    const float x = std::fmod(i * 137.5f, width) - middle;
    const float y = std::fmod(i * 71 + seconds * (900 + i % 5 * 60), height + 100) - 410;
    paint.Line({x - y * .12f, y}, {x - y * .12f - 4, y + 34}, 4, (0xBFE3FF_rgb).Faded(.6f));
  }
}

}  // namespace minigames::lumberjack

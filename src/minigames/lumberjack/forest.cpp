#include "minigames/lumberjack/forest.h"

#include "app/look/kit.h"
#include "engine/random.h"
#include "minigames/framework/depth.h"

namespace minigames::lumberjack {
using namespace app::look;
using namespace palette;
using engine::Node;

namespace {

constexpr float width = 1700, height = 720;

void Pine(Painter& paint, Vector2 foot, float size, Color color) {
  auto place = paint.Place(foot, 0, size);
  paint.RoundBox({0, -18}, {18, 44}, 4, Mix(color, 0x7A4208_rgb, .6f));
  for (int i = 0; i < 3; i++) {
    constexpr float opening = 66;
    auto top = paint.Place({0, -150 - i * 44.f}, 180 - opening / 2, 1 - i * .2f);
    paint.Pie({0, 0}, 122, opening, Mix(color, white, i * .07f));
  }
}

constexpr float half = .35f / 2;     // of a piece, before it is scaled
constexpr float middle = -.07f / 2;  // the saw cuts where it ends

Node& BuildPiece(Node& stake, Color bark) {
  constexpr int strips = 11;
  constexpr float step = 20, radius = logRadius / 2, perUnit = engine::Picture::perWorldUnit;
  Node& piece = stake.AddChild("Piece");
  for (int i = 0; i < strips; i++) {
    const float turn = (i - strips / 2) * step, up = std::cos(turn * engine::radian);
    const Color color = Mix(Mix(bark, ink, .45f), bark, .5f + .5f * up);
    framework::AddFlat(
        piece, {radius * std::sin(turn * engine::radian), radius * up, middle}, {90 - turn, -90, 0},
        0, [=](Painter& paint) {
          paint.Gradient({0, 0}, {2 * half * perUnit + .3f, radius * .37f * perUnit}, color);
        });
  }
  framework::AddFlat(piece, {0, 0, middle - half}, {}, 0, [=](Painter& paint) {
    constexpr float wide = logRadius * perUnit;
    paint.Ellipse({0, 0}, {wide, wide}, Mix(bark, ink, .2f));
    paint.Ellipse({0, 0}, Size{wide, wide} * .9f, {0xFFE9C4_rgb, 0xF7D49C_rgb});
    for (float ring : {.76f, .6f})
      paint.Arc({0, 0}, wide * ring / 2, 1.2f, 0, 360, (0xD9A05C_rgb).Faded(.6f));
  });
  return piece;
}

}  // namespace

Node& BuildLightPiece(Node& stake) { return BuildPiece(stake, 0xB97C4E_rgb); }
Node& BuildDarkPiece(Node& stake) { return BuildPiece(stake, 0x9A6038_rgb); }

void DrawForest(Painter& paint) {
  auto corner = paint.Place({-width / 2, -height / 2});
  SkyGradient(paint, width, {0x9ADCF2_rgb, 0xCDEFF6_rgb, 0xF2FAF3_rgb, 0xFFF6DC_rgb},
              {0, 120, 240, 345});
  struct Row {
    float foot, size, distance;
    Color color;
  };
  for (const auto& [foot, size, distance, color] : {Row{300, .7f, 62, 0xB5E0DA_rgb},
                                                    {322, 1, 88, 0x7FC6BC_rgb},
                                                    {350, 1.35f, 130, 0x4AA596_rgb}})
    for (int i = 0; i * distance < width + distance; i++)
      Pine(paint, {i * distance, foot}, size * (.85f + .3f * engine::Noise(i * 3.7f, size)), color);
  paint.Gradient({width / 2, 530}, {width, 380}, {0xB9DE9A_rgb, 0x8CC47C_rgb});
}

void DrawRain(Painter& paint, float seconds) {
  for (int i = 0; i < 90; i++) {
    const float x = std::fmod(i * 137.5f, 1700) - 850;
    const float y = std::fmod(i * 71 + seconds * (900 + i % 5 * 60), 820) - 410;
    paint.Line({x - y * .12f, y}, {x - y * .12f - 4, y + 34}, 4, (0xBFE3FF_rgb).Faded(.6f));
  }
}

}  // namespace minigames::lumberjack

#include "minigames/lumberjack/log_piece.h"

#include "app/look/kit.h"
#include "minigames/framework/depth.h"

namespace minigames::lumberjack {
using namespace app::look;
using engine::Vector3;

namespace {

/// Stakes show it twice as large.
engine::Node& BuildPiece(engine::Node& stake, Color bark) {
  constexpr float perUnit = engine::Picture::perWorldUnit;
  constexpr float radius = logRadius / 2, length = stakeLength / 2, middle = stakeMiddle / 2;
  constexpr int strips = 13;  // nobody sees it from below
  constexpr float opening = 17 * engine::radian;
  engine::Node& piece = stake.AddChild("Piece");
  for (int i = 0; i < strips; i++) {
    const float turn = (i - strips / 2) * opening, up = std::cos(turn);
    const float high = radius * std::cos(opening / 2), wide = 2 * radius * std::sin(opening / 2);
    const Color color = Mix(Mix(bark, palette::ink, .45f), bark, .4f + .6f * up);
    framework::AddFlat(piece, {high * std::sin(turn), high * up, middle},
                       {90 - turn / engine::radian, -90, 0}, 0, [=](Painter& paint) {
                         paint.RoundBox({0, 0}, Size{length, wide} * (perUnit * 1.02f), 0, color);
                       });
  }
  framework::AddFlat(piece, {0, 0, middle - length / 2}, {}, 0, [=](Painter& paint) {
    constexpr Size whole{2 * radius * perUnit, 2 * radius * perUnit};
    paint.Ellipse({0, 0}, whole, Mix(bark, palette::ink, .2f));
    paint.Ellipse({0, 0}, whole * .9f, {0xFFEBC9_rgb, 0xF8D6A0_rgb});
    for (float ring : {.8f, .66f})
      paint.Arc({0, 0}, radius * perUnit * ring, 1, 0, 360, (0xD9A05C_rgb).Faded(.5f));
  });
  return piece;
}

}  // namespace

engine::Node& BuildLightPiece(engine::Node& stake) { return BuildPiece(stake, 0xC08452_rgb); }
engine::Node& BuildDarkPiece(engine::Node& stake) { return BuildPiece(stake, 0x9A6038_rgb); }

}  // namespace minigames::lumberjack

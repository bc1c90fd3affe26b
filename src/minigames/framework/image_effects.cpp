#include "minigames/framework/image_effects.h"

#include "app/look/kit.h"
#include "engine/canvas.h"

namespace minigames::framework {
using namespace app::look;

void DuoTone::Draw(Painter& paint) {
  const float border = size.height * (.5f - ratio);
  const auto show = [&](float top, float bottom, Color color) {
    auto part = paint.Inside([&] {
      paint.RoundBox({0, (top + bottom) / 2}, {size.width, bottom - top}, 0, palette::white);
    });
    auto colored = paint.Tint(color);
    SpriteRenderer::Draw(paint);
  };
  show(-size.height / 2, border, color2);
  show(border, size.height / 2, color1);
}

void VignetteAdvance::Draw(Painter& paint) {
  constexpr int steps = 48;
  constexpr float outside = 2;
  const Size screen = engine::Canvas::GetSize();
  const auto corner = [&](int step, float radius, float darkness) {
    const float turn = step * 2 * std::numbers::pi_v<float> / steps;
    const Vector2 round{std::cos(turn), std::sin(turn)};
    const Vector2 square = round / std::max(std::abs(round.x), std::abs(round.y));
    const Vector2 at = Mix(square, round, roundness) * radius;
    return Painter::Corner{
        {at.x * screen.width, at.y * screen.height}, {.5f, .5f}, palette::ink.Faded(darkness)};
  };
  std::vector<Painter::Corner> corners;
  const auto ring = [&](float from, float to, float darkness) {
    for (int step = 0; step < steps; step++) {
      const auto inner = corner(step, from, darkness), outer = corner(step + 1, to, 1);
      corners.insert(corners.end(), {inner, corner(step, to, 1), outer,  //
                                     inner, corner(step + 1, from, darkness), outer});
    }
  };
  ring(radiusMin, radiusMax, 0);
  ring(radiusMax, outside, 1);
  const auto draw = [&] { paint.RoundBox({4, 4}, {8, 8}, 0, palette::white); };
  paint.Triangles("plain", {8, 8}, draw, corners);
}

}  // namespace minigames::framework

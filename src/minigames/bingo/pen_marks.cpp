#include "minigames/bingo/pen_marks.h"

#include "engine/painter.h"

namespace minigames::bingo {
using engine::Painter, engine::Vector2;

void PenCircle::Draw(Painter& paint) {
  if (fillAmount <= .01f) return;
  constexpr int steps = 56;
  constexpr float whole = 395, begins = -35;  // degrees
  std::vector<Painter::Knot> line;
  const float drawn = std::min(fillAmount, 1.05f);
  for (int i = 0; i <= steps; i++) {
    const float part = drawn * i / steps, angle = (begins + whole * part) * engine::radian;
    const float far = 21.5f + 3 * part;
    line.push_back({{far * std::sin(angle), -far * .96f * std::cos(angle)},
                    2.8f + 1.2f * std::sin(part * 3),
                    ink});
  }
  paint.Polyline(line);
}

void PenStroke::Draw(Painter& paint) {
  if (fillAmount <= .01f) return;
  const float side = isFromRight ? -1 : 1;
  const Vector2 from{-13 * side, -12}, to{12 * side, 13};
  paint.Line(from, Mix(from, to, fillAmount), 6, penInk);
}

}  // namespace minigames::bingo

#include "minigames/framework/drawn_line.h"

#include "engine/painter.h"

namespace minigames::framework {
using engine::Vector2;

std::vector<Vector2> WayBetween(Vector2 from, Vector2 to, float step, size_t most) {
  const Vector2 way = to - from;
  const float length = way.Length();
  const size_t steps = length / step;
  std::vector<Vector2> points;
  for (size_t i = steps - std::min(steps, most) + 1; i < steps; i++)
    points.push_back(from + way * (i * step / length));
  points.push_back(to);
  return points;
}

engine::Color Brush::ColorAt(float part) const {
  part = (part - std::floor(part)) * colors.size();
  const size_t before = std::min(size_t(part), colors.size() - 1);
  return Mix(colors[before], colors[(before + 1) % colors.size()], part - before);
}

void Brush::Draw(engine::Painter& paint) {
  if (points->empty()) return;
  const float shift = std::fmod(engine::loop.time * speed, 1.);
  std::vector<engine::Painter::Knot> knots;
  for (size_t i = 0; i < points->size(); i++)
    knots.push_back({ToPaint((*points)[i]), thickness, ColorAt(float(i) / points->size() - shift)});
  paint.Polyline(knots);
}

}  // namespace minigames::framework

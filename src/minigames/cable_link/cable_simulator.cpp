#include "minigames/cable_link/cable_simulator.h"

#include "engine/painter.h"

namespace minigames::cable_link {
using engine::Vector2;

void CableSimulator::Start() {
  const Vector2 top = jackConnector->WorldPosition().Flat();
  for (int i = 0; i < segmentLength; i++)
    cableSegments.emplace_back(top - Vector2{0, i * cableSegmentLength});
}

void CableSimulator::FixedUpdate() {
  constexpr Vector2 gravity{0, -3.5f};
  for (size_t i = 1; i < cableSegments.size(); i++) {
    auto& [now, old] = cableSegments[i];
    const Vector2 velocity = now - old;
    old = now;
    now += velocity + gravity * float(engine::Loop::fixedStep);
  }
  for (int pass = 0; pass < 50; pass++) ApplyConstraints();
}

void CableSimulator::PinEnds() {
  cableSegments.front().posNow = jackConnector->WorldPosition().Flat();
  cableSegments.back().posNow = endConnector->WorldPosition().Flat();
}

/// Each pair of neighbours moves to its distance; the first point stays.
void CableSimulator::ApplyConstraints() {
  PinEnds();
  for (size_t i = 0; i + 1 < cableSegments.size(); i++) {
    Vector2 &one = cableSegments[i].posNow, &next = cableSegments[i + 1].posNow;
    const Vector2 way = one - next;
    const float distance = way.Length();
    if (distance <= .00001f) continue;
    const Vector2 change = way * ((distance - cableSegmentLength) / distance);
    if (i > 0) one -= change / 2;
    next += i > 0 ? change / 2 : change;
  }
}

void CableSimulator::Draw(engine::Painter& paint) {
  const auto line = [&](float thickness, engine::Color color, Vector2 shift) {
    std::vector<engine::Painter::Knot> knots;
    for (const auto& segment : cableSegments)
      knots.push_back(
          {Vector2{segment.posNow.x, -segment.posNow.y} * perWorldUnit + shift, thickness, color});
    paint.Polyline(knots);
  };
  line(22, engine::Color().Faded(.25f), {0, 12});
  line(20, Mix(color, engine::Color(), .35f), {0, 2});
  line(14, color, {0, -1});
  if (!hasCurrent) return;
  for (size_t i = 0; i < cableSegments.size(); i++) {
    const float glow = .5f + .5f * std::sin(i * 1.2f - float(engine::loop.time) * 16);
    const Vector2 at = cableSegments[i].posNow;
    paint.Ellipse(Vector2{at.x, -at.y} * perWorldUnit, engine::Size{1, 1} * (14 * glow),
                  engine::Color{1, 1, 1});
  }
}

}  // namespace minigames::cable_link

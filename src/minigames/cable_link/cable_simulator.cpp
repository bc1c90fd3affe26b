#include "minigames/cable_link/cable_simulator.h"

#include "engine/painter.h"

namespace minigames::cable_link {
using engine::Vector2;
using engine::operator""_rgb;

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
  // A cable never comes quite to rest. Nobody sees that, so it isn't drawn anew for it.
  const auto at = [](const CableSegment& segment) {
    constexpr float finest = .1f;
    const Vector2 place = Vector2{segment.posNow.x, -segment.posNow.y} * (perWorldUnit / finest);
    return Vector2{std::round(place.x), std::round(place.y)} * finest;
  };
  const auto line = [&](float lower, float thickness, engine::Color of) {
    std::vector<engine::Painter::Knot> knots;
    for (const auto& segment : cableSegments)
      knots.push_back({at(segment) + Vector2{0, lower}, thickness, of});
    paint.Polyline(knots);
  };
  const engine::Color night = 0x3A1A45_rgb, body = current == Dead ? Mix(color, night, .6f) : color;
  line(4, 21, Mix(body, night, .5f));
  line(0, 18, body);
  if (current != Flowing) return;
  for (size_t i = 0; i < cableSegments.size(); i++) {
    const float glow = std::sin(i * .8f - float(engine::loop.time) * 14);
    if (glow > 0) paint.Ellipse(at(cableSegments[i]), engine::Size{14, 14} * glow, 0xFFFFFF_rgb);
  }
}

}  // namespace minigames::cable_link

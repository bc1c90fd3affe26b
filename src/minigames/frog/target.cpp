#include "minigames/frog/target.h"

#include "engine/camera.h"
#include "engine/random.h"
#include "minigames/framework/geometry_tools.h"

namespace minigames::frog {
using engine::random;
using engine::Vector2;
using framework::GeometryHelper;

void Target::Initialize(bool intruder, int number, engine::Vector3 position) {
  node.SetWorldPosition(position);
  isIntruder = intruder;
  value = number;
  textValue->text = std::to_string(number);
}

void Target::Start() {
  collider = node.Find<engine::Collider>();
  textValue->text = std::to_string(value);
}

// ---------------------------------------------------------------- its flight

void Trajectory::Start() {
  const auto vary = [](float around, float by) { return around + random.Float(-by, by); };
  speed = vary(averageSpeed, speedVariation);
  perlinSpeed = vary(averagePerlinSpeed, perlinSpeedVariation);
  perlinAmplitude = vary(averagePerlinAmplitude, perlinAmplitudeVariation);
  onPath = target->node.WorldPosition();
  perlinSeed = float(random.Integer(0, 10000));
  const auto view = engine::Camera::MainView();
  bounds = Vector2{view.halfHeight * view.Aspect(), view.halfHeight} - borderMarge;
  PlanSegment();
}

/// Anywhere but in the middle.
Vector2 Trajectory::DrawEnd() const {
  const float x = random.Float(-bounds.x, bounds.x);
  const float part = x / centerDiameter;
  const float lowest = std::abs(part) < 1 ? centerDiameter * std::sqrt(1 - part * part) : 0;
  const float side = random.Chance(.5f) ? -1 : 1;
  return {x, side * random.Float(lowest, bounds.y)};
}

/// It bows away from the middle, the more the closer it would pass by that.
void Trajectory::PlanSegment() {
  const Vector2 end = DrawEnd(), start = onPath.Flat(), way = start - end;
  const float length = way.Length();
  if (length < 1e-5f || start.Length() < 1e-5f) return;
  const Vector2 along = way / length;
  const Vector2 normal = GeometryHelper::GetNormalizedNormalVector(way);
  const bool pointsAway = GeometryHelper::IsDeterminantPositive(way, normal) ==
                          GeometryHelper::IsDeterminantPositive(way, start);
  const Vector2 nearest = start - along * (along.x * start.x + along.y * start.y);
  const Vector2 bow = normal * ((pointsAway ? 1 : -1) * curveIntensity *
                                std::min(length / bounds.x, 1.f) / (nearest.Length() + 1));
  path = engine::VertexPath::AlongCurves(
      {start, start + bow * (1 + 1 / start.Length()), end + bow * (1 + 1 / end.Length()), end});
}

/// It goes on around whatever is in its way.
Vector2 Trajectory::FreePlaceNear(Vector2 place) const {
  const auto keepFrom = [&place](Vector2 other, float room) {
    Vector2 away = place - other;
    if (away.Length() >= room) return;
    if (away.Length() < .1f) away = Vector2{.2f, 0} - place;  // to the middle: there is a way out
    place = other + away * (room / away.Length());
  };
  const auto beetles = node.Parent()->FindAllBelow<Target>();
  for (int tries = 0; tries < 4; tries++) {  // who gives way to one may meet the next
    keepFrom({}, frogRoom);
    for (auto* other : beetles)
      if (other != target && other->isActive) keepFrom(other->node.position.Flat(), elbowRoom);
    place = {std::clamp(place.x, lowest.x, highest.x), std::clamp(place.y, lowest.y, highest.y)};
    const Vector2 hidden{place.x - corner.x, corner.y - place.y};
    if (hidden.x <= 0 || hidden.y <= 0) continue;
    (hidden.x < hidden.y ? place.x : place.y) = hidden.x < hidden.y ? corner.x : corner.y;
  }
  return place;
}

void Trajectory::Update() {
  if (!target->isActive || !path) return;
  distance += float(engine::loop.delta) * (averageSpeed + speed);
  const float at = float(engine::loop.time) * perlinSpeed + perlinSeed;
  const Vector2 wobble{engine::Noise(at, 0) - .5f, engine::Noise(0, at) - .5f};
  onPath = path->GetPointAtDistance(distance, engine::EndOfPath::Stop);
  const Vector2 planned = onPath.Flat() + wobble * perlinAmplitude;
  const Vector2 place = FreePlaceNear(planned + aside);
  aside = (place - planned) * std::exp(-2 * float(engine::loop.delta));  // it comes back softly
  target->node.position = place;
  if (distance <= path->Length()) return;
  speed = random.Float(-speedVariation, speedVariation);
  distance = 0;
  PlanSegment();
}

}  // namespace minigames::frog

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

void Trajectory::Update() {
  if (!target->isActive || !path) return;
  distance += float(engine::loop.delta) * (averageSpeed + speed);
  const float at = float(engine::loop.time) * perlinSpeed + perlinSeed;
  const Vector2 wobble{engine::Noise(at, 0) - .5f, engine::Noise(0, at) - .5f};
  onPath = path->GetPointAtDistance(distance, engine::EndOfPath::Stop);
  target->node.position = onPath + wobble * perlinAmplitude;
  if (distance <= path->Length()) return;
  speed = random.Float(-speedVariation, speedVariation);
  distance = 0;
  PlanSegment();
}

}  // namespace minigames::frog

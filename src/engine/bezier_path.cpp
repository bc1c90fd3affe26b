#include "engine/bezier_path.h"

namespace engine {

VertexPath::VertexPath(std::vector<Vector3> way) : points(std::move(way)), distances{0} {
  if (points.size() < 2) throw ArgumentException("A path needs two points");
  for (size_t i = 1; i < points.size(); i++)
    distances.push_back(distances.back() + (points[i] - points[i - 1]).Length());
}

VertexPath VertexPath::AlongCurves(const std::vector<Vector3>& points) {
  constexpr int steps = 24;
  std::vector<Vector3> way;
  for (size_t i = 0; i + 3 < points.size(); i += 3)
    for (int step = i ? 1 : 0; step <= steps; step++) {
      const float part = float(step) / steps;
      const Vector3 a = Mix(points[i], points[i + 1], part);
      const Vector3 b = Mix(points[i + 1], points[i + 2], part);
      const Vector3 c = Mix(points[i + 2], points[i + 3], part);
      way.push_back(Mix(Mix(a, b, part), Mix(b, c, part), part));
    }
  return VertexPath(std::move(way));
}

VertexPath::Place VertexPath::At(float distance, EndOfPath end) const {
  const float length = std::max(Length(), 1e-6f);
  if (end == EndOfPath::Stop) distance = std::clamp(distance, 0.f, length);
  if (end == EndOfPath::Loop && (distance < 0 || distance > length))
    distance -= std::floor(distance / length) * length;
  if (end == EndOfPath::Reverse) {
    distance = std::fmod(std::abs(distance), 2 * length);
    if (distance > length) distance = 2 * length - distance;
  }
  const auto after = std::ranges::lower_bound(distances, distance);
  const size_t piece = std::clamp<size_t>(after - distances.begin(), 1, points.size() - 1) - 1;
  const float step = std::max(distances[piece + 1] - distances[piece], 1e-6f);
  return {piece, (distance - distances[piece]) / step};
}

Vector3 VertexPath::GetPointAtDistance(float distance, EndOfPath end) const {
  const auto [piece, part] = At(distance, end);
  return Mix(points[piece], points[piece + 1], std::min(part, 1.f));
}

Vector3 VertexPath::GetDirectionAtDistance(float distance, EndOfPath end) const {
  const size_t piece = At(distance, end).piece;
  const Vector3 way = points[piece + 1] - points[piece];
  return way / std::max(way.Length(), 1e-6f);
}

float VertexPath::GetClosestDistanceAlongPath(Vector3 point) const {
  float nearest = std::numeric_limits<float>::max(), distance = 0;
  for (size_t i = 0; i + 1 < points.size(); i++) {
    const Vector3 way = points[i + 1] - points[i];
    const float square = std::max(way.Dot(way), 1e-12f);
    const float part = std::clamp((point - points[i]).Dot(way) / square, 0.f, 1.f);
    const float away = (points[i] + way * part - point).Length();
    if (away >= nearest) continue;
    nearest = away;
    distance = Mix(distances[i], distances[i + 1], part);
  }
  return distance;
}

void PathCreator::SetPoints(std::vector<Vector3> to) {
  points = std::move(to);
  onPathUpdated();
}

VertexPath PathCreator::GetPath() const {
  const Matrix world = node.World();
  std::vector<Vector3> placed;
  for (auto& point : points) placed.push_back(world.Apply(point));
  return VertexPath::AlongCurves(placed);
}

}  // namespace engine

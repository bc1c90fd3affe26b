// Smooth ways through the world, to be walked by distance.
#pragma once

#include "engine/event.h"
#include "engine/node.h"

namespace engine {

enum class EndOfPath { Loop, Reverse, Stop };

/// A path as many short straight pieces.
class VertexPath {
 public:
  explicit VertexPath(std::vector<Vector3> points);
  /// Along cubic curves: an anchor, two control points, the next anchor and so on.
  static VertexPath AlongCurves(const std::vector<Vector3>& points);
  float Length() const { return distances.back(); }
  Vector3 GetPointAtDistance(float distance, EndOfPath end = EndOfPath::Loop) const;
  Vector3 GetDirectionAtDistance(float distance, EndOfPath end = EndOfPath::Loop) const;
  float GetClosestDistanceAlongPath(Vector3 point) const;

 private:
  struct Place {
    size_t piece;
    float part;
  };
  Place At(float distance, EndOfPath end) const;

  std::vector<Vector3> points;
  std::vector<float> distances;  // of each point from the beginning
};

/// Cubic curves, as its node sees them.
class PathCreator : public Component {
 public:
  Event<> onPathUpdated;

  explicit PathCreator(std::vector<Vector3> points = {}) : points(std::move(points)) {}
  void SetPoints(std::vector<Vector3> to);
  VertexPath GetPath() const;

 private:
  std::vector<Vector3> points;
};

}  // namespace engine

#include "minigames/framework/geometry_tools.h"

#include <cmath>

namespace minigames::framework {
using engine::radian;
using engine::Vector2;
namespace {

Vector2 Normalized(Vector2 vector) {
  const float length = vector.Length();
  return length > 1e-5f ? vector / length : Vector2();
}

float Degrees(float y, float x) { return std::atan2(y, x) / radian; }

}  // namespace

float AngleTools::To360Degree(float degree) {
  if (degree > 360) degree = std::fmod(degree, 360.f);
  if (degree < 0) degree += 360;
  return degree == 0 ? 360 : degree;
}

float AngleTools::To180Degree(float degree) {
  if (degree > 360) degree = std::fmod(degree, 360.f);
  return degree > 180 ? std::fmod(degree, 180.f) - 180 : degree;
}

std::vector<CirclePointInfos> CircleHelper::GetPoints(float radius, int pointCount,
                                                      float startAngle, float endAngle) {
  const float spread = startAngle < endAngle ? endAngle - startAngle : 360;
  std::vector<CirclePointInfos> points;
  for (int i = 0; i < pointCount; i++) {
    const float part = pointCount > 1 ? float(i) / (pointCount - 1) : 0;
    const Vector2 position = GeometryHelper::Rotate({radius, 0}, startAngle + spread * part);
    points.push_back({position, LookAt2DTool::LookAt2D(-position)});
  }
  return points;
}

std::optional<Vector2> GeometryHelper::DoesSegmentsCollide(Vector2 a, Vector2 b, Vector2 c,
                                                           Vector2 d) {
  const Vector2 r = b - a, s = d - c, between = a - c;
  const float determinant = r.x * s.y - r.y * s.x;
  if (determinant == 0) return {};
  const float u = (r.x * between.y - r.y * between.x) / determinant;
  const float t = (between.y * s.x - between.x * s.y) / determinant;
  if (u < 0 || u > 1 || t < 0 || t > 1) return {};
  return a + r * t;
}

bool GeometryHelper::IsDeterminantPositive(Vector2 a, Vector2 b) {
  return a.x * b.y - a.y * b.x > 0;
}

Vector2 GeometryHelper::GetNormalizedNormalVector(Vector2 vector) {
  const Vector2 along = Normalized(vector);
  const Vector2 reference = along.x != 0 ? Vector2{0, 1} : Vector2{1, 0};
  return Normalized(reference - along * (along.x * reference.x + along.y * reference.y));
}

Vector2 GeometryHelper::Rotate(Vector2 v, float degrees) {
  const float sine = std::sin(degrees * radian), cosine = std::cos(degrees * radian);
  return {v.x * cosine - v.y * sine, v.x * sine + v.y * cosine};
}

Vector2 GeometryHelper::GetIntersectionBetweenLineAndCameraBoundaries(const engine::View& camera,
                                                                      Vector2 point, int angle,
                                                                      Vector2 margin) {
  if (angle < 0 || angle > 359) return {};
  const float side = camera.halfHeight * camera.Aspect() + margin.x;
  const float top = camera.halfHeight + margin.y;
  const float x = angle < 90 || angle > 270 ? side : -side, y = angle < 180 ? top : -top;
  if (angle % 180 == 0) return {x, point.y};
  if (angle % 90 == 0) return {point.x, y};
  const float slope = std::tan(angle * radian), offset = point.y - point.x * slope;
  const Vector2 vertical{x, slope * x + offset}, horizontal{(y - offset) / slope, y};
  return (vertical - point).Length() < (horizontal - point).Length() ? vertical : horizontal;
}

float LookAt2DTool::LookAt2D(engine::Vector3 pos) {
  return pos.Length() > 1e-5f ? Degrees(pos.y, pos.x) : 0;
}

float LookAt2DTool::LookAt2D(engine::Quaternion quaternion) {
  return Degrees(quaternion.y, quaternion.x);
}

float MathTools::RoundTo(float value, float roundValue) {
  return std::nearbyint(value / roundValue) * roundValue;
}

}  // namespace minigames::framework

// Angles, circles and segments for the layouts and aims of the games. Angles are degrees.
#pragma once

#include <optional>
#include <vector>

#include "engine/camera.h"

namespace minigames::framework {

struct AngleTools {
  /// Above 0 and up to 360; a negative angle gets one turn and no more.
  static float To360Degree(float degree);
  static float To180Degree(float degree);
};

struct CirclePointInfos {
  engine::Vector2 position;  // from the middle
  float angle;               // towards the middle
};
struct CircleHelper {
  /// Spread evenly from the first angle to the last, both included; equal angles mean all around.
  static std::vector<CirclePointInfos> GetPoints(float radius, int pointCount, float startAngle,
                                                 float endAngle);
};

struct GeometryHelper {
  /// Where the segments AB and CD meet, their ends included. Parallel ones never do.
  static std::optional<engine::Vector2> DoesSegmentsCollide(engine::Vector2 pA, engine::Vector2 pB,
                                                            engine::Vector2 pC, engine::Vector2 pD);
  static bool IsDeterminantPositive(engine::Vector2 a, engine::Vector2 b);
  static engine::Vector2 GetNormalizedNormalVector(engine::Vector2 vector);
  static engine::Vector2 Rotate(engine::Vector2 v, float degrees);
  /// Where a ray leaves what the camera sees, grown by a margin. It takes whole degrees below 360.
  static engine::Vector2 GetIntersectionBetweenLineAndCameraBoundaries(const engine::View& camera,
                                                                       engine::Vector2 point,
                                                                       int angle,
                                                                       engine::Vector2 margin);
};

struct LookAt2DTool {
  /// The angle of a direction, from -180 to 180.
  static float LookAt2D(engine::Vector3 pos);
  static float LookAt2D(engine::Quaternion quaternion);
};

struct MathTools {
  /// To a multiple of the second; halves go to the even one.
  static float RoundTo(float value, float roundValue);
  static bool IsOdd(int value) { return value & 1; }
};

}  // namespace minigames::framework

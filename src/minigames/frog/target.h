// A beetle with a number, and how it flies: along curves that keep away from the middle.
#pragma once

#include "engine/bezier_path.h"
#include "engine/physics.h"
#include "engine/widgets.h"

namespace minigames::frog {

/// A shot with the tongue.
class HitInfo {
 public:
  HitInfo(engine::Vector2 origin, engine::Vector2 aimedPoint, float power)
      : origin(origin), aimedPoint(aimedPoint), power(power) {}
  engine::Vector3 Origin() const { return origin; }
  engine::Vector3 AimedPoint() const { return aimedPoint; }
  /// From 0 to 1.
  float Power() const { return power; }

 private:
  engine::Vector2 origin, aimedPoint;
  float power;
};

class Target : public engine::Component {
 public:
  engine::Event<const HitInfo&> onHit;
  engine::Label* textValue = nullptr;  // set by the scene
  bool isActive = true;                // until it is swallowed

  int Value() const { return value; }
  void SetValue(int to) { value = to; }
  bool IsIntruder() const { return isIntruder; }

  void Initialize(bool intruder, int number, engine::Vector3 position);
  void OnHit(const HitInfo& hitInfo) { onHit(hitInfo); }
  void EnableCollider(bool enable) { collider->SetEnabled(enable); }

  void Start() override;

 private:
  int value = 0;
  bool isIntruder = false;
  engine::Collider* collider = nullptr;
};

class Trajectory : public engine::Component {
 public:
  // ---- set by the scene
  Target* target = nullptr;
  engine::Vector2 borderMarge;
  float curveIntensity = 10;
  float centerDiameter = 3.5f;  // of the disc in which no curve ends, counted from its middle
  float elbowRoom = 1.75f;      // between any two, so that all numbers can be read
  float frogRoom = 2;           // around the frog, or they would cover it
  // Beyond these no number can be seen, nor in the corner that begins to the right of the last one
  // and below it.
  engine::Vector2 lowest, highest, corner;
  // Units a second, noise a second, units; and how much each varies.
  float averageSpeed = 5, speedVariation = 2;
  float averagePerlinSpeed = 1.5f, perlinSpeedVariation = .5f;
  float averagePerlinAmplitude = 2.5f, perlinAmplitudeVariation = 1.5f;

  void Start() override;
  void Update() override;

 private:
  engine::Vector2 DrawEnd() const;
  void PlanSegment();
  engine::Vector2 FreePlaceNear(engine::Vector2 place) const;

  float speed = 0, perlinSpeed = 0, perlinAmplitude = 0, perlinSeed = 0;
  engine::Vector2 bounds;
  std::optional<engine::VertexPath> path;
  engine::Vector3 onPath;  // without the wobble
  engine::Vector2 aside;   // where others made it give way
  float distance = 0;
};

}  // namespace minigames::frog

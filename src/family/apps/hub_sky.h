// What moves behind the wheel of the hub, also with the finger that turns it.
#pragma once

#include "engine/scroll_area.h"
#include "menus/common/idle_clock.h"

namespace family::apps {

/// Drifts along, and comes back on the other side.
class LinearCloud : public engine::Picture {
 public:
  float x = 0, larger = 1;
  float idleMovementSpeed = 12, scrollVelocityRatio = .02f;
  const engine::ScrollArea* directionalScrollSnap = nullptr;
  const menus::common::IdleClock* clock = nullptr;

  void Update() override;
  void Draw(engine::Painter& paint) override;
};

/// Rides on the wheel.
class RadialCloud : public engine::Picture {
 public:
  static constexpr float offscreenAngle = 18;
  float angle = 0, height = 0;  // degrees; units above the wheel
  float angularSpeed = .3f, scrollVelocityRatio = .002f;
  const engine::ScrollArea* directionalScrollSnap = nullptr;
  const menus::common::IdleClock* clock = nullptr;

  void Update() override;
  void Draw(engine::Painter& paint) override;
};

/// Twinkles. No two are alike.
class SmallStar : public engine::Picture {
 public:
  const menus::common::IdleClock* clock = nullptr;

  void Start() override;
  void Update() override;
  void Draw(engine::Painter& paint) override;

 private:
  void Twinkle();
  float targetAlpha = 0, incrementSpeed = .1f;
  float next = 0;  // on the clock
};

}  // namespace family::apps

// The clock of all that moves by itself on a screen. Some time after the last touch it slows down and
// stands still: whoever reads has peace, and the device a rest, as no pixel changes any more.
#pragma once

#include "engine/component.h"
#include "engine/loop.h"
#include "engine/wheel.h"

namespace menus::common {

class IdleClock : public engine::Component {
 public:
  double secondsAwake = 30;  // set by the scene

  float Seconds() const { return seconds; }
  /// From 1 down to 0, within the last second.
  float Pace() const { return std::clamp(float(SecondsLeft()), 0.f, 1.f); }
  double SecondsLeft() const { return lastTouch + secondsAwake - engine::loop.time; }
  bool IsAwake() const { return SecondsLeft() > 0; }
  void Wake() { lastTouch = engine::loop.time; }

  void Start() override { Wake(); }
  void Update() override {
    if (engine::IsInUse()) Wake();
    seconds += Pace() * float(engine::loop.delta);
  }

 private:
  double lastTouch = 0;
  float seconds = 0;
};

}  // namespace menus::common

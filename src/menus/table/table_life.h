// The clock of all that moves by itself: the sky, the keeper, gems that wait. Some time after the
// last touch it stands still, and then no pixel changes any more.
#pragma once

#include "engine/component.h"
#include "engine/input.h"
#include "engine/loop.h"

namespace menus::table {

class TableLife : public engine::Component {
 public:
  static constexpr float secondsAwake = 30;

  float Time() const { return time; }
  /// From 1 down to 0, within the last second.
  float Pace() const { return pace; }

  void Start() override { lastTouch = engine::loop.time; }
  void Update() override {
    if (!engine::input.Touches().empty()) lastTouch = engine::loop.time;
    pace = std::clamp(float(lastTouch + secondsAwake - engine::loop.time), 0.f, 1.f);
    time += pace * float(engine::loop.delta);
  }

 private:
  double lastTouch = 0;
  float time = 0, pace = 1;
};

}  // namespace menus::table

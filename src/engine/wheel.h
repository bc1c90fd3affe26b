// The mouse's wheel, or two fingers on a trackpad, as it turns in this frame. The window turns it,
// or a test.
#pragma once

#include "engine/input.h"

namespace engine {

struct Wheel {
  Vector2 position;  // of the mouse, in pixels from the lower left corner
  Vector2 pull;      // where what lies there shall go, as under a finger, in notches

  void Turn(Vector2 pixel, Vector2 by) { *this = {pixel, pull + by}; }
  bool IsTurning() const { return pull != Vector2(); }
};
inline Wheel wheel;

/// For components, as in pointers.h. A wheel presses nothing.
struct IPointerWheel {
  virtual void OnWheel(const Wheel& wheel) = 0;
};

/// Whether somebody touches the screen or turns the wheel.
inline bool IsInUse() { return !input.Touches().empty() || wheel.IsTurning(); }

}  // namespace engine

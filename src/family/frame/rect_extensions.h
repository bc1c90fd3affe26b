// Moves one edge of a rectangle, and leaves the opposite one where it is.
#pragma once

#include "engine/widgets.h"

namespace family::frame {

/// All count from the anchor, inwards.
struct RectExtensions {
  static void SetTop(engine::Widget& rect, float top);
  static void SetBottom(engine::Widget& rect, float bottom);
  static float GetTop(const engine::Widget& rect);
  static float GetBottom(const engine::Widget& rect);
};
/// Of the rectangle that it is tied to.
engine::Size SizeAbove(const engine::Widget& rect);

/// The face of a button, which goes down with the finger.
class ButtonAnimation : public engine::Component {
 public:
  engine::Widget* surface = nullptr;

  void SetPressed(bool pressed);
  void SetTop(float top) { RectExtensions::SetTop(*surface, top); }
  void SetBottom(float bottom) { RectExtensions::SetBottom(*surface, bottom); }
};

}  // namespace family::frame

// Touches become events of what lies under them: the front-most node, or the nearest one above it
// that listens.
#pragma once

#include "engine/input.h"
#include "engine/object.h"

namespace engine {

class Node;

struct PointerEvent {
  int finger;
  Vector2 position;       // pixels from the lower left corner
  Vector2 pressPosition;  // where the finger came down
  Node* pressed;          // the front-most node there, whoever listens
};

// Components that listen derive from some of these. A finger's later events go to whoever took its
// press, wherever it is by then.
struct IPointerDown {
  virtual void OnPointerDown(const PointerEvent& event) = 0;
};
struct IPointerUp {
  virtual void OnPointerUp(const PointerEvent& event) = 0;
};
/// Pressed and released over the same node, without a drag that somebody took.
struct IPointerClick {
  virtual void OnPointerClick(const PointerEvent& event) = 0;
};
/// Begins when the finger has moved a little.
struct IPointerDrag {
  virtual void OnDragBegin(const PointerEvent& event) = 0;
  virtual void OnDrag(const PointerEvent& event) = 0;
  virtual void OnDragEnd(const PointerEvent& event) = 0;
};

class Pointers {
 public:
  static constexpr float dragThreshold = .014f;  // of the screen's height

  /// Step 2 of a frame: what this frame's touches mean.
  void Deliver();

 private:
  struct Gesture {
    Vector2 start;
    Ref<Node> pressed, down, click, drag;
    bool isDragging = false;
  };
  void Begin(const Touch& touch);
  void Move(const Touch& touch, Gesture& gesture);
  void End(const Touch& touch, Gesture& gesture);

  std::map<int, Gesture> gestures;
};
inline Pointers pointers;

}  // namespace engine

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
  Node* pressed;          // the front-most node there, whoever listens, while it exists
  /// At an end: the finger didn't let go. A list took over what began as a press, another finger
  /// took the drag, the listener went off, or the program was put away.
  bool endsByItself = false;
};

// Components that listen derive from some of these. A finger's later events go to whoever took its
// press, wherever it is by then. Who heard a beginning hears its end, even if it is off by then.
// Nothing in a locked group listens.
struct IPointerDown {
  virtual void OnPointerDown(const PointerEvent& event) = 0;
};
struct IPointerUp {
  virtual void OnPointerUp(const PointerEvent& event) = 0;
};
/// Pressed and released over the same node, without a drag that somebody took. Fingers that press
/// it together click once.
struct IPointerClick {
  virtual void OnPointerClick(const PointerEvent& event) = 0;
};
/// Begins when the finger has moved a little. The finger that pressed last drags alone.
struct IPointerDrag {
  /// A finger came down here, and may drag or not: what glides stops.
  virtual void OnDragAwaited(const PointerEvent&) {}
  virtual void OnDragBegin(const PointerEvent& event) = 0;
  virtual void OnDrag(const PointerEvent& event) = 0;
  virtual void OnDragEnd(const PointerEvent& event) = 0;
};

class Pointers {
 public:
  // Parts of the screen's height.
  static constexpr float dragThreshold = .014f;
  static constexpr float tapDrift = .05f;  // a child's thumb rolls so far in a tap

  /// Step 2 of a frame: what this frame's touches mean.
  void Deliver();

 private:
  struct Gesture {
    Touch touch;
    Vector2 start;
    Ref<Node> pressed, down, click, drag;
    bool isDragging = false;

    PointerEvent Event(bool endsByItself = false) const;
    bool HasLeft(float distance) const;
  };
  /// The second of two quick touches is meant for what took the first one, not for what has come
  /// there since.
  bool IsLate(Vector2 pixel) const;
  void Begin(const Touch& touch);
  void Move(Gesture& gesture);
  void End(Gesture& gesture);
  static void EndPress(Gesture& gesture, bool byItself);
  static void EndDrag(Gesture& gesture, bool byItself);
  static void LeaveWhatWentOff(Gesture& gesture);

  std::map<int, Gesture> gestures;
  // What was clicked last.
  Ref<Node> clicked;
  Vector2 clickedAt;
  double clickedTime = -1;
};
inline Pointers pointers;

}  // namespace engine

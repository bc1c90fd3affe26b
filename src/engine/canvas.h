// Canvases and the widgets on them.
#pragma once

#include "engine/camera.h"

namespace engine {

/// Makes its node a plane in front of the camera that fills the screen, 720 units high.
class Canvas : public Component {
 public:
  static constexpr float height = 720;

  float distance = 10;  // from the camera

  /// All canvases fill the same screen.
  static Size GetSize();
  void Awake() override { Place(); }
  /// Called in each frame before it is drawn: first for the canvas, then for all widgets on it.
  void Place();
};

/// A rectangle that is tied to the one above it, at any shape of the screen. Its node sits at its
/// pivot; parts count from the lower left corner.
class Widget : public Component {
 public:
  Vector2 anchorMin{.5f, .5f}, anchorMax{.5f, .5f};  // of the rectangle above
  Vector2 pivot{.5f, .5f};                           // of this one
  Size sizeDelta;                                    // what it adds to the size between its anchors

  /// Where the pivot is, seen from the anchors.
  Vector2 AnchoredPosition() const { return node.position.Flat() - anchor; }
  void SetAnchoredPosition(Vector2 to);
  Size GetSize() const;
  /// Its middle, as its node sees it.
  Vector2 Middle() const;

  void Awake() override { Place(); }
  void Place();

 private:
  Vector2 anchor;
};

}  // namespace engine

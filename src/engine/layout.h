// Widgets that place those below them, and areas that scroll.
#pragma once

#include "engine/canvas.h"
#include "engine/pointers.h"

namespace engine {

/// Sits beside a widget and places the widgets right below it, in each frame before it is drawn.
class Layout : public Component {
 public:
  virtual void Arrange() = 0;

 protected:
  /// Those that are on, in their order.
  std::vector<Widget*> Items() const;
};

/// Rows of equal cells, from the upper left corner. Its widget gets as high as they need.
class Grid : public Layout {
 public:
  Size cell, gap;
  float above = 0, below = 0;  // room at its ends
  int columns = 0;             // as many as there is room for
  void Arrange() override;
};

/// A finger drags the content, which glides on, and comes back where it was pulled too far.
class ScrollArea : public Component, public IPointerDrag {
 public:
  Widget* content = nullptr;

  /// From 0 at the top to how far it can go.
  float Offset() const { return content->AnchoredPosition().y; }
  void SetOffset(float to) { content->SetAnchoredPosition({0, to}); }
  float Range() const;

  void OnDragAwaited(const PointerEvent& event) override;
  void OnDragBegin(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnDragEnd(const PointerEvent& event) override;
  void LateUpdate() override;

 private:
  float Beyond() const;

  bool isHeld = false;
  float finger = 0, speed = 0, lastOffset = 0;
};

}  // namespace engine

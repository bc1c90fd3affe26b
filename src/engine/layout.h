// Places widgets that stand below another one, in each frame before it is drawn: sizes may change
// at any time.
#pragma once

#include "engine/widgets.h"

namespace engine {

/// Sits beside a widget. Children that are off take no room.
class Layout : public Component {
 public:
  virtual void Arrange() = 0;
  /// The widgets right below. Their own layouts have given them their size.
  std::vector<Widget*> Items() const;
};

/// Beside each other, at half height. The widget gets as wide as they need.
class Row : public Layout {
 public:
  float gap = 0, before = 0, after = 0;  // between them and at the ends
  void Arrange() override;
};

/// Below each other, in the middle. The widget gets as high as they need.
class Column : public Layout {
 public:
  float gap = 0, before = 0, after = 0;
  void Arrange() override;
};

/// Rows of equal cells, in the middle of the widget, which gets as high as they need.
class Grid : public Layout {
 public:
  Size cell, gap;
  float before = 0, after = 0;  // room above and below
  int columns = 0;              // as many as there is room for
  void Arrange() override;
};

/// What round corners and cameras leave of the canvas.
Widget& AddSafeArea(Node& canvas);

}  // namespace engine

// Rectangles that grow with the screen, but not for ever.
#pragma once

#include "engine/layout.h"

namespace family::frame {

/// Sits beside a widget. What is larger than it may be has its content in the middle.
class UIMaxSize : public engine::Layout {
 public:
  bool useMaxWidth = false, useMaxHeight = false;
  float maxWidth = 100, maxHeight = 100;
  /// Fills the widget: see engine::AddFilling. Without it, the widget itself gets smaller.
  engine::Widget* content = nullptr;

  void Arrange() override;
};

}  // namespace family::frame

// Content that was made for one size, as large as there is room for it.
#pragma once

#include "engine/widgets.h"

namespace family::frame {

/// Sits beside a widget. Each time it comes, it is scaled to the rectangle that it is tied to, and
/// keeps its shape.
class ParentRectFitter : public engine::Component {
 public:
  engine::Size idealParentSize;

  void OnEnable() override { needResize = true; }
  /// Rectangles may have no size yet.
  void Update() override;

 private:
  bool needResize = false;
};

}  // namespace family::frame

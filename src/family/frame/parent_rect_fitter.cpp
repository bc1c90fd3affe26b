#include "family/frame/parent_rect_fitter.h"

#include "family/frame/rect_extensions.h"

namespace family::frame {

void ParentRectFitter::Update() {
  if (!needResize) return;
  const auto [width, height] = SizeAbove(node.Need<engine::Widget>());
  if (width == 0 || height == 0) return;
  const float scale = std::min(width / idealParentSize.width, height / idealParentSize.height);
  node.scale = {scale, scale, 1};
  needResize = false;
}

}  // namespace family::frame

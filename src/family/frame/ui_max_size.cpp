#include "family/frame/ui_max_size.h"

#include "family/frame/rect_extensions.h"

namespace family::frame {

void UIMaxSize::Arrange() {
  auto& rect = node.Need<engine::Widget>();
  if (content) {
    const auto padding = [](float size, float largest) {
      return std::ceil(std::max(0.f, size - largest) / 2);
    };
    const auto [width, height] = rect.GetSize();
    if (useMaxWidth) content->sizeDelta.width = -2 * padding(width, maxWidth);
    if (useMaxHeight) content->sizeDelta.height = -2 * padding(height, maxHeight);
    return;
  }
  const auto [width, height] = SizeAbove(rect);
  if (useMaxWidth) rect.SetWidth(std::min(width, maxWidth));
  if (useMaxHeight) rect.SetHeight(std::min(height, maxHeight));
}

}  // namespace family::frame

#include "family/frame/safe_area.h"

#include "engine/canvas.h"
#include "engine/screen.h"
#include "family/frame/rect_extensions.h"

namespace family::frame {

void SafeAreaAnchorAdjustment::OnEnable() {
  adjustedTo = safeArea->GetSize();
  Adjust();
}

void SafeAreaAnchorAdjustment::LateUpdate() {
  if (safeArea->GetSize() != adjustedTo) OnEnable();
}

void SafeAreaAnchorAdjustment::Adjust() const {
  const float height = SizeAbove(*rect).height;
  const float top = defaultPadding.top - (1 - rect->anchorMax.y) * height;
  RectExtensions::SetTop(*rect, std::max(top, 0.f));
  const float bottom = defaultPadding.bottom - rect->anchorMin.y * height;
  RectExtensions::SetBottom(*rect, std::max(bottom, 0.f));
}

void UISafeArea::OnEnable() {
  const auto [width, height] = node.Need<engine::Widget>().GetSize();
  const engine::Size canvas = engine::Canvas::GetSize(), pixels = engine::screen.pixels;
  const engine::Vector2 offset{(canvas.width - width) / 2, (canvas.height - height) / 2};
  const float perUnit = pixels.width / canvas.width;
  engine::Log(engine::Format("safeArea: {0} {1} x {2}", ToText(offset * perUnit), width * perUnit,
                             height * perUnit));
  engine::Log(engine::Format("currentResolution: {0} x {1}", pixels.width, pixels.height));
  engine::Log(engine::Format("canvasResolution: {0} x {1}", canvas.width, canvas.height));
  engine::Log(engine::Format("safeAreaOffset: {0}",
                             ToText(engine::Vector2{std::floor(offset.x), std::floor(offset.y)})));
}

}  // namespace family::frame

#include "family/frame/rect_extensions.h"

#include "engine/canvas.h"

namespace family::frame {
namespace {

void SetEdges(engine::Widget& rect, float top, float bottom) {
  rect.sizeDelta.height = -top - bottom;
  rect.SetAnchoredPosition({rect.AnchoredPosition().x, engine::Mix(bottom, -top, rect.pivot.y)});
}

}  // namespace

void RectExtensions::SetTop(engine::Widget& rect, float top) {
  SetEdges(rect, top, GetBottom(rect));
}

void RectExtensions::SetBottom(engine::Widget& rect, float bottom) {
  SetEdges(rect, GetTop(rect), bottom);
}

float RectExtensions::GetTop(const engine::Widget& rect) {
  return -rect.AnchoredPosition().y - rect.sizeDelta.height * (1 - rect.pivot.y);
}

float RectExtensions::GetBottom(const engine::Widget& rect) {
  return rect.AnchoredPosition().y - rect.sizeDelta.height * rect.pivot.y;
}

engine::Size SizeAbove(const engine::Widget& rect) {
  const auto* above = rect.node.Parent()->Find<engine::Widget>();
  return above ? above->GetSize() : engine::Canvas::GetSize();
}

void ButtonAnimation::SetPressed(bool pressed) {
  SetTop(pressed ? 3 : 0);
  SetBottom(pressed ? 1 : 4);
}

}  // namespace family::frame

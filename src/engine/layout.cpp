#include "engine/layout.h"

#include "engine/screen.h"

namespace engine {

std::vector<Widget*> Layout::Items() const {
  std::vector<Widget*> items;
  for (auto* child : node.Children())
    if (auto* widget = child->Find<Widget>(); widget && child->IsSwitchedOn())
      items.push_back(widget);
  return items;
}

void Grid::Arrange() {
  auto* widget = node.Find<Widget>();
  const auto items = Items();
  const float width = widget->GetSize().width;
  const int across =
      columns ? columns : std::max(1, int((width + gap.width) / (cell.width + gap.width)));
  const int rows = (int(items.size()) + across - 1) / across;
  widget->sizeDelta.height =
      rows * (cell.height + gap.height) - (rows ? gap.height : 0) + above + below;
  const float used = across * (cell.width + gap.width) - gap.width;
  for (int i = 0; i < int(items.size()); i++) {
    Widget& item = *items[i];
    item.anchorMin = item.anchorMax = {.5f, 1};
    item.sizeDelta = cell;
    item.SetAnchoredPosition(
        {-used / 2 + (i % across) * (cell.width + gap.width) + cell.width * item.pivot.x,
         -above - (i / across) * (cell.height + gap.height) - cell.height * (1 - item.pivot.y)});
  }
}

float ScrollArea::Range() const {
  return std::max(0.f, content->GetSize().height - node.Find<Widget>()->GetSize().height);
}

float ScrollArea::Beyond() const { return Offset() - std::clamp(Offset(), 0.f, Range()); }

void ScrollArea::OnDragAwaited(const PointerEvent&) { speed = 0; }

void ScrollArea::OnDragBegin(const PointerEvent& event) {
  isHeld = true;
  finger = event.position.y;
}

void ScrollArea::OnDrag(const PointerEvent& event) {
  const float way = (event.position.y - finger) * Canvas::height / screen.pixels.height;
  finger = event.position.y;
  SetOffset(Offset() + way * (Beyond() * way > 0 ? .4f : 1));
}

void ScrollArea::OnDragEnd(const PointerEvent&) { isHeld = false; }

void ScrollArea::LateUpdate() {
  const float seconds = loop.unscaledDelta;
  if (seconds <= 0) return;
  if (isHeld) {
    speed = Mix(speed, (Offset() - lastOffset) / seconds, std::min(1.f, seconds * 20));
  } else if (const float beyond = Beyond(); beyond != 0) {
    speed = 0;
    SetOffset(std::abs(beyond) < .5f ? Offset() - beyond
                                     : Offset() - beyond * std::min(1.f, seconds * 12));
  } else if (speed != 0) {
    SetOffset(Offset() + speed * seconds);
    speed *= std::pow(.1f, seconds);
    if (std::abs(speed) < 10) speed = 0;
  }
  lastOffset = Offset();
}

}  // namespace engine

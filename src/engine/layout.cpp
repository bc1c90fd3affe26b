#include "engine/layout.h"

#include "engine/canvas.h"

namespace engine {
namespace {

/// They are at the ends of long screens.
class SafeArea : public Layout {
 public:
  void Awake() override { Arrange(); }
  void Arrange() override {
    const Size screen = Canvas::GetSize();
    const bool isUpright = screen.width == Canvas::height;  // others have windows of their own
    node.Find<Widget>()->sizeDelta = {screen.width > 1500 ? -88.f : 0,
                                      isUpright && screen.height > 1500 ? -88.f : 0};
  }
};

}  // namespace

std::vector<Widget*> Layout::Items() const {
  std::vector<Widget*> items;
  for (auto* child : node.Children()) {
    auto* widget = child->Find<Widget>();
    if (!widget || !child->IsSwitchedOn()) continue;
    if (auto* layout = child->Find<Layout>()) layout->Arrange();
    items.push_back(widget);
  }
  return items;
}

void Row::Arrange() {
  float x = before;
  for (Widget* item : Items()) {
    const float width = item->GetSize().width;
    item->anchorMin.x = item->anchorMax.x = 0;
    if (item->anchorMin.y == item->anchorMax.y) item->anchorMin.y = item->anchorMax.y = .5f;
    item->SetAnchoredPosition({x + width * item->pivot.x, item->AnchoredPosition().y});
    x += width + gap;
  }
  node.Find<Widget>()->SetWidth(std::max(before, x - gap) + after);
}

void Column::Arrange() {
  float y = before;
  for (Widget* item : Items()) {
    const float height = item->GetSize().height;
    item->anchorMin.y = item->anchorMax.y = 1;
    if (item->anchorMin.x == item->anchorMax.x) item->anchorMin.x = item->anchorMax.x = .5f;
    item->SetAnchoredPosition({item->AnchoredPosition().x, -y - height * (1 - item->pivot.y)});
    y += height + gap;
  }
  node.Find<Widget>()->SetHeight(std::max(before, y - gap) + after);
}

void Grid::Arrange() {
  auto* widget = node.Find<Widget>();
  const auto items = Items();
  const Size step{cell.width + gap.width, cell.height + gap.height};
  const int across =
      columns ? columns : std::max(1, int((widget->GetSize().width + gap.width) / step.width));
  const int rows = (int(items.size()) + across - 1) / across;
  widget->SetHeight(before + std::max(0.f, rows * step.height - gap.height) + after);
  const float left = (gap.width - across * step.width) / 2;
  for (int i = 0; i < int(items.size()); i++) {
    Widget& item = *items[i];
    item.anchorMin = item.anchorMax = {.5f, 1};
    item.sizeDelta = cell;
    item.SetAnchoredPosition(
        {left + i % across * step.width + cell.width * item.pivot.x,
         -before - i / across * step.height - cell.height * (1 - item.pivot.y)});
  }
}

Widget& AddSafeArea(Node& canvas) {
  Widget& area = AddFilling(canvas, "Safe");
  area.node.Add<SafeArea>();
  return area;
}

}  // namespace engine

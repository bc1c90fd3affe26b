#include "menus/table/multiplication_fact_table_view.h"

#include "engine/camera.h"
#include "engine/format.h"
#include "engine/scene.h"

namespace menus::table {
using engine::PointerEvent;
using engine::Vector2;

std::pair<Vector2, Vector2> DynamicGridLayout::GetAnchorForCell(int column, int row) const {
  const float width = 1.f / columns, height = 1.f / rows;
  return {{column * width, 1 - (row + 1) * height}, {(column + 1) * width, 1 - row * height}};
}

void DynamicGridLayout::Arrange() {
  int index = 0;
  for (auto* item : Items()) {
    std::tie(item->anchorMin, item->anchorMax) =
        GetAnchorForCell(index / rows % columns, index % rows);
    index++;
  }
}

void MultiplicationFactTableView::Awake() {
  Generate();
  audioEventManager->Play(*scoreBoardAppearSFX);
}

void MultiplicationFactTableView::Generate() {
  for (int y = 1; y <= size; y++)
    for (int x = 1; x <= size; x++) {
      auto& view = engine::Instantiate(BuildFactView, node);
      view.SetFactors({x, y});
      view.node.name = engine::Format("fact_[{0},{1}]", x, y);
      views.push_back(&view);
    }
}

MultiplicationFactView* MultiplicationFactTableView::TryGetFact(core::Multiplication fact) const {
  const auto [x, y] = fact;
  if (std::min(x, y) < 1 || std::max(x, y) > size) return nullptr;
  return views.at((y - 1) * size + x - 1);
}

MultiplicationFactView& MultiplicationFactTableView::GetFact(core::Multiplication fact) const {
  if (auto* view = TryGetFact(fact)) return *view;
  throw engine::ArgumentException(fact.ToString() + " is not on the table");
}

MultiplicationFactTableView::Line MultiplicationFactTableView::GetFactsAround(
    const MultiplicationFactView& view) const {
  Line around;
  const auto [x, y] = view.Factors();
  for (int i = x - 1; i <= x + 1; i++)
    for (int k = y - 1; k <= y + 1; k++)
      if (auto* neighbour = TryGetFact({i, k}); neighbour && neighbour != &view)
        around.push_back(neighbour);
  return around;
}

MultiplicationFactTableView::Line MultiplicationFactTableView::GetFactsByLine(
    int index, bool horizontal) const {
  Line line;
  for (int i = 1; i <= size; i++)
    line.push_back(&(horizontal ? GetFact({index, i}) : GetFact({i, index})));
  return line;
}

std::vector<MultiplicationFactTableView::Line> MultiplicationFactTableView::GetAllFactsByLine()
    const {
  std::vector<Line> lines;
  for (int i = 1; i <= size; i++) lines.push_back(GetFactsByLine(i, true));
  return lines;
}

std::pair<int, int> MultiplicationFactTableView::GetLineLevel(
    const MultiplicationFactView& view) const {
  auto lowest = [](const Line& line) {
    return std::ranges::min(line, {}, &MultiplicationFactView::CacheLevel)->CacheLevel();
  };
  const auto [x, y] = view.Factors();
  return {lowest(GetFactsByLine(x, true)), lowest(GetFactsByLine(y, false))};
}

// ---------------------------------------------------------------- fingers

void MultiplicationFactTableView::OnPointerDown(const PointerEvent& event) {
  constexpr float reach = .9f;  // of the world, from the middle of a cell
  const Vector2 finger = engine::Camera::MainView().ScreenToWorld(event.position).Flat();
  const auto far = [&](const MultiplicationFactView* view) {
    return (view->node.WorldPosition().Flat() - finger).Length();
  };
  const auto distance = [&](const MultiplicationFactView* view) {
    return far(view) + (view->CanTouch() ? 0 : reach / 2);
  };
  touched.erase(event.finger);
  auto* nearest = std::ranges::min(views, {}, distance);
  if (distance(nearest) > reach) nearest = std::ranges::min(views, {}, far);
  if (nearest->canvasGroup->alpha == 0) {
    fxEmpty->node.SetWorldPosition(nearest->node.WorldPosition());
    return fxEmpty->Play();
  }
  touched[event.finger] = nearest;
  nearest->button->OnPointerDown(event);
}

void MultiplicationFactTableView::OnPointerUp(const PointerEvent& event) {
  if (touched.contains(event.finger)) touched[event.finger]->button->OnPointerUp(event);
}

void MultiplicationFactTableView::OnPointerClick(const PointerEvent& event) {
  if (touched.contains(event.finger)) touched[event.finger]->button->OnPointerClick(event);
}

}  // namespace menus::table

#include "menus/table_sheet/table_sheet_operation_view.h"

#include "app/look/kit.h"
#include "engine/tween.h"

namespace menus::table_sheet {
using engine::Delay;
using engine::Tween;
namespace palette = app::look::palette;

void TableSheetOperationItemView::Init(int table, int multiplier) {
  textTable->text = std::to_string(table);
  textOperation->text = "x " + std::to_string(multiplier);
  textResult->text = std::to_string(table * multiplier);
}

void TableSheetOperationItemView::Show(bool show) {
  Tween::KillAll(&node);
  Tween::Scale(node, show, .2f).Eases(engine::Ease::OutBack);
}

void TableSheetOperationItemView::SetSelected(bool to) {
  selected = to;
  for (auto* text : {textTable, textOperation, textResult})
    text->color = selected ? palette::ink : palette::softInk;
  selected ? fxSelected->Play() : fxSelected->Stop();
}

void TableSheetOperationView::Init(int table, const std::vector<int>& multipliers) {
  textTargetTable->text = "x" + std::to_string(table);
  int multiplier = 1;
  for (auto* view : views) {
    view->Init(table, multiplier);
    view->SetSelected(multipliers.empty() || std::ranges::count(multipliers, multiplier) > 0);
    multiplier++;
  }
}

engine::Task<void> TableSheetOperationView::Show() {
  targetTableAnimator->SetTrigger("show");
  co_await Delay(.1);
  for (auto* view : views) {
    view->Show(true);
    co_await Delay(.03);
  }
}

engine::Task<void> TableSheetOperationView::Hide() {
  targetTableAnimator->SetTrigger("hide");
  for (auto* view : std::views::reverse(views)) {
    view->Show(false);
    co_await Delay(.02);
  }
}

}  // namespace menus::table_sheet

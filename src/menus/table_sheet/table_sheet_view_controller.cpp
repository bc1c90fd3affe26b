#include "menus/table_sheet/table_sheet_view_controller.h"

namespace menus::table_sheet {
using engine::Delay;
using engine::Task;
using engine::Tween;

Task<void> TableSheetAnimation::Show() {
  const auto hasWon = [](auto& table) {
    return std::ranges::any_of(table.challenges, [](auto& each) { return each.Completed(); });
  };
  if (std::ranges::none_of(progression->tables, hasWon)) backButtonAnimator->node.Switch(false);
  timerButtonTransform->scale = {0, 0, 1};
  co_await Delay(.1);
  co_await operationView->Show();
  Tween::Scale(*timerButtonTransform, 1, .2f).Eases(engine::Ease::OutBack);
  isShown.Complete();
}

Task<void> TableSheetAnimation::Animate() {
  if (std::exchange(isLeaving, true)) std::rethrow_exception(engine::cancelled);
  co_await isShown;
  backButtonAnimator->SetTrigger("hide");
  Tween::KillAll(timerButtonTransform);
  Tween::Scale(*timerButtonTransform, 0, .1f);
  co_await Delay(.05);
  co_await operationView->Hide();
  co_await Delay(.2);
}

Task<void> TableSheetViewController::Show() {
  operationView->Init(settings->table, settings->multipliers);
  timerView->SetStatus(minigames::framework::TimerView::Status::Continue);
  co_await animation->Show();
  timerView->onClick.Add(this, &TableSheetViewController::TimerViewOnClick);
}

Task<void> TableSheetViewController::Hide() {
  timerView->onClick.Remove(this, &TableSheetViewController::TimerViewOnClick);
  co_await animation->Animate();
  settings->task.Complete();
}

}  // namespace menus::table_sheet

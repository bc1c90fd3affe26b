#include "menus/training/training_mode_table_button_view_controller.h"

namespace menus::training {
using modes::training::TrainingModeChallengeProgression;

void TrainingModeTableButtonViewController::Start() {
  view->onTableSelection.Add(this, &TrainingModeTableButtonViewController::OnTableSelection);
  if (!Table().Unlocked()) view->animator->Play("Locked");
}

engine::Task<void> TrainingModeTableButtonViewController::Init(bool enableTransitionAnimations) {
  auto& shown = Table();
  if (shown.Unlocked()) {
    Display(enableTransitionAnimations);
    co_return;
  }
  shown.SetUnlocked(true);
  GiveItem();
  view->Display(table, ButtonState::Default, false, true, 0, 0);
  shown.SetIsTableButtonSeen(true);
  inventory->Refresh();
  co_await engine::Delay(.07);
}

void TrainingModeTableButtonViewController::GiveItem() {
  auto& item = *Table().item;
  if (inventory->GetItemAmount(item) < 1) inventory->AddItem(item);
  inventory->GetInventoryItem(item)->seen = true;
}

void TrainingModeTableButtonViewController::Display(bool enableTransitionAnimations) {
  GiveItem();
  inventory->Refresh();
  auto& shown = Table();
  const int completed =
      int(std::ranges::count_if(shown.challenges, &TrainingModeChallengeProgression::Completed));
  const bool isComplete = completed == int(shown.challenges.size());
  view->Display(table, isComplete ? ButtonState::Completed : ButtonState::Default,
                shown.IsTableButtonSeen(), enableTransitionAnimations, isComplete ? 0 : completed,
                isComplete ? shown.GetTableProgressionLevel() : 0);
  if (!enableTransitionAnimations || shown.IsTableButtonSeen()) return;
  shown.SetIsTableButtonSeen(true);
  progression->Refresh();
}

void TrainingModeTableButtonViewController::TriggerTransitionAnimations() {
  if (!Table().IsTableButtonSeen()) Display(true);
}

}  // namespace menus::training

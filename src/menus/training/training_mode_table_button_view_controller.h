// A table of the training menu. The first time it is shown, it opens and becomes the child's.
#pragma once

#include "core/inventories/inventory.h"
#include "menus/training/training_mode_table_button_view.h"
#include "modes/training/training_mode_progression.h"

namespace menus::training {

class TrainingModeTableButtonViewController : public engine::Component {
 public:
  using ButtonState = TrainingModeTableButtonView::ButtonState;

  engine::Event<int> onTableSelection;

  // ---- set by the scene
  int table = 1;
  TrainingModeTableButtonView* view = nullptr;

  ButtonState State() const { return view->State(); }
  /// One that opens keeps the next one waiting for a moment, and plays that in any case.
  engine::Task<void> Init(bool enableTransitionAnimations);
  void Display(bool enableTransitionAnimations);
  /// Plays what is still new.
  void TriggerTransitionAnimations();

  void Start() override;

 private:
  modes::training::TrainingModeTableProgression& Table() const {
    return progression->GetTable(table);
  }
  void OnTableSelection() { onTableSelection(table); }
  /// The item that stands for the table.
  void GiveItem();

  engine::Inject<core::Inventory> inventory;
  engine::Inject<modes::training::TrainingModeProgression> progression;
};

}  // namespace menus::training

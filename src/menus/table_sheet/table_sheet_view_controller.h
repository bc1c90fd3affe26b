// Shows a table before a child plays with it.
#pragma once

#include "app/scene_context_mono_loader.h"
#include "menus/table_sheet/table_sheet_operation_view.h"
#include "minigames/framework/timer_view.h"
#include "modes/training/table_sheet_settings.h"
#include "modes/training/training_mode_progression.h"

namespace menus::table_sheet {

/// How the sheet comes and goes, forwards and back to the menu.
class TableSheetAnimation : public engine::Component, public app::ISceneLoaderAnimation {
 public:
  // ---- set by the scene
  TableSheetOperationView* operationView = nullptr;
  engine::Node* timerButtonTransform = nullptr;
  engine::Animator* backButtonAnimator = nullptr;  // knows "hide"

  /// Only who has won a challenge finds a way back.
  engine::Task<void> Show();
  /// Ends at once with Cancelled where the sheet already goes: there is one way out.
  engine::Task<void> Animate() override;

 private:
  engine::Inject<modes::training::TrainingModeProgression> progression;
  const engine::CompletionSource<void> isShown;
  bool isLeaving = false;
};

class TableSheetViewController : public engine::Component {
 public:
  using Settings = modes::training::TableSheetSettings;
  engine::InjectOr<Settings> settings;

  // ---- set by the scene
  TableSheetAnimation* animation = nullptr;
  minigames::framework::TimerView* timerView = nullptr;  // goes on
  TableSheetOperationView* operationView = nullptr;

  void Start() override { Show(); }

 private:
  engine::Task<void> Show();
  engine::Task<void> Hide();
  void TimerViewOnClick() { Hide(); }
};

}  // namespace menus::table_sheet

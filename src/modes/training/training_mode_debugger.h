// What the debug panel holds while the training menu is open.
#pragma once

#include "minigames/framework/debug_panels.h"
#include "modes/training/training_mode_controller.h"

namespace modes::training {

/// Lets a tester win without playing.
class TrainingModeDebugger : public app::DebuggerView {
 public:
  engine::Toggle* simulateMenuBehaviorsToggle = nullptr;
  void Start() override;

 private:
  engine::InjectOptional<TrainingModeController> trainingModeController;
};
app::DebuggerView& BuildTrainingModeDebugger(engine::Node& parent);

}  // namespace modes::training

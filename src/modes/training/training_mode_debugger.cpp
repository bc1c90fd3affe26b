#include "modes/training/training_mode_debugger.h"

#include "app/debugger/debugger_look.h"
#include "engine/format.h"

namespace modes::training {

void TrainingModeDebugger::Start() {
  View::Start();
  bool& simulates = trainingModeController->simulateMenuBehaviors;
  minigames::framework::ShowFlag(*simulateMenuBehaviorsToggle, simulates, [&simulates] {
    engine::Log(engine::Format("Simulate menu behaviors : {0}", simulates ? "True" : "False"));
  });
}

app::DebuggerView& BuildTrainingModeDebugger(engine::Node& parent) {
  engine::Node& row = app::AddDebuggerRow(parent, "TrainingModeDebugger");
  auto& view = row.Add<TrainingModeDebugger>();
  view.simulateMenuBehaviorsToggle = &app::AddDebuggerToggle(row, "Win without playing");
  return view;
}

}  // namespace modes::training

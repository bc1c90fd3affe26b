#include "family/gate/parent_gate_controller.h"

namespace family::gate {

void ParentGateController::Awake() {
  Screen()->OnInstructionAchieved.Add(this, [this] { Complete(); });
  Screen()->OnClose.Add(this, [this] { Manager().GoToGame(true).Ignore(); });
}

void ParentGateController::Begin(LaunchDataPtr launchData) {
  const auto& data = dynamic_cast<const ParentGateScreenLaunchData&>(*launchData);
  Screen()->ToggleCloseButton(data.ShowCloseButton);
}

}  // namespace family::gate

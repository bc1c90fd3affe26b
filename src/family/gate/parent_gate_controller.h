// Opens the puzzle for parents, and tells who waits for it when somebody has passed:
//
//   co_await gate.Launch(manager, std::make_shared<ParentGateScreenLaunchData>(true));
#pragma once

#include "family/core/screen_controller.h"
#include "family/gate/parent_gate_view.h"

namespace family::gate {

struct ParentGateScreenLaunchData : core::ScreenLaunchData {
  explicit ParentGateScreenLaunchData(bool showCloseButton) : ShowCloseButton(showCloseButton) {}
  const bool ShowCloseButton;
};

/// Whoever closes it comes to the game instead.
class ParentGateController : public core::ScreenControllerOf<ParentGateView> {
 public:
  void Awake() override;

 protected:
  void Begin(LaunchDataPtr launchData) override;
};

}  // namespace family::gate

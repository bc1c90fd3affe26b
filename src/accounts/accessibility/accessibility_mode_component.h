// Shows its node only where screens can be read to people.
#pragma once

#include "accounts/accessibility/accessibility_manager.h"
#include "app/views/mode_component.h"

namespace accounts::accessibility {

class AccessibilityModeComponent : public app::ModeComponent {
 public:
  bool ShouldBeActive() const override { return !manager->UseStub; }

 private:
  engine::Inject<AccessibilityManager> manager;
};

}  // namespace accounts::accessibility

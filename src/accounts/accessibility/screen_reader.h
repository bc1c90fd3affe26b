// Reads one screen: what comes in front of people, and each thing that they go to there.
#pragma once

#include "accounts/accessibility/accessibility_manager.h"
#include "accounts/accessibility/touch_blocker.h"
#include "app/views/view.h"

namespace accounts::accessibility {

class ScreenReader : public engine::Component {
 public:
  app::look::KeyboardFocus* focus = nullptr;
  bool isFocusOwn = false;            // the screen had none
  engine::Ref<TouchBlocker> touches;  // where it is led by them

  void Update() override;
  void OnDestroy() override;
  /// With what it has added.
  void Leave();

 private:
  engine::Inject<AccessibilityManager> manager;
  engine::Ref<engine::Node> front;
  bool isUnread = false;  // what is in front. It needs a frame until its texts stand there
  std::string said;       // of the thing where people are
};
/// Where it can't be used by keyboard yet, it can from now on.
ScreenReader& AddScreenReader(engine::Scene& scene);

/// Beside a view that takes another one's place on a screen: reads it when it has come.
class AccessibleGroupViewAdapter : public engine::Component {
 public:
  void Awake() override;
  void Update() override;

 private:
  void OnVisibleChange(app::IView& view) { isUnread = view.Visible(); }

  engine::Inject<AccessibilityManager> manager;
  bool isUnread = false;
};

}  // namespace accounts::accessibility

// Where people choose how they are helped with the screens.
#pragma once

#include "accounts/accessibility/accessibility_manager.h"
#include "app/analytics/analytics.h"
#include "app/views/view.h"
#include "engine/choices.h"

namespace accounts::accessibility {

class AccessibilitySettingMenuView : public app::View {
 public:
  // ---- set by the scene
  engine::Toggle *accessibilityToggler = nullptr, *accessibilityReaderToggler = nullptr;
  engine::Slider* speechRatioSlider = nullptr;

  void Start() override;
  void Update() override;

 private:
  void OnNavigation(bool enable);
  void OnReader(bool enable);
  void OnSpeechRate(float value);
  void Tell(const char* event, bool enable);

  engine::Inject<AccessibilityManager> accessibilityManager;
  engine::InjectOptional<app::IAnalytics> analytics;
};

/// In front of a running scene.
void OpenAccessibilityMenu(engine::Scene& scene);

}  // namespace accounts::accessibility

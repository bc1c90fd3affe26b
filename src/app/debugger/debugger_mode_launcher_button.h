// Opens the debug panel after some quick taps.
#pragma once

#include "app/debugger/debugger.h"
#include "engine/pointers.h"

namespace app {

class DebuggerModeLauncherButton : public engine::Component, public engine::IPointerClick {
 public:
  int clickCount = 7, clickCountDevMode = 3;
  float interval = .4f;                 // at most, between two taps of one series
  engine::Component* target = nullptr;  // what `Enable` switches

  void Start() override {
    if (!debuggerMode) SetEnabled(false);
  }
  void OnPointerClick(const engine::PointerEvent&) override;
  void Enable(bool enable) { target->SetEnabled(enable); }

 private:
  engine::InjectOptional<DebuggerMode> debuggerMode;
  double lastClickTime = 0;
  int currentClickCount = 0;
};

/// In the upper right corner. Nobody sees it.
DebuggerModeLauncherButton& AddDebuggerLauncher(engine::Node& safeArea);

}  // namespace app

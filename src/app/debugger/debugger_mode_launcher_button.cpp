#include "app/debugger/debugger_mode_launcher_button.h"

#include "app/build_env.h"
#include "engine/widgets.h"

namespace app {

void DebuggerModeLauncherButton::OnPointerClick(const engine::PointerEvent&) {
  const double now = engine::loop.time;
  const bool isLate = now > lastClickTime + interval + 1e-6;
  currentClickCount = isLate ? 1 : currentClickCount + 1;
  lastClickTime = now;
  if (currentClickCount < (isDevelopmentBuild ? clickCountDevMode : clickCount)) return;
  currentClickCount = 0;
  debuggerMode->SetActive(true);
}

DebuggerModeLauncherButton& AddDebuggerLauncher(engine::Node& safeArea) {
  engine::Node& node = AddWidget(safeArea, "DebuggerLauncher", {1, 1}, {-50, -50}, {100, 100}).node;
  auto& launcher = node.Add<DebuggerModeLauncherButton>();
  launcher.target = &node.Add<engine::TouchArea>();
  return launcher;
}

}  // namespace app

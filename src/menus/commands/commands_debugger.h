// Everything that testers may want to do at once, in the debug panel.
#pragma once

#include "app/commands/commander.h"
#include "app/debugger/debugger.h"

namespace menus::commands {

/// A button for each commander of its scene, called as that is. The panel closes first: a command
/// may open another screen.
class CommandsDebugger : public app::DebuggerView {
 public:
  void Start() override;

 private:
  engine::InjectAll<app::Commander> commanders;
  engine::InjectOptional<app::DebuggerMode> debuggerMode;
};

/// Gives a scene below a profile all commands, their buttons, and a bridge for tools.
void AddCommandsDebugger(engine::Node& debugger);

}  // namespace menus::commands

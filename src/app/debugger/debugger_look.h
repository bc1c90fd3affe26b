// How the debug panel and what stands in it look. Its texts are for people who build the game, and
// stay as they are in all languages.
#pragma once

#include "app/debugger/debugger.h"
#include "engine/widgets.h"

namespace app {

/// Hidden, in front of all else, with a button that closes it.
DebuggerModeView& BuildDebuggerModeView(engine::Node& parent);

/// A row for the controls of one scene.
engine::Node& AddDebuggerRow(engine::Node& parent, std::string name);
engine::Button& AddDebuggerButton(engine::Node& row, std::string text);
engine::Toggle& AddDebuggerToggle(engine::Node& row, std::string text);

}  // namespace app

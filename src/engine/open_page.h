// Shows pages outside the game.
#pragma once

#include <string>

namespace engine {

/// In the device's own browser. It takes addresses of http and https alone: others start programs.
/// Fails with an ArgumentException there, and with an InvalidOperationException without a browser.
void OpenPage(const std::string& address);

}  // namespace engine

// How the window shows the program, while it is open.
#pragma once

#include "engine/geometry.h"

namespace engine {

/// As large as the display, or else with a frame, as large as it was before.
void FillDisplay(bool to = true);
bool FillsDisplay();
/// With a frame, and so many pixels inside.
void ShowWindowed(Size pixels);

}  // namespace engine

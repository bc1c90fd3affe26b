// How the window shows the program, while it is open.
#pragma once

#include "engine/geometry.h"

namespace engine {

/// As large as the display.
void FillDisplay();
/// With a frame, and so many pixels inside.
void ShowWindowed(Size pixels);

}  // namespace engine

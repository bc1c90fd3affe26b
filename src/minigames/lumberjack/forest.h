// A clearing among pines.
#pragma once

#include "engine/painter.h"

namespace minigames::lumberjack {

/// Around its middle, and as wide as the longest screen.
void DrawForest(engine::Painter& paint);
void DrawRain(engine::Painter& paint, float seconds);

}  // namespace minigames::lumberjack

// The country that the wooden train drives through: a blanket of patches, and clouds on threads.
#pragma once

#include "app/look/kit.h"

namespace minigames::train {

/// The top of the rail, from the middle of the screen upwards.
inline constexpr float rail = -326;

void DrawQuilt(engine::Painter& paint, float width);

/// What the station has counted: so many on each wagon, and so many wagons.
inline constexpr engine::Size boardSize{340, 108};
void DrawBoard(engine::Painter& paint);

}  // namespace minigames::train

// The country that the wooden train drives through: a blanket of patches, and clouds on threads.
#pragma once

#include "app/look/kit.h"

namespace minigames::train {

/// The top of the rail, from the middle of the screen upwards.
inline constexpr float rail = -326;

void DrawQuilt(engine::Painter& paint, float width);

/// The question: a wagon with its riders, and room for the number of wagons.
void DrawBoard(engine::Painter& paint, int riders, const std::string& answer);
inline constexpr engine::Vector2 wagonsOnBoard{14, 2};

}  // namespace minigames::train

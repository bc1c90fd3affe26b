// Who bathes in the river while its washing dries.
#pragma once

#include "app/look/kit.h"

namespace minigames::bridge {

enum class HippoFace { Kind, Shocked };
/// As far as it is out of the water, which is at the origin.
void DrawHippo(engine::Painter& paint, HippoFace face);
/// Where something falls into the water.
void DrawSplash(engine::Painter& paint, float seconds);

}  // namespace minigames::bridge

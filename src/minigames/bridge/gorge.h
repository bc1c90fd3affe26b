// A river between two cliffs, and what stands in it.
#pragma once

#include "app/look/kit.h"
#include "minigames/bridge/plank.h"

namespace minigames::bridge {

/// From the upper left corner of the screen, as all places.
void DrawGorge(engine::Painter& paint, float width);

/// The first cliff, with its number. The goat's way begins at its edge.
engine::Label& BuildStart(engine::Node& parent);
/// So long, in the units of what is drawn.
Plank& BuildPlank(engine::Node& parent, float length);
/// The other cliff. Somebody's washing hangs there, until the goat comes.
Plank& BuildGoal(engine::Node& parent);

// Behind the bridge, and close to the eye.
engine::Node& BuildIsland(engine::Node& parent);
engine::Node& BuildRock(engine::Node& parent);
engine::Node& BuildReeds(engine::Node& parent);
engine::Node& BuildLilies(engine::Node& parent);

}  // namespace minigames::bridge

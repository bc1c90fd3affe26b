// A river between two cliffs, and what stands in it.
#pragma once

#include "app/look/widgets.h"
#include "minigames/bridge/plank.h"

namespace minigames::bridge {

/// From the upper left corner of the screen, as all places.
void DrawGorge(engine::Painter& paint, float width);

template <int length>  // in the units of what is drawn
Plank& BuildPlank(engine::Node& parent);
extern template Plank& BuildPlank<108>(engine::Node&);
extern template Plank& BuildPlank<130>(engine::Node&);
extern template Plank& BuildPlank<150>(engine::Node&);
/// Where the bridge ends. The washing hangs there.
Plank& BuildGoal(engine::Node& parent);
/// Where it begins, with the number there.
engine::Label& BuildStart(engine::Node& parent);

engine::Node& BuildRock(engine::Node& parent);
engine::Node& BuildPine(engine::Node& parent);
engine::Node& BuildReeds(engine::Node& parent);
engine::Node& BuildLily(engine::Node& parent);

/// It bathes here, and comes up with something on its head.
void DrawHippo(engine::Painter& paint);

}  // namespace minigames::bridge

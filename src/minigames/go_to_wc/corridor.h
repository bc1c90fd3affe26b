// What the corridor looks like: templates for its pieces.
#pragma once

#include "minigames/go_to_wc/wc_door.h"
#include "minigames/go_to_wc/wc_walk.h"

namespace minigames::go_to_wc {

/// What is drawn first. A piece lies beyond all that is in the one before it. The walker is in
/// front of them, and among the things of the one that it steps into.
enum Order { Beyond = -10, Shell, Sides, Things, Shadow = 1, Walker, Puff };

WCWalkQuestion& BuildWalkQuestion(engine::Node& parent);
WCWalk& BuildDeadEnd(engine::Node& parent);
WCWalk& BuildFinalWalk(engine::Node& parent);

/// An arrow with a tick to the right, or with a cross to the left.
void DrawSign(engine::Painter& paint, bool isRight);

}  // namespace minigames::go_to_wc

// What is locked, on any screen.
#pragma once

#include "app/look/kit.h"
#include "engine/node.h"

namespace app::look {

/// 66 wide, from 50 above the middle to 44 below it. `open` from 0 to 1 lifts its shackle.
void Padlock(Painter& paint, float open = 0);

/// How it answers a finger, however often that comes. Nothing else may turn the node.
void Rattle(engine::Node& node);

}  // namespace app::look

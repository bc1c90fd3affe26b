// What the frame puts into the game's own menus: a planet that leads to all apps, and a hut for who
// plays.
#pragma once

#include "engine/node.h"

namespace family::frame {

/// The hut shows where there are several to choose from.
void BuildHubCorner(engine::Node& corner);
void BuildGamesCorner(engine::Node& corner);

}  // namespace family::frame

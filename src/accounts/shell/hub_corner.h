// What stands in the hub's corner while this frame is around the game.
#pragma once

#include "engine/node.h"

namespace accounts::shell {

/// Whoever plays, as the way back, and beside it the menu of the account.
void BuildHubCorner(engine::Node& corner);

}  // namespace accounts::shell

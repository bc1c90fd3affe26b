// What a game is told, for people who build one.
#pragma once

#include "engine/geometry.h"
#include "engine/node.h"

namespace minigames::framework {

/// Writes lines over all else in the owner's scene.
void ShowDebugLines(engine::Component& owner, std::function<std::vector<std::string>()> lines);

/// Draws the way that a point takes through the world, while there is one.
void ShowDebugTrail(engine::Component& owner,
                    std::function<std::optional<engine::Vector2>()> point);

}  // namespace minigames::framework

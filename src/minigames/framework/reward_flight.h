// How what a child earns flies to where it is counted:
//
//   auto& brains = AddRewardFlight(scene, "Brains", DrawBrain);
//   brains.origin = &hero;
//   brains.target = brains.shakeTarget = &counter;
//   co_await brains.Spawn(12, [this] { Count(); });
#pragma once

#include "engine/painter.h"
#include "minigames/framework/flying_item_spawner.h"

namespace minigames::framework {

/// Flies in front of all panels. The scene says from where to where. As there may be many, `draw`
/// is called once for all that fly under that name in any scene; it has 150 x 150 units.
FlyingItemSpawner& AddRewardFlight(engine::Scene& scene, std::string name,
                                   std::function<void(engine::Painter&)> draw, float scale = 1);

}  // namespace minigames::framework

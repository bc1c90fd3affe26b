// The hub behind its clouds, for screens that come and go in front of it.
#pragma once

#include "engine/scene.h"

namespace menus::hub {

/// As the hub leaves, and as it comes. Returns the canvas.
engine::Node& AddClosedHub(engine::Scene& scene, int order);

}  // namespace menus::hub

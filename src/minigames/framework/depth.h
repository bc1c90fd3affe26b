// A world in perspective behind the flat one, where touches and panels stay in their places.
#pragma once

#include "engine/camera.h"
#include "engine/picture.h"

namespace minigames::framework {

/// What hangs below this is seen by its own cameras only.
engine::Node& AddDepth(engine::Scene& scene);
engine::Camera& AddDepthCamera(engine::Node& parent, float fieldOfView);

/// One side of a wall, a floor or a thing, turned by degrees. Without, it faces who looks along z.
engine::Drawing& AddFlat(engine::Node& parent, engine::Vector3 middle, engine::Vector3 turn,
                         int order, std::function<void(engine::Painter&)> draw);

}  // namespace minigames::framework

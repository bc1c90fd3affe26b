// What the whole program shares: the services of the application's container.
#pragma once

#include "engine/scene.h"

namespace context {

engine::SceneSetup ApplicationSetup();

}  // namespace context

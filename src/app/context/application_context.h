// What the whole program shares: the services of the application's container.
#pragma once

#include "engine/scene.h"

namespace app::context {

engine::SceneSetup ApplicationSetup();

}  // namespace app::context

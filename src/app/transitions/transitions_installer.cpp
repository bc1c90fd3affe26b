#include "app/installer.h"
#include "app/transitions/critter_wall.h"

namespace app {

/// What covers a change of screen unless a scene has its own.
Installer DescribeTransitions() {
  return {.application = [](engine::Container& container) {
    container.BindNew<SceneTransitioner, ITransitioner>(
        SceneTransitioner::Settings{.prefab = BuildCritterWall});
  }};
}

}  // namespace app

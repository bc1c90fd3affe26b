#include "app/installer.h"
#include "app/transitions/critter_wall.h"
#include "app/transitions/transitioner_manager.h"

namespace app {
namespace {

std::shared_ptr<SceneTransitioner> MakeTransitioner() {
  return engine::Object::Make<SceneTransitioner>(
      SceneTransitioner::Settings{.prefab = BuildCritterWall});
}

}  // namespace

/// What covers a change of screen unless a scene has its own.
Installer DescribeTransitions() {
  return {.application = [](engine::Container& container) {
    container.Bind<ITransitioner>(MakeTransitioner());
    container.Bind(std::make_shared<engine::Factory<ITransitioner>>(MakeTransitioner));
    container.BindNew<TransitionerManager, ITransitionerManager>();
  }};
}

}  // namespace app

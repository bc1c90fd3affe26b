// Puts something into a screen of the accounts that somebody else has built: a flow, decorations.
#pragma once

#include "app/scene_field.h"

namespace accounts::shell {

/// Bound for the whole program, any number for a scene.
struct SceneInstaller {
  app::SceneField scene;
  std::function<void(engine::Container&)> install;
};

/// A screen that others may add to calls it in its scene function.
void InstallSceneInstallers(engine::Scene& scene);

}  // namespace accounts::shell

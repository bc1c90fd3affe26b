#include "accounts/shell/scene_installer.h"

namespace accounts::shell {

void InstallSceneInstallers(engine::Scene& scene) {
  for (auto* installer : scene.container.All<SceneInstaller>())
    if (installer->scene.sceneName == scene.Name()) installer->install(scene.container);
}

}  // namespace accounts::shell

// Opens scenes without a context, and tells which are open.
#pragma once

#include "app/scene_field.h"

namespace minigames::framework {

class SceneLoader : public engine::Component {
 public:
  // ---- set by the scene
  app::SceneField sceneToLoad;
  engine::LoadMode loadSceneMode = engine::LoadMode::Single;
  bool loadOnStart = false;

  void Start() override {
    if (loadOnStart) LoadScene();
  }
  void LoadScene() { engine::Scene::Load(sceneToLoad, loadSceneMode); }
};

struct SceneManagerUtility {
  /// Not while it is still loading.
  static bool IsSceneLoaded(const std::string& scene) { return engine::Scene::Find(scene); }
};

}  // namespace minigames::framework

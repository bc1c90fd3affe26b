// The name of a scene, where a record refers to one.
#pragma once

#include <string>

#include "engine/scene.h"

namespace app {

struct SceneField {
  std::string sceneName;

  const std::string& SceneName() const { return sceneName; }
  /// Where it is open, the newest of that name.
  engine::Scene* GetScene() const { return engine::Scene::Find(sceneName); }
  operator const std::string&() const { return sceneName; }
  bool operator==(const SceneField&) const = default;
  template <class V>
  void Describe(V&& field) {
    field("sceneName", sceneName);
  }
};

}  // namespace app

// Leaves a scene for another one.
#pragma once

#include "app/scene_field.h"

namespace app {

/// By the back key, or by the button at its node. Switched off, it lets nobody go. Without a scene
/// to go to, the program ends.
class SceneContextMonoLoader : public engine::Component {
 public:
  SceneField scene;

  void Load();
  void Start() override;
  void Update() override;
};

}  // namespace app

// The camera, which feels each stroke of the saw.
#pragma once

#include "engine/camera.h"
#include "engine/tween.h"

namespace minigames::lumberjack {

/// Beside the camera.
class LumberjackCameraZoom : public engine::Component {
 public:
  float sawField = 0, resultField = 0;  // set by the scene, in degrees

  void Awake() override {
    camera = node.Find<engine::Camera>();
    defaultField = camera->fieldOfView;
  }
  void SawZoom() {
    engine::Tween::KillAll(camera);
    Zoom(sawField, .05f).OnComplete([this] { Zoom(defaultField, .05f); });
  }
  void ResultZoom() {
    engine::Tween::KillAll(camera);
    Zoom(resultField, .2f);
  }

 private:
  engine::Tween Zoom(float to, float seconds) {
    return engine::Tween::Value(*camera, camera->fieldOfView, to, seconds);
  }
  engine::Camera* camera = nullptr;
  float defaultField = 0;
};

}  // namespace minigames::lumberjack

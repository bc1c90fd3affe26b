// Makes a picture that is one unit large as large as what a camera sees.
#pragma once

#include "engine/camera.h"
#include "engine/picture.h"

namespace app {

class FillScreen : public engine::Component {
 public:
  engine::Camera* camera = nullptr;  // else the main one
  bool fillAtRuntime = false;        // again in every frame
  /// As high as the screen and as wide as its sprite wants then. Without a sprite it stays as it
  /// is.
  bool keepRatio = false;
  float factor = 1;

  void Fill();
  void Awake() override { Fill(); }
  void LateUpdate() override {
    if (fillAtRuntime) Fill();
  }
};

}  // namespace app

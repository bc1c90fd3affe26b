// Keeps a picture as many pixels large, however many the screen has.
#pragma once

#include "engine/screen.h"

namespace minigames::gameshow_quiz {

class ScaleSpriteRelativeToScreen : public engine::Component {
 public:
  int defaultWidth = 1920, defaultHeight = 1080;  // where it has the size that it was given
  engine::Node* sprite = nullptr;                 // set by the scene

  void Start() override {
    const auto [width, height] = engine::screen.pixels;
    const engine::Vector3 scale{defaultWidth / width, defaultHeight / height, 1};
    sprite->scale = sprite->scale.Scaled(scale);
    sprite->SetWorldPosition(sprite->WorldPosition().Scaled(scale));
  }
};

}  // namespace minigames::gameshow_quiz

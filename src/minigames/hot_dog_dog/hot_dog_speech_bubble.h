// Says how many hot dogs are eaten.
#pragma once

#include "engine/tween.h"
#include "minigames/framework/mult_answer_base.h"

namespace minigames::hot_dog_dog {

class HotDogSpeechBubble : public framework::MultAnswer3DBase {
 public:
  // ---- set by the scene
  engine::Vector2 minPos, maxPos;  // it shows up anywhere between these
  float maxScale = 1.2f;

  void Start() override;
  void Kill();
};

}  // namespace minigames::hot_dog_dog

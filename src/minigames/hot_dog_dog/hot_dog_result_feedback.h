// What the fair makes of an answer.
#pragma once

#include "engine/camera.h"
#include "minigames/hot_dog_dog/hot_dog_path_line.h"

namespace minigames::hot_dog_dog {

class HotDogResultFeedback : public engine::Component {
 public:
  // ---- set by the scene
  engine::Camera* camera = nullptr;  // its background is the sky
  engine::Color successBgColor, failedBgColor;
  HotDogPathLine* pathLine = nullptr;
  engine::Node *successLight = nullptr, *fxHotDog = nullptr;  // off until then
  std::shared_ptr<app::AudioEvent> audioWin, audioLose;

  void Play(bool success);
  void OnDestroy() override { engine::Tween::KillAll(this); }

 private:
  engine::Inject<app::IAudioEventManager> audioManager;
};

}  // namespace minigames::hot_dog_dog

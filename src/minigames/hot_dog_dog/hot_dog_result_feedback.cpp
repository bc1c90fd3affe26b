#include "minigames/hot_dog_dog/hot_dog_result_feedback.h"

#include "engine/particle_effect.h"

namespace minigames::hot_dog_dog {
using engine::Tween;

void HotDogResultFeedback::Play(bool success) {
  audioManager->Play(success ? *audioWin : *audioLose);
  camera->background = success ? successBgColor : failedBgColor;
  pathLine->DropHotDogs();
  if (!success) return;
  successLight->Switch(true);
  Tween::Turn(*successLight, {0, 0, 360}, 1.5f)
      .Eases(engine::Ease::Linear)
      .Loops(Tween::forever)
      .Named(this);
  fxHotDog->Switch(true);
  fxHotDog->Need<engine::ParticleEffect>().Play();
}

}  // namespace minigames::hot_dog_dog

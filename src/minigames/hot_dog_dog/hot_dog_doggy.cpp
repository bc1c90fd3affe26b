#include "minigames/hot_dog_dog/hot_dog_doggy.h"

namespace minigames::hot_dog_dog {
using engine::Delay;
using engine::Task;
using engine::Tween;

void HotDogDoggy::Awake() { controller->onPointerUp.Add(this, &HotDogDoggy::ControllerPointerUp); }

Task<void> HotDogDoggy::Init(int value) {
  audioIdleInstance = co_await audioManager->Play(*audioIdle, {}, Gone());
  textCorrectValue->text = std::to_string(value);
  pawOriginPos = pawTransform->position;
  Tween::Value(*pawTransform, pawTransform->position.y, 0, .2f).Eases(engine::Ease::OutBack);
}

void HotDogDoggy::ControllerPointerUp(engine::Vector2) {
  if (!isBiting && !controller->EndedByItself()) Bite();
}

Task<void> HotDogDoggy::Bite() {
  biteCancellation.Cancel();
  biteCancellation = {};
  const engine::Token bite = biteCancellation;
  if (audioIdleInstance) audioIdleInstance->Pause();
  audioManager->Play(*audioBite, {}, bite);
  isBiting = true;
  animator->SetTrigger("bite");
  co_await Outcome(Delay(.08, bite));
  if (bite.Requested()) co_return;  // the round is over
  onBite();
  isBiting = false;
  co_await Outcome(Delay(.5, bite));
  if (audioIdleInstance && !biteCancellation.Requested()) audioIdleInstance->UnPause();
}

Task<void> HotDogDoggy::ShowResultFeedback(bool success) {
  biteCancellation.Cancel();
  co_await Delay(.01);
  if (audioIdleInstance) audioIdleInstance->Stop();
  Tween::Value(*pawTransform, pawTransform->position.y, pawOriginPos.y, .3f);
  animator->SetTrigger(success ? "win" : "lose");
}

}  // namespace minigames::hot_dog_dog

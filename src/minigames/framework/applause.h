// What the timer's character and the confetti make of an answer.
#pragma once

#include "app/audio/sounds.h"
#include "engine/animator.h"
#include "engine/particle_effect.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::framework {

class Applause : public engine::Component {
 public:
  /// With the verdict. A game that has more to show first turns this off, and calls `Show` itself.
  bool comesAtOnce = true;
  /// For a game whose own sounds don't tell right from wrong.
  bool isHeard = false;
  engine::Event<bool> onShow;  // true for a right answer

  // ---- set by the scene
  engine::Animator* character = nullptr;  // knows "cheer" and "talk"
  engine::ParticleEffect* confetti = nullptr;

  void Show(bool isRight) {
    character->SetTrigger(isRight ? "cheer" : "talk");
    if (isRight) confetti->Play();
    if (isHeard) audio->Play(isRight ? *app::GetSounds().right : *app::GetSounds().wrong);
    onShow(isRight);
  }
  void Awake() override {
    if (game) game->onFeedback.Add(this, &Applause::OnFeedback);
  }

 private:
  void OnFeedback(bool isRight) {
    if (comesAtOnce) Show(isRight);
  }
  engine::InjectOptional<MultiplicationActivityController> game;
  engine::Inject<app::IAudioEventManager> audio;
};

}  // namespace minigames::framework

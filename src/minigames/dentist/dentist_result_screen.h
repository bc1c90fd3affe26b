// How the horse looks when it leaves.
#pragma once

#include "app/audio/audio_event_player.h"
#include "engine/animator.h"
#include "engine/particle_effect.h"

namespace minigames::dentist {

class DentistHorse : public engine::Component {
 public:
  // ---- set by the scene
  engine::Animator* animator = nullptr;  // knows "win" and "lose"
  engine::Group* canvasGroup = nullptr;
  engine::SpriteRenderer* imageLogo = nullptr;
  const engine::Sprite *logoSuccess = nullptr, *logoFailed = nullptr;

  void ShowResultFeedback(bool success);
};

/// Its animation calls this.
struct DentistHorseAnimationEvent : engine::Component {
  engine::ParticleEffect* fxCarrot = nullptr;  // set by the scene
  void BiteCarrot() { fxCarrot->Play(); }
};

class DentistResultScreen : public engine::Component {
 public:
  // ---- set by the scene
  engine::Group* canvasGroup = nullptr;
  DentistHorse* horse = nullptr;
  engine::Node *backgroundSuccess = nullptr, *fxSuccessTransition = nullptr,
               *backgroundFailed = nullptr;
  engine::SpriteRenderer* failedBg = nullptr;  // its picture moves on and on
  std::shared_ptr<app::AudioEvent> successTransition, failedTransition;
  app::AudioEventPlayer* backgroundMusicPlayer = nullptr;

  engine::Task<void> Show(bool success);
  void OnDestroy() override;

 private:
  void FadeIn();
  void FallDown();

  engine::Inject<app::IAudioEventManager> audioManager;
};

}  // namespace minigames::dentist

// Somebody on the stage or before it, who feels with the child.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/animator.h"
#include "engine/particle_effect.h"

namespace minigames::gameshow_quiz {

class CharacterAnimator : public engine::Component {
 public:
  // ---- set by the scene
  engine::Animator* characterAnimator = nullptr;  // knows "CorrectAnswer" and "WrongAnswer"
  // Only for the one who tells the verdict, whose animator knows "AnswerGiven", too.
  engine::ParticleEffect *sweatFX = nullptr, *smokeFX = nullptr;
  std::shared_ptr<app::AudioEvent> winButtonFX, loseButtonFX;

  /// Keeps everybody waiting for a second.
  engine::Task<void> PlayAnswerAnimation(bool correct, engine::Token cancellation) {
    audioManager->Play(correct ? *winButtonFX : *loseButtonFX);
    characterAnimator->SetTruth("AnswerGiven", true);
    co_await engine::Delay(1, cancellation);
  }
  void PlayCelebrateAnimation() { characterAnimator->SetTruth("CorrectAnswer", true); }
  void PlayLoseAnimation() { characterAnimator->SetTruth("WrongAnswer", true); }
  void SetSweatPlaying(bool play) { play ? sweatFX->Play() : sweatFX->Stop(); }
  void PlaySmokeFX() { smokeFX->Play(); }

 private:
  engine::Inject<app::IAudioEventManager> audioManager;
};

/// What a character stands on.
class CharacterStand : public engine::Component {
 public:
  engine::Node* characterStand = nullptr;  // set by the scene

  void SetStandEnabled() { characterStand->Switch(true); }
  void SetStandDisabled() { characterStand->Switch(false); }
};

}  // namespace minigames::gameshow_quiz

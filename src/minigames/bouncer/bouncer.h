// The bouncer at the door: a mammoth whose trunk sends guests in or away.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/animator.h"
#include "engine/widgets.h"

namespace minigames::bouncer {

class Bouncer : public engine::Component {
 public:
  // ---- set by the scene. One of the three shows at a time.
  engine::Animator* idleAnimator = nullptr;  // knows "idle" and "win"
  engine::Animator* turnAnimator = nullptr;  // knows "enter" and "out"
  engine::Animator* loseAnimator = nullptr;  // knows "lose_enter" and "lose_out"
  engine::Node* loseSpeech = nullptr;
  engine::Label* loseSpeechText = nullptr;
  std::shared_ptr<app::AudioEvent> audioWin, audioLoseEnter, audioLoseOut;

  void Reset() { Show(*idleAnimator, "idle"); }
  void PlayEnterAnimation(bool enter) { Show(*turnAnimator, enter ? "enter" : "out"); }
  void PlaySuccessAnimation();
  /// Sorry for whom it sent away, or shocked by what the door did. `value` is the guest's number; 0
  /// if there was none.
  void PlayLoseAnimation(int value, bool enter);

  void Start() override;
  void OnDestroy() override { engine::Tween::KillAll(this); }

 private:
  void Show(engine::Animator& body, const std::string& trigger);

  engine::Inject<app::IAudioEventManager> audioManager;
};

}  // namespace minigames::bouncer

// The look of the button that starts the next challenge, and of the hero who holds it.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/animator.h"
#include "engine/widgets.h"

namespace menus::hub {

class ChallengeButton : public engine::Component {
 public:
  // ---- set by the scene
  engine::Label* text = nullptr;
  /// Knows "show", "hide", "notice" and "unnotice", which lets others call the child, and the truth
  /// "challenge".
  engine::Animator* animator = nullptr;
  engine::Button* button = nullptr;
  std::shared_ptr<app::AudioEvent> transitionSFX;

  engine::Button& Button() const { return *button; }
  void SetText(const std::string& txt) { text->text = txt; }
  void Show() {
    audioManager->Play(*transitionSFX);
    animator->SetTrigger("show");
  }
  /// With a challenge ahead the hero takes off, button and all.
  void Hide(bool starChallenge) {
    button->isInteractable = false;
    animator->SetTruth("challenge", starChallenge);
    animator->SetTrigger("hide");
  }
  void PlayNotice() { animator->SetTrigger("notice"); }
  void PlayUnnotice() { animator->SetTrigger("unnotice"); }

 private:
  engine::Inject<app::IAudioEventManager> audioManager;
};

}  // namespace menus::hub

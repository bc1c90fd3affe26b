// The big moment of the show: gold for a right answer, a kind evening for a wrong one.
#pragma once

#include "minigames/framework/applause.h"
#include "minigames/gameshow_quiz/character_animator.h"

namespace minigames::gameshow_quiz {

class EnviromentalFeedback : public engine::Component {
 public:
  // ---- set by the scene
  std::vector<CharacterAnimator*> characterAnimators;  // the first one tells the verdict
  engine::ParticleEffect* moneyFX = nullptr;
  engine::Picture* backgroundOverlay = nullptr;
  engine::Node* speechBubble = nullptr;
  engine::Color overlayColors[2];  // right, wrong
  framework::Applause* applause = nullptr;
  std::shared_ptr<app::AudioEvent> winFX, audioWinBgm, loseFX, ambianceFX;

  engine::Task<void> ShowFeedback(bool isCorrect, engine::Token cancellation);
  void Start() override { audioManager->Play(*ambianceFX, {}, Gone()); }

 private:
  engine::Inject<app::IAudioEventManager> audioManager;
};

}  // namespace minigames::gameshow_quiz

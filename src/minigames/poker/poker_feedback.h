// What becomes of the prize: biscuits for all, or one for the opponent.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/animator.h"
#include "engine/particle_effect.h"

namespace minigames::poker {

class PokerFeedback : public engine::Component {
 public:
  // ---- set by the scene
  std::shared_ptr<app::AudioEvent> loseFX, victoryFX;
  // Each knows "Win" and "Lose": always as it goes for the child.
  engine::Animator *opponentAnimator = nullptr, *biscuitAnimator = nullptr,
                   *playerAnimator = nullptr;
  engine::ParticleEffect *biscuitRain = nullptr, *backgroundBiscuitRain = nullptr;
  engine::Node* crewmates = nullptr;  // who watch, each with an animator

  engine::Task<void> WinAnimation();
  engine::Task<void> LoseAnimation();
  void Start() override;

 private:
  engine::Inject<app::IAudioEventManager> audioManager;
  std::vector<engine::Animator*> crewmateAnimators;
};

}  // namespace minigames::poker

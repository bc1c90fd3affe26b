// The hero. He walks along the line that the child has drawn, wherever it leads.
#pragma once

#include "minigames/warrior_adventure/warrior_adventure_guideline.h"

namespace minigames::warrior_adventure {

class Warrior : public engine::Component, public engine::ITrigger {
 public:
  engine::Event<WarriorAdventureBoss*> onTouchBoss;  // none where the line ended before
  engine::Event<WarriorAdventureBuilding&> onTouchBuilding;

  // ---- set by the scene
  WarriorAdventureBuilding* startBuilding = nullptr;
  WarriorAdventureGuideline* guideline = nullptr;
  WarriorAdventureMapItemRenderer* bossRenderer = nullptr;
  engine::Animator* animator = nullptr;  // knows "idle", "walk", "win", "lose", "fantasy"
  engine::Collider* collider = nullptr;
  engine::ParticleEffect *fxWalk = nullptr, *fxRich = nullptr;
  float moveSpeed = 6;    // units a second, or faster
  float longestWalk = 5;  // seconds, however much was drawn
  std::shared_ptr<app::AudioEvent> audioWalk, audioWin, audioLose;

  /// He comes to where the way begins.
  engine::Task<void> Init(WorldType world);
  engine::Task<void> StartMove();
  void StopMove();
  engine::Task<void> SuccessFeedback();
  void FailedFeedback();

  void OnTriggerEnter(engine::Collider& other) override;

 private:
  void Walk();

  engine::Inject<app::IAudioEventManager> audioManager;
  WorldType world = WorldType::Common;
  std::vector<WarriorAdventureBuilding*> passedBuilding;
};

}  // namespace minigames::warrior_adventure

// The endless run of the chosen table: it opens when all its challenges are won.
#pragma once

#include "menus/training/pictures.h"
#include "menus/training/training_sounds.h"

namespace menus::training {

class TrainingModeChallengePanelInfiniteButton : public engine::Component {
 public:
  engine::Event<> onInfiniteModeSelection;

  // ---- set by the scene
  engine::Button* infiniteModeButton = nullptr;
  engine::Node *unlockedButton = nullptr, *lockedButton = nullptr;
  std::vector<engine::Node*> backgrounds;  // one for each level
  engine::Label* infiniteModeHighscore = nullptr;
  engine::Animator* animator = nullptr;  // knows "Locked", "Unlock" and "Enabled"
  engine::Node* spawnOrigin = nullptr;   // of brains that are earned here

  void Display(bool isUnlocked, int highscore, int progressionLevel, bool seen);
  void StopAnimations() { StopRoutines(); }

  void Awake() override {
    infiniteModeButton->onClick.Add(this, [this] { onInfiniteModeSelection(); });
  }

 private:
  engine::Routine Unlock();
  engine::Inject<app::IAudioEventManager> audioEventManager;
};

}  // namespace menus::training

// How a table looks in the training menu: a jar with a brain, fuller with each challenge won.
#pragma once

#include "app/views/view.h"
#include "engine/particle_effect.h"
#include "menus/training/pictures.h"
#include "menus/training/training_sounds.h"

namespace menus::training {

class TrainingModeTableButtonView : public app::View {
 public:
  enum class ButtonState { Completed = 0, Default = 1 };

  engine::Event<> onTableSelection;

  // ---- set by the scene
  engine::Button* button = nullptr;
  engine::Label *completedText = nullptr, *enabledText = nullptr, *lockedText = nullptr;
  SubmergedBrain* submergedBrain = nullptr;
  engine::Node* spawnOrigin = nullptr;              // of brains that are earned here
  std::vector<engine::Node*> completedBackgrounds;  // one for each level
  engine::Animator* animator = nullptr;             // knows "Unlock", "Enabled" and "Completed"
  engine::ParticleEffect* liquidParticles = nullptr;

  ButtonState State() const { return state; }
  /// Where the water stands after so many challenges, and how high its waves are.
  static float GetSubmergedBrainOffset(float count) { return .61f - .104f * count; }
  static float GetSinusoidalStrainHeight(float count) { return .195f * count; }

  /// Plays what is not `seen` yet, if `enableTransitionAnimations` says so.
  void Display(int table, ButtonState buttonState, bool seen, bool enableTransitionAnimations,
               int completedChallengesCount, int progressionLevel);

  void Start() override;
  void Update() override;

 private:
  engine::Routine ShowEnabled(int count, bool seen, bool enableTransitionAnimations);
  engine::Routine ShowCompleted(int level);
  engine::Routine FillLiquidAnimation(int count);
  engine::Routine Unlock();
  void SetLevel(float count);

  engine::Inject<app::IAudioEventManager> audioEventManager;
  engine::Inject<Liveliness> liveliness;
  ButtonState state = ButtonState::Default;
  Vector2 submergedBrainOffset{0, GetSubmergedBrainOffset(0)}, perlinSeed;
};

}  // namespace menus::training

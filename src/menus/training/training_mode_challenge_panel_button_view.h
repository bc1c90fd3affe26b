// How a challenge looks: a ball of glass with a brain, one a little fuller than the other.
#pragma once

#include "menus/training/pictures.h"
#include "menus/training/training_sounds.h"

namespace menus::training {

class TrainingModeChallengePanelButtonView : public engine::Component {
 public:
  enum class ButtonState { Completed = 0, Enabled = 1, Locked = 2 };
  /// The upper colour reaches down to a part of the ball.
  struct ButtonStateColorPreset {
    float ratio = 0;
    Color color1, color2;
  };

  ButtonStateColorPreset duoToneMask;  // what it shows now

  // ---- set by the scene
  SubmergedBrain* submergedBrain = nullptr;
  ButtonStateColorPreset completedPreset, enabledPreset, lockedPreset;
  engine::Node* transform = nullptr;     // what floats
  engine::Animator* animator = nullptr;  // "MotionLess", "Locked", "Unlock", "Enabled", "Completed"
  float perlinAmplitude = 2;

  void Display(ButtonState buttonState, int challengeNumber, bool seen);
  void StopAnimations() { StopRoutines(); }

  void Awake() override { initialPosition = transform->position.Flat(); }
  void Update() override;

 private:
  void ShowLocked();
  engine::Routine ShowEnabled(int challengeNumber, bool seen);
  void ShowCompleted();
  engine::Routine ColorTransition(ButtonStateColorPreset from, ButtonStateColorPreset to,
                                  float duration);

  engine::Inject<app::IAudioEventManager> audioEventManager;
  engine::Inject<Liveliness> liveliness;
  Vector2 initialPosition, initialOffset;
  float speedBump = 1;
  bool enablePerlinMovement = false;
};

}  // namespace menus::training

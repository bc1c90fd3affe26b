// An arm that swings around its shoulder, and the numbers that its finger can point at.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/physics.h"
#include "minigames/framework/mult_answer_base.h"
#include "minigames/pointy_fingers/mountaintop.h"

namespace minigames::pointy_fingers {

struct PointyFingersNumber : framework::MultAnswer3DBase, engine::ITrigger {
  Lantern* circle = nullptr;  // set by the scene

  void SetChosen(bool status);
  void OnTriggerEnter(engine::Collider& other) override;
  void OnTriggerExit(engine::Collider& other) override;
};

/// The collider beside it is its fingertip; one below it is what can be grabbed.
class PointyFingersArm : public engine::Component {
 public:
  engine::Event<> onGrab;

  // ---- set by the scene
  engine::Vector2 rotationalClamp;  // degrees from hanging down, the lowest and the highest
  bool negativeRotation = false;    // they count clockwise
  engine::Node* handTransform = nullptr;

  std::vector<PointyFingersNumber*> targetNumbers;  // of this round

  /// That it points at, or `PointyFingersNumber::none`.
  int Value() const {
    return currentNumber ? currentNumber->currentValue : PointyFingersNumber::none;
  }
  /// It can still be swung, but chooses nothing any more.
  void Disable() { isActive = false; }
  void Grab();
  /// Points there, as far as it can.
  void MoveArm(engine::Vector2 dragPosition);
  /// When it is let go between the numbers, it turns to the nearest.
  void AdjustRotation();
  void SelectNumber(PointyFingersNumber& number);
  void UnselectNumber(PointyFingersNumber& number);

 private:
  engine::Inject<app::IAudioEventManager> audioManager;
  PointyFingersNumber* currentNumber = nullptr;
  bool isActive = true;
};

}  // namespace minigames::pointy_fingers

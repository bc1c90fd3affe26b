// An arm that swings around its shoulder, and the numbers that its finger can point at.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/physics.h"
#include "engine/tween.h"
#include "engine/widgets.h"

namespace minigames::pointy_fingers {

class PointyFingersArm;

/// Chosen while a finger touches it.
class PointyFingersNumber : public engine::Component, public engine::ITrigger {
 public:
  // ---- set by the scene
  engine::Label* numberText = nullptr;
  engine::SpriteRenderer* circle = nullptr;
  const engine::Sprite* circles[2] = {};  // the second one is chosen
  engine::Color chosenColor;              // of the text

  int Value() const { return value; }
  void Init(int to);
  void SetChosen(bool status);
  /// It keeps its look from now on.
  void Freeze() { isInteractable = false; }

  void OnTriggerEnter(engine::Collider& other) override;
  void OnTriggerExit(engine::Collider& other) override;

 private:
  int value = 0;
  bool isInteractable = false;
};

/// It hangs down where it isn't turned. The collider beside it is its finger; a child of its own is
/// what can be grabbed.
class PointyFingersArm : public engine::Component {
 public:
  engine::Event<> onGrab;

  // ---- set by the scene
  engine::Vector2 rotationalClamp;  // degrees from hanging down, the lowest and the highest
  bool negativeRotation = false;    // they count clockwise
  engine::Node* handTransform = nullptr;

  /// Of the number that it points at, or -1.
  int Value() const { return currentNumber ? currentNumber->Value() : -1; }
  const std::vector<PointyFingersNumber*>& TargetNumbers() const { return targetNumbers; }

  void Init(std::vector<PointyFingersNumber*> numbers) { targetNumbers = std::move(numbers); }
  /// It still moves, but what it points at counts no more.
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
  std::vector<PointyFingersNumber*> targetNumbers;
  PointyFingersNumber* currentNumber = nullptr;
  bool isActive = true;
};

}  // namespace minigames::pointy_fingers

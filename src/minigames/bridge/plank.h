// What the bridge is made of: planks with numbers. Multiples of the table hold.
#pragma once

#include "engine/animator.h"
#include "engine/container.h"
#include "engine/widgets.h"
#include "minigames/framework/timer.h"

namespace minigames::bridge {

class Plank : public engine::Component, public engine::IPointerDown {
 public:
  engine::Event<Plank&> onPlankSelected;

  // ---- set by the template
  engine::Label* plankValueText = nullptr;
  engine::Animator* plankAnimator = nullptr;  // knows "Hold" and "Fall"
  engine::TouchArea* collider = nullptr;
  float length = 0;  // in the world
  /// Set by the game: of the last plank of this bridge that counted. Nobody goes back.
  int* lastPlankValue = nullptr;

  int Value() const { return value; }
  bool IsCorrectAnswer() const { return isCorrectAnswer; }

  void Initialize(int plankValue, bool isCorrectAnswer) {
    value = plankValue;
    this->isCorrectAnswer = isCorrectAnswer;
    node.name = "Plank" + std::to_string(value);
    plankValueText->text = std::to_string(value);
  }
  void PlayFallAnimation() { plankAnimator->SetTrigger("Fall"); }
  void EnableCollider(bool enable) { collider->SetEnabled(enable); }
  void OnPointerDown(const engine::PointerEvent&) override {
    if (!timer->IsPlaying() || value <= *lastPlankValue) return;
    *lastPlankValue = value;
    onPlankSelected(*this);
  }

 private:
  engine::Inject<framework::Timer> timer;
  int value = 0;
  bool isCorrectAnswer = false;
};

}  // namespace minigames::bridge

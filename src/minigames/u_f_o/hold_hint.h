// A hand that shows how to hold the beam, and what comes of it, until somebody is caught.
#pragma once

#include "minigames/framework/finger_hint.h"
#include "minigames/framework/input_controller_2d.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::u_f_o {

/// It stands on the meadow straight below the UFO, and comes back after each hold that caught
/// nobody.
class HoldHint : public framework::Demonstration {
 public:
  /// Seconds. Nobody is up by then: whoever copies the hand has caught no wrong kid.
  static constexpr float hold = .7f;
  static constexpr engine::Vector2 finger{0, -88};

  const engine::Node* laser = nullptr;  // where the beam begins

  void Awake() override;

 protected:
  void Show(engine::Painter& paint, float seconds) override;

 private:
  void OnPointerDown(engine::Vector2);
  void OnPointerUp(engine::Vector2);
  void OnFeedback(bool);

  engine::Inject<framework::InputController2D> controller;
  engine::Inject<framework::MultiplicationActivityController> game;
  bool isOver = false;
};

}  // namespace minigames::u_f_o

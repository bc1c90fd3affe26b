// A hand that shows how to hold the beam, and what comes of it, until somebody does.
#pragma once

#include "engine/picture.h"
#include "minigames/framework/input_controller_2d.h"

namespace minigames::u_f_o {

/// Around the place where the beam begins. It comes back after a mere tap.
class HoldHint : public engine::Picture {
 public:
  void Awake() override;
  void Draw(engine::Painter& paint) override;

 private:
  void OnPointerDown(engine::Vector2);
  void OnPointerUp(engine::Vector2);

  engine::Inject<framework::InputController2D> controller;
  double pressed = 0, shown = 0;
};

}  // namespace minigames::u_f_o

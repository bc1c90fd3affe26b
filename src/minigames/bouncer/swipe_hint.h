// A finger that shows how to say yes and no, until somebody swipes fast enough.
#pragma once

#include "minigames/bouncer/bouncer_game.h"
#include "minigames/framework/finger_hint.h"

namespace minigames::bouncer {

/// Whoever is swiped leans with the child's finger.
class SwipeHint : public framework::Demonstration {
 public:
  BouncerGame* game = nullptr;  // set by the scene

  void Start() override;

 protected:
  bool IsNeeded() override;
  void Show(engine::Painter& paint, float seconds) override;

 private:
  void Lean(float way);

  engine::Inject<framework::InputController2D> controller;
  bool isNeeded = true;
};

}  // namespace minigames::bouncer

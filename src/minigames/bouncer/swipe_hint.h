// A finger that shows how to say yes and no, until somebody swipes fast enough.
#pragma once

#include "minigames/bouncer/bouncer_game.h"
#include "minigames/framework/finger_hint.h"

namespace minigames::bouncer {

/// Whoever is swiped leans with the child's finger.
class SwipeHint : public framework::FingerHint {
 public:
  BouncerGame* game = nullptr;  // set by the scene

  SwipeHint() : FingerHint({150, -45}, true) {}

  void Start() override;
  engine::Vector2 Tip(float seconds) const override;

 protected:
  bool IsNeeded() override;
  void Show(engine::Painter& paint, float seconds) override;

 private:
  void Lean(float way);

  /// Each side in turn: 1 is yes, -1 is no.
  static float Side(float seconds) { return std::fmod(seconds, 2 * round) < round ? 1 : -1; }

  engine::Inject<framework::InputController2D> controller;
  bool isNeeded = true;
};

}  // namespace minigames::bouncer

// A hand that moves from one piece of sushi to another: together they make a pile.
#pragma once

#include "engine/tween.h"
#include "minigames/faster_food/faster_food_food.h"

namespace minigames::faster_food {

class FasterFoodMain;

class HintAnimator : public engine::Component {
 public:
  // ---- set by the scene
  engine::Picture* image = nullptr;
  FasterFoodMain* fasterFoodMain = nullptr;

  /// Nothing is shown once the answer is known.
  void UseHint(bool useHint);
  void Start() override;

 private:
  void Demonstrate();
  void Show();

  bool isOver = false;
  engine::Tween animationSequence;
  FasterFoodFood *food1 = nullptr, *food2 = nullptr;
};

}  // namespace minigames::faster_food

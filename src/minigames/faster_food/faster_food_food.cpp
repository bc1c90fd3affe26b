#include "minigames/faster_food/faster_food_food.h"

namespace minigames::faster_food {
using engine::Tween;

void FasterFoodFood::Init() {
  boundsCollider->SetEnabled(true);
  isEnabled = true;
  state = FoodState::Posed;
  cachedPosition = node.position;
}

void FasterFoodFood::Carry(int before) {
  state = FoodState::Carried;
  moveTweener.Kill();
  boundsCollider->SetEnabled(false);
  foodImage->order = 1 + before;
  // A heap grows around the finger, a little above it, where it can be seen.
  const float angle = 2.4f * before, far = 21 * std::sqrt(float(before));
  Tween::Position(foodImage->node, {far * std::cos(angle), 26 + .7f * far * std::sin(angle)}, .1f);
}

void FasterFoodFood::MoveBack() {
  if (!isEnabled) return;
  state = FoodState::Posed;
  moveTweener.Kill();
  boundsCollider->SetEnabled(false);
  Tween::Position(foodImage->node, {}, .15f);
  moveTweener = Tween::Position(node, cachedPosition, .15f).OnComplete([this] {
    boundsCollider->SetEnabled(true);
    foodImage->order = 0;
  });
}

void FasterFoodFood::Disable() {
  state = FoodState::Given;
  isEnabled = false;
  foodImage->SetEnabled(false);
  boundsCollider->SetEnabled(false);
}

}  // namespace minigames::faster_food

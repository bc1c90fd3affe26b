// One piece of sushi. It lies in its cell until a finger takes it, or a pile that passes over it.
#pragma once

#include "engine/physics.h"
#include "engine/picture.h"
#include "engine/tween.h"

namespace minigames::faster_food {

class FasterFoodPlayer;

enum class FoodState { Posed = 0, Carried = 1, Given = 2 };

class FasterFoodFood : public engine::Component, public engine::ITrigger {
 public:
  // ---- set by the scene
  engine::Picture* foodImage = nullptr;
  engine::Collider* boundsCollider = nullptr;  // while it lies there: nearly all of its cell
  engine::Collider* tipCollider = nullptr;     // while it is carried: no more than a fingertip

  FoodState State() const { return state; }
  void Init(FasterFoodPlayer& player);
  /// As one of a pile it lies beside those that came before it.
  void Carry(int before = 0);
  /// Flies back to its cell, unless it was eaten.
  void MoveBack();
  /// It is eaten.
  void Disable();
  void OnTriggerEnter(engine::Collider& other) override;

 private:
  FoodState state = FoodState::Posed;
  FasterFoodPlayer* player = nullptr;
  engine::Vector3 cachedPosition;  // in its cell
  bool isEnabled = false;
  engine::Tween moveTweener;
};

}  // namespace minigames::faster_food

// One piece of sushi. It lies in its cell until a finger takes it, or a pile that passes over it.
#pragma once

#include "engine/physics.h"
#include "engine/picture.h"
#include "engine/tween.h"

namespace minigames::faster_food {

enum class FoodState { Posed = 0, Carried = 1, Given = 2 };

class FasterFoodFood : public engine::Component {
 public:
  // ---- set by the scene
  engine::Picture* foodImage = nullptr;
  /// A finger that carries others takes it along where it crosses this. It is smaller than the
  /// piece: there are ways between them.
  engine::Collider* boundsCollider = nullptr;

  FoodState State() const { return state; }
  bool CanBeTaken() const { return isEnabled && state == FoodState::Posed; }
  /// It lies in its place now.
  void Init();
  /// As one of a pile it lies beside those that came before it.
  void Carry(int before = 0);
  /// Flies back to its cell, unless it was eaten.
  void MoveBack();
  /// It is eaten.
  void Disable();

 private:
  FoodState state = FoodState::Posed;
  engine::Vector3 cachedPosition;  // in its cell
  bool isEnabled = false;
  engine::Tween moveTweener;
};

}  // namespace minigames::faster_food

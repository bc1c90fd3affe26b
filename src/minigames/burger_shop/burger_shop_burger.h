// A burger: it stands on the counter and grows, or shows a recipe on a sign.
#pragma once

#include "engine/tween.h"
#include "minigames/burger_shop/burger_shop_ingredient.h"

namespace minigames::burger_shop {

/// What falls there touches nothing.
inline constexpr int fallingLayer = 1;

class BurgerShopBurger : public engine::Component, public engine::ITrigger {
 public:
  engine::Event<> onKill;

  // ---- set by the scene; heights in the world's units
  engine::Node* burgerTop = nullptr;
  float burgerBunThickness = 0;
  float burgerThickness = 0;            // where the next ingredient goes, without the lower bun
  engine::Node* colliderBox = nullptr;  // 1 x 1: its node stretches it

  const std::vector<std::string>& Ingredients() const { return ingredients; }
  /// A finger has just let go of it: who wants it takes it now, or it flies back.
  bool IsOffered() const { return isOffered; }

  void AddIngredient(BurgerShopIngredient& ingredient);
  void SetColliderSize();
  void Disable();
  void ThrowAway();
  void Kill();

  void Awake() override { burgerThickness += burgerBunThickness; }
  void Start() override;
  void OnTriggerEnter(engine::Collider& other) override { OnTriggerStay(other); }
  void OnTriggerStay(engine::Collider& other) override;

 private:
  engine::Task<void> FallIntoPlace();
  void OnDragBegin(engine::Vector3, framework::IDraggable&);
  void OnDragEnd(engine::Vector3, framework::IDraggable& from);
  bool IsAtRest() const;

  std::vector<std::string> ingredients;       // from the lower bun up
  std::optional<engine::Vector3> defaultPos;  // on the counter, once it has fallen into place
  bool isOffered = false;
  engine::Tween flyBack;
};

/// Sees to it that a burger stands on the counter.
class BurgerShopBurgerSpawner : public engine::Component {
 public:
  // ---- set by the scene
  BurgerShopBurger& (*burgerPrefab)(engine::Node& parent) = nullptr;
  engine::Node* burgerParent = nullptr;

  engine::Ref<BurgerShopBurger> currentBurger;

  void SpawnBurger();
  void ResetCurrentBurger() { currentBurger = {}; }
  void LateUpdate() override {
    if (!currentBurger) SpawnBurger();
  }
};

class BurgerShopTrashCan : public engine::Component, public engine::ITrigger {
 public:
  engine::Event<BurgerShopBurger&> onKillBurger;

  void OnTriggerEnter(engine::Collider& other) override { OnTriggerStay(other); }
  void OnTriggerStay(engine::Collider& other) override;
};

}  // namespace minigames::burger_shop

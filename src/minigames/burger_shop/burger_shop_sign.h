// The menu above the counter: each sign shows a number, and the burger that stands for it.
#pragma once

#include "minigames/burger_shop/burger_shop_burger.h"

namespace minigames::burger_shop {

class BurgerShopSign : public engine::Component {
 public:
  // ---- set by the scene
  std::span<const IngredientInfos> ingredientInfos;  // that a recipe may use
  BurgerShopIngredient& (*ingredientPrefab)(engine::Node& parent) = nullptr;
  BurgerShopBurger& (*burgerPrefab)(engine::Node& parent) = nullptr;
  engine::Node* burgerParent = nullptr;
  engine::Label* textValue = nullptr;
  int minIngredient = 2, maxIngredient = 4;

  int Value() const { return value; }
  const BurgerShopBurger& CurrentBurger() const { return *currentBurger; }
  bool IsSameBurger(const BurgerShopBurger& burger) const;

  /// Shows the number with a new recipe.
  void Init(int val);
  void CreateBurger();

 private:
  int value = 0;
  BurgerShopBurger* currentBurger = nullptr;
};

class BurgerShopSignManager : public engine::Component {
 public:
  // ---- set by the scene
  BurgerShopSign& (*shopSignPrefab)(engine::Node& parent) = nullptr;
  float eachSignDistance = 0;

  const std::vector<BurgerShopSign*>& ShopSigns() const { return shopSigns; }

  void Init(int count);
  void SetAnswers(const std::vector<int>& values);
  /// 0 for a burger that is on no sign.
  int GetBurgerValue(const BurgerShopBurger& burger) const;

 private:
  /// The first sign with that recipe.
  const BurgerShopSign* Find(const BurgerShopBurger& burger) const;

  std::vector<BurgerShopSign*> shopSigns;
};

}  // namespace minigames::burger_shop

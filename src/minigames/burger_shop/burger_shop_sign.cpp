#include "minigames/burger_shop/burger_shop_sign.h"

#include "engine/random.h"
#include "engine/scene.h"

namespace minigames::burger_shop {

void BurgerShopSign::CreateBurger() {
  if (currentBurger) engine::Destroy(currentBurger->node);
  currentBurger = &engine::Instantiate(burgerPrefab, *burgerParent);
  currentBurger->Disable();
}

void BurgerShopSign::Init(int val) {
  CreateBurger();
  value = val;
  textValue->text = std::to_string(val);
  const IngredientInfos* last = nullptr;
  for (int n = engine::random.Integer(minIngredient, maxIngredient + 1); n > 0; n--) {
    // Neighbours differ, unless there is only one kind.
    std::vector<const IngredientInfos*> others;
    for (auto& infos : ingredientInfos)
      if (&infos != last || ingredientInfos.size() == 1) others.push_back(&infos);
    last = engine::random.Element(others);
    auto& ingredient = engine::Instantiate(ingredientPrefab, *burgerParent);
    ingredient.Init(*last);
    currentBurger->AddIngredient(ingredient);
  }
}

bool BurgerShopSign::IsSameBurger(const BurgerShopBurger& burger) const {
  return currentBurger && currentBurger->Ingredients() == burger.Ingredients();
}

// ---------------------------------------------------------------- all signs

void BurgerShopSignManager::Init(int count) {
  for (int i = 0; i < count; i++) {
    auto& sign = engine::Instantiate(shopSignPrefab, node);
    sign.node.position = {eachSignDistance * i - eachSignDistance, 0};
    shopSigns.push_back(&sign);
  }
}

void BurgerShopSignManager::SetAnswers(const std::vector<int>& values) {
  const size_t count = std::min(values.size(), shopSigns.size());
  for (size_t i = 0; i < count; i++) {
    auto& sign = *shopSigns[i];
    int tries = 20;  // for a recipe that no sign before it has
    do sign.Init(values[i]);
    while (Find(sign.CurrentBurger()) != &sign && --tries);
    sign.node.scale = {.8f, .8f, 1};  // so that everybody sees the new menu
    engine::Tween::Scale(sign.node, 1, .3f).Eases(engine::Ease::OutBack);
  }
}

const BurgerShopSign* BurgerShopSignManager::Find(const BurgerShopBurger& burger) const {
  for (auto* sign : shopSigns)
    if (sign->IsSameBurger(burger)) return sign;
  return nullptr;
}

int BurgerShopSignManager::GetBurgerValue(const BurgerShopBurger& burger) const {
  const auto* sign = Find(burger);
  return sign ? sign->Value() : 0;
}

}  // namespace minigames::burger_shop

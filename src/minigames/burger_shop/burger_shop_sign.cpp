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
    const auto isTaken = [&] {
      return std::any_of(shopSigns.begin(), shopSigns.begin() + i, [&](auto* before) {
        return before->IsSameBurger(shopSigns[i]->CurrentBurger());
      });
    };
    int tries = 20;
    do shopSigns[i]->Init(values[i]);
    while (isTaken() && --tries);
    shopSigns[i]->node.scale = {.8f, .8f, 1};  // so that everybody sees the new menu
    engine::Tween::Scale(shopSigns[i]->node, 1, .3f).Eases(engine::Ease::OutBack);
  }
}

int BurgerShopSignManager::GetBurgerValue(const BurgerShopBurger& burger) const {
  const auto sign =
      std::ranges::find_if(shopSigns, [&](auto* each) { return each->IsSameBurger(burger); });
  return sign == shopSigns.end() ? 0 : (*sign)->Value();
}

}  // namespace minigames::burger_shop

#include "minigames/burger_shop/burger_shop_ingredient.h"

#include "engine/random.h"
#include "engine/scene.h"
#include "engine/tween.h"
#include "minigames/burger_shop/burger_shop_burger.h"
#include "minigames/burger_shop/burger_shop_sounds.h"

namespace minigames::burger_shop {
using engine::Task;

void BurgerShopIngredient::Init(const IngredientInfos& infos) {
  ingredientInfos = &infos;
  spriteRenderer->SetSprite(infos.ingredientSprite);
}

void BurgerShopIngredient::Start() {
  if (Draggable().Enabled()) Draggable().onDragEnd.Add(this, &BurgerShopIngredient::OnDragEnd);
}

void BurgerShopIngredient::AddToBurger(BurgerShopBurger& burger) {
  targetBurger = &burger;
  isOffered = false;
  Draggable().SetEnabled(false);
  node.Need<engine::Collider>().SetEnabled(false);
  node.Need<engine::Body>().SetEnabled(false);
  engine::Tween::KillAll(&node);
  node.SetParent(burger.node);
  node.scale = {1, 1, 1};
}

Task<void> BurgerShopIngredient::LetGo(bool offers) {
  Draggable().SetEnabled(false);
  isOffered = offers;
  co_await engine::Delay(.05);
  if (targetBurger) co_return;
  isOffered = false;
  node.layer = fallingLayer;
  node.Need<engine::Collider>().isTrigger = false;
  node.Need<engine::Body>().SetKind(engine::BodyKind::Dynamic);
  co_await engine::DestroyAfter(node, 1);
}

// ---------------------------------------------------------------- the boxes

BurgerShopIngredient& BurgerShopIngredientBox::CreateDragIngredient(engine::Node& parent) {
  auto& ingredient = engine::Instantiate(ingredientPrefab, parent);
  ingredient.node.SetWorldPosition(node.WorldPosition());
  ingredient.node.rotation = engine::Quaternion::Euler(0, 0, float(engine::random.Integer(0, 360)));
  ingredient.Init(*ingredientInfos);
  return ingredient;
}

void BurgerShopIngredientController::Awake() {
  controller->onPointerDown.Add(this, &BurgerShopIngredientController::OnPointerDown);
}

void BurgerShopIngredientController::OnPointerDown(engine::Vector2 position) {
  const auto* touched = Home().Physics().ColliderAt(position);
  if (auto* box = touched ? touched->node.Find<BurgerShopIngredientBox>() : nullptr)
    Drag(box->CreateDragIngredient(*draggingIngredientParent));
}

Task<void> BurgerShopIngredientController::Drag(BurgerShopIngredient& ingredient) {
  audio->Play(*GetBurgerShopSounds().take);
  engine::Tween::Rotation(ingredient.node, {}, .25f);  // it turns the right way up
  ActivateBoxes(false);
  ingredient.Draggable().onDragEnd.Add(this, &BurgerShopIngredientController::OnDragEnd);
  co_await engine::Delay(.01);
  ingredient.Draggable().ForceDragBegin();
  if (ingredient.Draggable().IsDragging()) co_return;
  ActivateBoxes(true);  // the finger has left already
  ingredient.LetGo(false);
}

void BurgerShopIngredientController::ActivateBoxes(bool active) {
  for (auto* box : boxes) box->Active(active);
}

}  // namespace minigames::burger_shop

// What burgers are made of, one piece at a time.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/physics.h"
#include "engine/picture.h"
#include "minigames/framework/draggable.h"

namespace minigames::burger_shop {

/// One kind. Recipes tell kinds by their names.
struct IngredientInfos {
  std::string ingredientName;
  const engine::Sprite *insideBoxSprite, *ingredientSprite;
  float thickness = .1f;  // the height that it adds to a burger
};

class BurgerShopBurger;

class BurgerShopIngredient : public engine::Component {
 public:
  // ---- set by the scene
  engine::SpriteRenderer* spriteRenderer = nullptr;

  framework::DraggableCollider2D& Draggable() const {
    return node.Need<framework::DraggableCollider2D>();
  }
  const std::string& Name() const { return ingredientInfos->ingredientName; }
  float Thickness() const { return ingredientInfos->thickness; }
  /// A finger has just let go of it: who wants it takes it now, or it falls.
  bool IsOffered() const { return isOffered; }

  void Init(const IngredientInfos& infos);
  void AddToBurger(BurgerShopBurger& burger);
  engine::Task<void> LetGo(bool offers);

  void Start() override;

 private:
  void OnDragEnd(engine::Vector3, framework::IDraggable& from) { LetGo(!from.EndedByItself()); }

  const IngredientInfos* ingredientInfos = nullptr;
  BurgerShopBurger* targetBurger = nullptr;
  bool isOffered = false;
};

/// Gives one ingredient for each press.
class BurgerShopIngredientBox : public engine::Component {
 public:
  // ---- set by the scene
  const IngredientInfos* ingredientInfos = nullptr;
  engine::SpriteRenderer* boxSpriteRenderer = nullptr;
  BurgerShopIngredient& (*ingredientPrefab)(engine::Node& parent) = nullptr;

  BurgerShopIngredient& CreateDragIngredient(engine::Node& parent);
  void Active(bool active) { node.Need<engine::Collider>().SetEnabled(active); }

  void Start() override { boxSpriteRenderer->SetSprite(ingredientInfos->insideBoxSprite); }
};

/// Puts what comes out of a box under the finger that pressed it.
class BurgerShopIngredientController : public engine::Component {
 public:
  // ---- set by the scene
  engine::Node* draggingIngredientParent = nullptr;
  std::vector<BurgerShopIngredientBox*> boxes;

  void Awake() override;

 private:
  void OnPointerDown(engine::Vector2 position);
  engine::Task<void> Drag(BurgerShopIngredient& ingredient);
  void OnDragEnd(engine::Vector3, framework::IDraggable&) { ActivateBoxes(true); }
  void ActivateBoxes(bool active);

  engine::Inject<framework::InputController2D> controller;
  engine::Inject<app::IAudioEventManager> audio;
};

}  // namespace minigames::burger_shop

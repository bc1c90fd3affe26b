#include "minigames/burger_shop/burger_shop_burger.h"

#include "engine/random.h"
#include "engine/scene.h"
#include "minigames/burger_shop/burger_shop_customer.h"

namespace minigames::burger_shop {
using engine::Task;
using engine::Tween;
using engine::Vector3;

void BurgerShopBurger::Start() {
  auto& draggable = node.Need<framework::DraggableCollider2D>();
  if (!draggable.Enabled()) return;
  SetColliderSize();
  FallIntoPlace();
}

Task<void> BurgerShopBurger::FallIntoPlace() {
  auto& draggable = node.Need<framework::DraggableCollider2D>();
  auto& body = node.Need<engine::Body>();
  auto& collider = colliderBox->Need<engine::Collider>();
  draggable.SetEnabled(false);
  collider.isTrigger = false;
  body.freezesX = body.freezesRotation = true;
  body.SetKind(engine::BodyKind::Dynamic);
  co_await engine::Delay(.1);
  while (body.Velocity().Length() > .1f) co_await engine::EndOfFrame();
  collider.isTrigger = true;
  body.SetKind(engine::BodyKind::Kinematic);
  body.freezesX = body.freezesRotation = false;
  draggable.SetEnabled(true);
  defaultPos = node.position;
  draggable.onDragBegin.Add(this, &BurgerShopBurger::OnDragBegin);
  draggable.onDragEnd.Add(this, &BurgerShopBurger::OnDragEnd);
}

void BurgerShopBurger::SetColliderSize() {
  const float height = burgerThickness + 1 + burgerBunThickness;
  colliderBox->scale.y = height;
  colliderBox->position.y = (height - 1) * .5f;
}

void BurgerShopBurger::OnDragBegin(Vector3, framework::IDraggable&) {
  flyBack.Kill();
  colliderBox->Need<engine::Collider>().SetEnabled(false);
}

void BurgerShopBurger::OnDragEnd(Vector3, framework::IDraggable& from) {
  isOffered = !from.EndedByItself();
  colliderBox->Need<engine::Collider>().SetEnabled(true);
  flyBack.Kill();
  flyBack = Tween::Sequence(*this)
                .Wait(.05f)
                .Call([this] { isOffered = false; })
                .Append(Tween::Position(node, *defaultPos, .2f));
}

bool BurgerShopBurger::IsAtRest() const {
  return defaultPos && (node.position - *defaultPos).Length() < .05f;
}

void BurgerShopBurger::OnTriggerStay(engine::Collider& other) {
  if (auto* ingredient = other.node.Find<BurgerShopIngredient>();
      ingredient && ingredient->IsOffered() && IsAtRest()) {
    AddIngredient(*ingredient);
    SetColliderSize();
  }
  if (auto* customer = other.node.Find<BurgerShopCustomer>(); customer && isOffered) {
    flyBack.Kill();
    Disable();
    customer->GetBurger(*this);
  }
}

void BurgerShopBurger::AddIngredient(BurgerShopIngredient& ingredient) {
  ingredients.push_back(ingredient.Name());
  ingredient.AddToBurger(*this);
  const Vector3 place{0, burgerThickness};
  burgerThickness += ingredient.Thickness();
  const Vector3 top{0, burgerThickness};
  burgerTop->SetSiblingIndex(node.Children().size() - 1);
  Tween::KillAll(burgerTop);
  if (node.Need<framework::DraggableCollider2D>().Enabled()) {
    Tween::Position(ingredient.node, place, .1f);
    Tween::Rotation(ingredient.node, {}, .1f);
    Tween::Position(*burgerTop, top, .1f);
  } else {
    ingredient.node.position = place;
    burgerTop->position = top;
  }
}

void BurgerShopBurger::Disable() {
  isOffered = false;
  node.Need<framework::DraggableCollider2D>().SetEnabled(false);
  colliderBox->Need<engine::Collider>().SetEnabled(false);
}

void BurgerShopBurger::ThrowAway() {
  node.Need<framework::DraggableCollider2D>().SetEnabled(false);
  auto& body = node.Need<engine::Body>();
  body.SetKind(engine::BodyKind::Dynamic);
  body.AddImpulse({float(engine::random.Integer(-5, -10)), float(engine::random.Integer(5, 10))});
  body.SetAngularVelocity(-500);
  Tween::Sequence(*this).Wait(1.5f).Call([this] { Kill(); });
}

void BurgerShopBurger::Kill() {
  flyBack.Kill();
  Disable();
  onKill();
  engine::Destroy(node);
}

// ---------------------------------------------------------------- where it comes from and goes

void BurgerShopBurgerSpawner::SpawnBurger() {
  currentBurger = engine::Instantiate(burgerPrefab, *burgerParent);
  currentBurger->node.SetWorldPosition(node.WorldPosition());
}

void BurgerShopTrashCan::OnTriggerStay(engine::Collider& other) {
  auto* burger = other.node.FindAbove<BurgerShopBurger>();
  if (!burger || !burger->IsOffered()) return;
  onKillBurger(*burger);
  burger->Kill();
}

}  // namespace minigames::burger_shop

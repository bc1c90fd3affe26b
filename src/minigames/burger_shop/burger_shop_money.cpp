#include "minigames/burger_shop/burger_shop_money.h"

#include "engine/random.h"
#include "engine/scene.h"

namespace minigames::burger_shop {

void BurgerShopChangeMoneySign::Init() {
  engine::Vector3 up = node.WorldPosition();
  up.y += speed * floatDuration;
  engine::Tween::WorldPosition(node, up, floatDuration).OnComplete([this] {
    engine::Destroy(node);
  });
}

void BurgerShopMoneyManager::AddMoney(float money, const engine::Node* target) {
  ChangeMoney(money);
  CreateMoneySign(addMoneySignPrefab, target);
}

void BurgerShopMoneyManager::ReduceMoney(float money, const engine::Node* target) {
  ChangeMoney(-money);
  CreateMoneySign(reduceMoneySignPrefab, target);
}

void BurgerShopMoneyManager::ChangeMoney(float by) {
  myMoney = std::nearbyint((myMoney + by) * 10) / 10;
}

void BurgerShopMoneyManager::CreateMoneySign(ChangeMoneySignPrefab prefab,
                                             const engine::Node* target) {
  auto& sign = engine::Instantiate(prefab, *node.Parent());
  const engine::Vector3 origin = target ? target->WorldPosition() : engine::Vector3();
  sign.node.SetWorldPosition(
      origin + engine::Vector3(engine::random.Float(-.3f, .3f), engine::random.Float(.8f, 1.2f)));
  sign.Init();
}

}  // namespace minigames::burger_shop

#include "minigames/burger_shop/burger_shop_money.h"

#include "engine/format.h"
#include "engine/random.h"
#include "engine/scene.h"

namespace minigames::burger_shop {

void BurgerShopChangeMoneySign::Init(float value) {
  text->text = engine::Format("{0}{1}", sign, value);
  engine::Vector3 up = node.WorldPosition();
  up.y += speed * floatDuration;
  engine::Tween::WorldPosition(node, up, floatDuration).OnComplete([this] {
    engine::Destroy(node);
  });
}

void BurgerShopMoneyManager::Init(float money) {
  targetMoney = money;
  textGoalMoney->text = engine::Format("/{0}", money);
  SetMoneyText();
}

void BurgerShopMoneyManager::AddMoney(float money, const engine::Node* target) {
  myMoney += money;
  SetMoneyText();
  CreateMoneySign(money, addMoneySignPrefab, target);
}

void BurgerShopMoneyManager::ReduceMoney(float money, const engine::Node* target) {
  myMoney -= money;
  SetMoneyText();
  CreateMoneySign(money, reduceMoneySignPrefab, target);
}

void BurgerShopMoneyManager::SetMoneyText() {
  myMoney = std::nearbyint(myMoney * 10) / 10;
  textMyMoney->text = engine::Format("{0}", myMoney);
}

void BurgerShopMoneyManager::CreateMoneySign(float money, ChangeMoneySignPrefab prefab,
                                             const engine::Node* target) {
  auto& sign = engine::Instantiate(prefab, *node.Parent());
  const engine::Vector3 origin = target ? target->WorldPosition() : engine::Vector3();
  sign.node.SetWorldPosition(
      origin + engine::Vector3(engine::random.Float(-.3f, .3f), engine::random.Float(.8f, 1.2f)));
  sign.Init(money);
}

}  // namespace minigames::burger_shop

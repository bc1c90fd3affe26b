// What the shop has earned, and what it wants to earn.
#pragma once

#include "engine/tween.h"

namespace minigames::burger_shop {

/// Floats up where money comes or goes.
class BurgerShopChangeMoneySign : public engine::Component {
 public:
  // ---- set by the scene
  float speed = .3f;  // units a second
  float floatDuration = .5f;

  void Init();
};

class BurgerShopMoneyManager : public engine::Component {
 public:
  using ChangeMoneySignPrefab = BurgerShopChangeMoneySign& (*)(engine::Node& parent);

  // ---- set by the scene
  ChangeMoneySignPrefab addMoneySignPrefab = nullptr, reduceMoneySignPrefab = nullptr;

  float MyMoney() const { return myMoney; }
  float TargetMoney() const { return targetMoney; }
  /// In the coins that children see: never less than none.
  float MyCoins() const { return std::max(0.f, myMoney / coin); }
  float TargetCoins() const { return targetMoney / coin; }
  void Init(float money) { targetMoney = money; }
  /// `target` is where it came from.
  void AddMoney(float money, const engine::Node* target);
  void ReduceMoney(float money, const engine::Node* target);

 private:
  static constexpr float coin = 4;
  void ChangeMoney(float by);
  void CreateMoneySign(ChangeMoneySignPrefab prefab, const engine::Node* target);

  float targetMoney = 0, myMoney = 0;
};

}  // namespace minigames::burger_shop

// What the shop has earned, and what it wants to earn.
#pragma once

#include "engine/tween.h"
#include "engine/widgets.h"

namespace minigames::burger_shop {

/// An amount that floats up, as +5.5 or -1.5.
class BurgerShopChangeMoneySign : public engine::Component {
 public:
  // ---- set by the scene
  engine::Label* text = nullptr;
  std::string sign;
  float speed = .3f;  // units a second
  float floatDuration = .5f;

  void Init(float value);
};

class BurgerShopMoneyManager : public engine::Component {
 public:
  using ChangeMoneySignPrefab = BurgerShopChangeMoneySign& (*)(engine::Node& parent);

  // ---- set by the scene
  engine::Label *textGoalMoney = nullptr, *textMyMoney = nullptr;
  ChangeMoneySignPrefab addMoneySignPrefab = nullptr, reduceMoneySignPrefab = nullptr;

  float MyMoney() const { return myMoney; }
  float TargetMoney() const { return targetMoney; }
  void Init(float money);
  /// `target` is where it came from.
  void AddMoney(float money, const engine::Node* target);
  void ReduceMoney(float money, const engine::Node* target);

 private:
  void SetMoneyText();
  void CreateMoneySign(float money, ChangeMoneySignPrefab prefab, const engine::Node* target);

  float targetMoney = 0, myMoney = 0;
};

}  // namespace minigames::burger_shop

// Guests come from the left, the first one is served, and all leave to the right.
#pragma once

#include "minigames/burger_shop/burger_shop_customer.h"
#include "minigames/burger_shop/burger_shop_sign.h"

namespace minigames::burger_shop {

class BurgerShopCustomerQueue : public engine::Component {
 public:
  engine::Event<BurgerShopCustomer&> onCustomerStartOrder;
  /// With the number that its burger stands for.
  engine::Event<BurgerShopCustomer&, int> onCustomerGetBurger;

  // ---- set by the scene
  BurgerShopSignManager* signManager = nullptr;
  BurgerShopBurgerSpawner* burgerSpawner = nullptr;
  BurgerShopCustomer& (*customerPrefab)(engine::Node& parent) = nullptr;
  float eachCustomerDistance = 0;

  void Init();
  void MoveQueue();
  /// All go home.
  void Close();
  /// Who waits for a burger, or nobody.
  const BurgerShopCustomer* Guest() const {
    return currentCustomer && currentCustomer->IsWaiting() ? currentCustomer : nullptr;
  }

 private:
  void AddCustomer();
  void CustomerStartOrder(BurgerShopCustomer& customer);
  void CustomerGetBurger(BurgerShopBurger& burger);

  engine::Inject<framework::InputController2D> controller;
  float outOfScreenX = 0;
  std::vector<BurgerShopCustomer*> queue;  // the first one stands at the counter
  BurgerShopCustomer* currentCustomer = nullptr;
};

}  // namespace minigames::burger_shop

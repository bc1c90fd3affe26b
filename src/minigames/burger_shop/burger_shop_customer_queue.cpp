#include "minigames/burger_shop/burger_shop_customer_queue.h"

#include "engine/scene.h"

namespace minigames::burger_shop {

void BurgerShopCustomerQueue::Init() {
  outOfScreenX = engine::Camera::MainView().ViewportToWorld({1, 0}).x + 1.5f;
  const int count = int(std::nearbyint(outOfScreenX / eachCustomerDistance));
  for (int i = 0; i < count; i++) AddCustomer();
  MoveQueue();
}

void BurgerShopCustomerQueue::AddCustomer() {
  auto& customer = engine::Instantiate(customerPrefab, node);
  customer.node.position.x = -outOfScreenX;
  queue.push_back(&customer);
}

void BurgerShopCustomerQueue::MoveQueue() {
  controller->SetBlock(true);
  if (currentCustomer) {
    currentCustomer->MoveTo(outOfScreenX, true);
    std::erase(queue, currentCustomer);
    AddCustomer();
  }
  for (size_t i = 0; i < queue.size(); i++)
    queue[i]->MoveTo(-float(i) * eachCustomerDistance, false);
  currentCustomer = queue.front();
  currentCustomer->onArrivedToPos.Add(this, &BurgerShopCustomerQueue::CustomerStartOrder);
}

void BurgerShopCustomerQueue::CustomerStartOrder(BurgerShopCustomer& customer) {
  controller->SetBlock(false);
  customer.onGetBurger.Add(this, &BurgerShopCustomerQueue::CustomerGetBurger);
  onCustomerStartOrder(customer);
}

void BurgerShopCustomerQueue::CustomerGetBurger(BurgerShopBurger& burger) {
  currentCustomer->onGetBurger.Remove(this, &BurgerShopCustomerQueue::CustomerGetBurger);
  burgerSpawner->ResetCurrentBurger();
  onCustomerGetBurger(*currentCustomer, signManager->GetBurgerValue(burger));
}

void BurgerShopCustomerQueue::Close() {
  std::exchange(currentCustomer, nullptr)->Active(false);
  for (auto* customer : queue) customer->MoveTo(outOfScreenX, true);
}

}  // namespace minigames::burger_shop

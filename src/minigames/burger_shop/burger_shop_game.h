// Each guest asks for a number, the menu tells which burger that is, and the child builds it.
// Enough right burgers make enough money.
#pragma once

#include "minigames/burger_shop/burger_shop_customer_queue.h"
#include "minigames/burger_shop/burger_shop_money.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::burger_shop {

class BurgerShopGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  int burgerSignCount = 3;
  float goalMoney = 20;
  BurgerShopCustomerQueue* queue = nullptr;
  BurgerShopSignManager* signManager = nullptr;
  BurgerShopMoneyManager* moneyManager = nullptr;
  BurgerShopTrashCan* trashCan = nullptr;
  float burgerPrice = 5.5f, burgerCost = 1.5f;
  engine::Node *successFeedback = nullptr, *failedFeedback = nullptr;

  void Awake() override;

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  bool IsAnswerCorrect() override { return moneyManager->MyMoney() >= goalMoney; }
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  /// One for each order.
  QuestionResults GetResults(bool) override { return orders; }
  core::Multiplication Explained() const override;

 private:
  void OnCustomerStartOrder(BurgerShopCustomer& customer);
  void OnCustomerGetBurger(BurgerShopCustomer& customer, int value);
  void OnKillBurger(BurgerShopBurger& burger) {
    moneyManager->ReduceMoney(burgerCost, &burger.node);
  }
  void Record(bool isRight);

  core::Multiplication asked;  // by the guest at the counter
  int correctValue = 0;        // the answer
  bool isWaiting = false;      // somebody, for an answer
  QuestionResults orders;
  engine::CompletionSource<bool> playTaskCompletionSource;  // only the time ends the game
};

}  // namespace minigames::burger_shop

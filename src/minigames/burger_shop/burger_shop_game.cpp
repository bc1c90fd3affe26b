#include "minigames/burger_shop/burger_shop_game.h"

#include "minigames/framework/answer_generator.h"

namespace minigames::burger_shop {
using engine::Task;
using framework::AnswerGenerator;

void BurgerShopGame::Awake() {
  Home().Physics().gravity = {0, -30};
  successFeedback->Switch(false);
  failedFeedback->Switch(false);
}

Task<bool> BurgerShopGame::Play(engine::Token) {
  playTaskCompletionSource = {};
  asked = Target();  // until a guest asks
  isWaiting = true;
  signManager->Init(burgerSignCount);
  queue->Init();
  moneyManager->Init(goalMoney);
  queue->onCustomerStartOrder.Add(this, &BurgerShopGame::OnCustomerStartOrder);
  queue->onCustomerGetBurger.Add(this, &BurgerShopGame::OnCustomerGetBurger);
  trashCan->onKillBurger.Add(this, &BurgerShopGame::OnKillBurger);
  return playTaskCompletionSource;
}

void BurgerShopGame::OnCustomerStartOrder(BurgerShopCustomer& customer) {
  const int table = Target().multiplier;
  const bool isDivision = engine::random.Integer(0, 2);
  const int k =
      AnswerGenerator::GetRandomOperand(MinPotentialMultiplicand(), MaxPotentialMultiplicand());
  asked = {table, k};
  isWaiting = true;
  correctValue = isDivision ? k : asked.Product();
  customer.Active(true);
  customer.ShowSpeech(isDivision ? engine::Format("{0}/{1}", asked.Product(), table)
                                 : engine::Format("{0}*{1}", table, k));
  signManager->SetAnswers(
      isDivision
          ? AnswerGenerator::GenerateMultiplierAnswerList({.correctMultiplier = k,
                                                           .totalAnswerCount = burgerSignCount,
                                                           .minMultRange = std::max(k - 2, 1),
                                                           .maxMultRange = k + 2})
          : AnswerGenerator::GenerateResultAnswers({.table = table,
                                                    .correctMultipliers = {k},
                                                    .answerCount = burgerSignCount,
                                                    .minMultRange = std::max(k - 1, 1),
                                                    .maxMultRange = k + 1}));
}

void BurgerShopGame::OnCustomerGetBurger(BurgerShopCustomer& customer, int value) {
  const bool isRight = value == correctValue;
  Record(isRight);
  customer.GetBurgerFeedback(isRight);
  if (isRight)
    moneyManager->AddMoney(burgerPrice - burgerCost, &customer.node);
  else
    moneyManager->ReduceMoney(burgerCost, &customer.node);
  queue->MoveQueue();
}

void BurgerShopGame::Record(bool isRight) {
  orders.push_back({asked, 1.f / burgerSignCount, isRight});
  isWaiting = false;
}

Task<void> BurgerShopGame::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                        std::shared_ptr<PlayFeedbackFlowPatch>) {
  if (!isAnswerCorrect && isWaiting) Record(false);
  queue->Close();
  (isAnswerCorrect ? successFeedback : failedFeedback)->Switch(true);
  co_return;
}

/// The first order that went wrong, or the last one if there were only too few.
core::Multiplication BurgerShopGame::Explained() const {
  if (orders.empty()) return Target();
  auto told = std::ranges::find(orders, false, &core::ActivityQuestionResult::success);
  if (told == orders.end()) told--;
  return told->multiplication;
}

}  // namespace minigames::burger_shop

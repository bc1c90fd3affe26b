#include "minigames/milk_factory/milk_factory_game.h"

#include "minigames/framework/answer_generator.h"

namespace minigames::milk_factory {

void MilkFactoryGame::Start() {
  MultiplicationActivityController::Start();
  box->onAddMilk.Add(this, &MilkFactoryGame::OnAddMilk);
}

engine::Task<bool> MilkFactoryGame::Play(engine::Token) {
  playTaskCompletionSource = {};
  successFeedback->Switch(false);
  failedFeedback->Switch(false);
  rollingBelt->Init(Target().multiplier);
  asked = {Target().multiplier, framework::AnswerGenerator::GetRandomOperand(
                                    MinPotentialMultiplicand(), MaxPotentialMultiplicand())};
  textQuestion->text = engine::Format("{0}/?", asked.Product());
  return playTaskCompletionSource;
}

void MilkFactoryGame::OnAddMilk() {
  if (box->Value() > asked.multiplicand) playTaskCompletionSource.Complete(IsAnswerCorrect());
}

engine::Task<void> MilkFactoryGame::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                                 std::shared_ptr<PlayFeedbackFlowPatch>) {
  box->SetEnabled(false);
  textQuestion->answer = std::to_string(asked.multiplicand);
  (isAnswerCorrect ? successFeedback : failedFeedback)->Switch(true);
  co_return;
}

}  // namespace minigames::milk_factory

#include "minigames/cable_link/cable_link_game.h"

namespace minigames::cable_link {

engine::Task<bool> CableLinkGame::Play(engine::Token) {
  playTaskCompletionSource = {};
  cableLinkMachine->Initialize(Target().multiplier, MinPotentialMultiplicand(),
                               MaxPotentialMultiplicand(), questionCount, answerCount);
  return playTaskCompletionSource;
}

bool CableLinkGame::IsAnswerCorrect() {
  cableLinkMachine->Lock();
  return cableLinkMachine->IsCorrect();
}

engine::Task<void> CableLinkGame::PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                               std::shared_ptr<PlayFeedbackFlowPatch>) {
  cableLinkMachine->Lock();
  for (const auto* cable : cableLinkMachine->Cables())
    cable->cableRenderer->ShowCurrent(cableLinkMachine->IsCableCorrect(*cable));
  cableFeedback->GiveFeedback(isAnswerCorrect);
  co_await engine::Delay(.2, cancellation);
}

core::Multiplication CableLinkGame::Asked(const Cable& cable) const {
  return {Target().multiplier, cable.CheckValue() / Target().multiplier};
}

CableLinkGame::QuestionResults CableLinkGame::GetResults(bool) {
  QuestionResults results;
  const float chance = 1.f / cableLinkMachine->ConnectorGroupAnswer().Connectors().size();
  for (const auto* cable : cableLinkMachine->Cables())
    results.push_back({Asked(*cable), chance, cableLinkMachine->IsCableCorrect(*cable)});
  return results;
}

std::string CableLinkGame::GetExplanationMessage() {
  std::string message;
  for (const auto* cable : cableLinkMachine->WrongCables())
    message += engine::Format("{0}{1}={2}", message.empty() ? "" : "  ", Asked(*cable),
                              cable->CheckValue());
  return message;
}

}  // namespace minigames::cable_link

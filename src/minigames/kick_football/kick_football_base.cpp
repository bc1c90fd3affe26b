#include "minigames/kick_football/kick_football_base.h"

#include "engine/physics.h"
#include "engine/scene.h"
#include "minigames/framework/answer_generator.h"

namespace minigames::kick_football {
using engine::Task;
using framework::AnswerGenerator;

float KickFootballBase::GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) {
  constexpr float parts[] = {1, .9f, .8f};
  return MultiplicationActivityController::GetTimer(speed, difficulty) * parts[int(difficulty)];
}

Task<bool> KickFootballBase::Play(engine::Token) {
  constexpr int numbersInGoal[] = {2, 4, 5};
  const int table = Target().multiplier;
  const auto answers = AnswerGenerator::GenerateInTableAnswerList(
      {.table = table,
       .totalAnswerCount = numbersInGoal[int(Setting().difficulty)],
       .minMultRange = MinPotentialMultiplicand(),
       .maxMultRange = MaxPotentialMultiplicand()});
  for (int answer : answers)
    if (AnswerGenerator::IsInTable(answer, table)) correctMultiplier = answer / table;
  controller->onPointerDown.Add(this, &KickFootballBase::OnPointerDown);
  football->SetCurrentTable(table);
  scorableManager->Initialize(answers);
  football->Select(*scorableManager->scorables.back());  // where the arrow's swing begins
  return playTaskCompletionSource;
}

void KickFootballBase::OnPointerDown(engine::Vector2 position) {
  const auto* touched = Home().Physics().ColliderAt(position);
  if (touched && touched->node.Find<KickFootballScorable>())
    football->WiggleArrow();
  else
    OnPointerDownAsync();
}

Task<void> KickFootballBase::OnPointerDownAsync() {
  isAimed = true;
  timer->PauseTimer(true);
  co_await KickFootball();
  playTaskCompletionSource.Complete(IsAnswerCorrect());
}

Task<void> KickFootballBase::KickFootball() {
  if (std::exchange(isKicked, true)) co_return;
  co_await kickFootballFeedback->Kick(IsAnswerCorrect());
}

bool KickFootballBase::IsAnswerCorrect() {
  return isAimed && AnswerGenerator::IsInTable(football->CurrentScorable()->CurrentValue(),
                                               Target().multiplier);
}

/// Whoever let the time run out didn't aim. A touch on the clock kicks.
Task<bool> KickFootballBase::PlayTimeout(engine::Token) {
  isAimed |= timer->Progress() < 1;
  co_await KickFootball();
  co_return true;
}

Task<void> KickFootballBase::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                          std::shared_ptr<PlayFeedbackFlowPatch>) {
  co_await KickFootball();  // when somebody else has ended the round
  if (isAnswerCorrect) scorableManager->HideScorables(Fact().Product());
  co_await kickFootballFeedback->GiveFeedback(isAnswerCorrect);
}

KickFootballBase::QuestionResults KickFootballBase::GetResults(bool) {
  return {{Fact(), 1.f / scorableManager->scorables.size(), IsAnswerCorrect()}};
}

std::string KickFootballBase::GetExplanationMessage() {
  return engine::Format("{0}={1}", Fact().Product(), Fact());
}

}  // namespace minigames::kick_football

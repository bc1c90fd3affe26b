#include "minigames/mad_scientist_lab/mad_scientist_lab_game.h"

#include "minigames/framework/answer_generator.h"

namespace minigames::mad_scientist_lab {
using engine::Task;
using framework::AnswerGenerator;

void MadScientistGame::Start() {
  MultiplicationActivityController::Start();
  bakerResult->onFill.Add(this, &MadScientistGame::OnBakerFilled);
}

std::vector<int> MadScientistGame::DrawMultipliers() const {
  return AnswerGenerator::GenerateMultiplierAnswerList(
      {.correctMultiplier = Target().multiplicand,
       .totalAnswerCount = multiplierBakerCount,
       .minMultRange = MinPotentialMultiplicand(),
       .maxMultRange = MaxPotentialMultiplicand()});
}

Task<bool> MadScientistGame::Play(engine::Token) {
  playTaskCompletionSource = {};
  const auto [table, multiplicand] = Target();
  correctAnswer = Target().Product();
  bakerResult->Init(correctAnswer);
  const int difficulty = int(Setting().difficulty);
  tableBakerCount = std::clamp(1 + difficulty, 1, int(bakers->tableBakers.size()));
  multiplierBakerCount = std::clamp(2 + difficulty, 2, int(bakers->multiplierBakers.size()));

  const auto tables = AnswerGenerator::GenerateMultiplierAnswerList(
      {.correctMultiplier = table,
       .totalAnswerCount = tableBakerCount,
       .minMultRange = std::max(table - 2, 1),
       .maxMultRange = std::min(table + 2, MaxPotentialMultiplicand())});
  auto multipliers = DrawMultipliers();
  const auto makesIt = [&](int other) {  // only one pair shall make the answer
    return other != table &&
           std::ranges::any_of(multipliers, [&](int by) { return other * by == correctAnswer; });
  };
  for (int tries = 0; std::ranges::any_of(tables, makesIt) && tries < 100; tries++)
    multipliers = DrawMultipliers();
  bakers->Init(tables, multipliers);
  textCorrectAnswer->text = engine::Format("{0}=", correctAnswer);
  audioManager->Play(*audioAmbient, {}, Gone());
  return playTaskCompletionSource;
}

Task<void> MadScientistGame::Explode() {
  if (isOver) co_return;
  isFilled = true;
  timer->PauseTimer(true);
  bakers->Disable();
  bgmPlayer->Stop();
  co_await animator->ResultFeedbackAsync();
  playTaskCompletionSource.Complete(IsAnswerCorrect());
}

Task<void> MadScientistGame::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                          std::shared_ptr<PlayFeedbackFlowPatch>) {
  isOver = true;
  if (!isFilled) bakers->Disable();
  textCorrectAnswer->answer = engine::Format("{0}", Target());
  madScientist->ResultFeedback(isAnswerCorrect);
  co_return;
}

MadScientistGame::QuestionResults MadScientistGame::GetResults(bool isCorrect) {
  return {{Target(), 1.f / (tableBakerCount * multiplierBakerCount), isCorrect}};
}

}  // namespace minigames::mad_scientist_lab

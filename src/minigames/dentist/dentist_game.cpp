#include "minigames/dentist/dentist_game.h"

#include "minigames/framework/answer_generator.h"

namespace minigames::dentist {
using engine::random;
using engine::Task;
using framework::AnswerGenerator;

bool DentistGame::IsInTable(int value) const {
  return AnswerGenerator::IsInTable(value, Target().multiplier);
}

float DentistGame::GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) {
  constexpr float more[] = {0, 2, 3};
  return MultiplicationActivityController::GetTimer(speed, difficulty) + more[int(difficulty)];
}

Task<bool> DentistGame::Play(engine::Token) {
  playTaskCompletionSource = {};
  const int table = Target().multiplier, count = 2 + int(Setting().difficulty);
  targetTableText->text = std::to_string(table);
  const auto numbers = AnswerGenerator::GenerateInTableAnswerList(
      {.table = table,
       .totalAnswerCount = count,
       .correctAnswerCount = random.Integer(1, count),  // there is always one to pull, one to keep
       .minMultRange = MinPotentialMultiplicand(),
       .maxMultRange = MaxPotentialMultiplicand()});
  std::ranges::copy_if(numbers, std::back_inserter(toothToPull),
                       [this](int number) { return !IsInTable(number); });
  mouth->Init(table, numbers);
  mouth->onPullTooth.Add(this, &DentistGame::OnPullTooth);
  for (auto* gum : mouth->Gums()) tooths.push_back(gum->Tooth());
  return playTaskCompletionSource;
}

bool DentistGame::IsAnswerCorrect() {
  return !IsInTable(lastRemovedValue) && !mouth->HasBadTooth();
}

void DentistGame::OnPullTooth(DentistTooth& tooth) {
  lastRemovedValue = tooth.CurrentValue();
  AddQuestionResult(!IsInTable(lastRemovedValue));
  tooths.clear();
  for (auto* gum : mouth->Gums())
    if (gum->Tooth()) tooths.push_back(gum->Tooth());
  if (IsInTable(lastRemovedValue) || IsAnswerCorrect())
    playTaskCompletionSource.Complete(IsAnswerCorrect());
}

/// As the mouth was before. Whoever finds a bad tooth knows that the others are good.
void DentistGame::AddQuestionResult(bool isCorrect) {
  const int table = Target().multiplier;
  const auto isBad = [](auto* tooth) { return tooth && tooth->IsBadTooth(); };
  const float share = float(std::ranges::count_if(tooths, isBad)) / tooths.size();
  const float chance = std::clamp(share, .05f, .95f);
  if (!isCorrect) {
    activityQuestionResults.push_back({{table, lastRemovedValue / table}, chance, false});
    return;
  }
  for (auto* tooth : tooths)
    if (tooth && !tooth->IsBadTooth())
      activityQuestionResults.push_back({{table, tooth->CurrentValue() / table}, chance, true});
}

Task<void> DentistGame::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                     std::shared_ptr<PlayFeedbackFlowPatch>) {
  mouth->onPullTooth.Remove(this, &DentistGame::OnPullTooth);
  isAnswerCorrect ? mouth->GrowTeeth() : mouth->DropTeeth();
  co_await engine::Delay(.5);
  musicLoopPlayer->Stop();
  resultScreen->node.Switch(true);
  applause->Show(isAnswerCorrect);
  co_await resultScreen->Show(isAnswerCorrect);
}

std::string DentistGame::GetExplanationMessage() {
  if (toothToPull.empty())
    return engine::LocalizedText{"MultiplicationLocalization", "activity.no_intruders"}.Text();
  std::string numbers;
  for (int number : toothToPull) numbers += (numbers.empty() ? "" : "-") + std::to_string(number);
  return numbers;
}

}  // namespace minigames::dentist

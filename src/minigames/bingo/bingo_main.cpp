#include "minigames/bingo/bingo_main.h"

namespace minigames::bingo {
using core::ActivityDifficulty;
using core::ActivitySpeed;
using engine::Task;

namespace {

int StepOf(ActivityDifficulty difficulty) {
  return difficulty == ActivityDifficulty::Easy     ? 3
         : difficulty == ActivityDifficulty::Medium ? 5
                                                    : 8;
}

}  // namespace

// ---------------------------------------------------------------- the card

float BingoMain::GetTimer(ActivitySpeed speed, ActivityDifficulty difficulty) {
  const float factor = speed == ActivitySpeed::Normal ? 1.5f : speed == ActivitySpeed::Slow ? 2 : 1;
  return MultiplicationActivityController::GetTimer(speed, difficulty) +
         factor * additionalTimePerStep * StepOf(difficulty);
}

Task<bool> BingoMain::Play(engine::Token) {
  playTask = {};
  const int table = Target().multiplier;
  step = StepOf(Setting().difficulty);
  AdjustPreSelectedAmountAndLastGridMultiplicand(Target().multiplicand);
  GenerateCorrectNumbers(table);
  bingoValidator->Init(correctNumbers, table, lastMultiplicand);
  bingoValidator->onValidated.Add(this, &BingoMain::ChangeRoom);
  bingoValidator->onValidationComplete.Add(this, &BingoMain::EndPlayTask);
  cardText->text = engine::Format("+{0}", table);
  feedbackCardText->text = std::to_string(table);

  selectedNumbers.assign(correctNumbers.begin(), correctNumbers.begin() + preselectedAmount);
  std::vector<int> preselected;
  for (int number : selectedNumbers) preselected.push_back(number - 1);
  bingoCard->Init(*this, lastMultiplicand * table, preselected, int(correctNumbers.size()), table);
  return playTask;
}

/// It ends with the asked fact, or later if that comes too early for what there is to circle.
void BingoMain::AdjustPreSelectedAmountAndLastGridMultiplicand(int multiplicand) {
  preselectedAmount = std::max(preselectedAmount, multiplicand - step);
  lastMultiplicand = preselectedAmount + step;
}

void BingoMain::GenerateCorrectNumbers(int table) {
  correctNumbers.clear();
  for (int i = 1; i <= lastMultiplicand; i++) correctNumbers.push_back(i * table);
}

void BingoMain::AddSelectedNumber(int number) {
  const auto& crosses = bingoSelected->SelectedCrosses();
  const int crossed = int(std::ranges::count_if(crosses, &BingoSelectedCross::IsSelected));
  const bool isNew = std::erase(selectedNumbers, number) == 0;
  audio->Play(isNew ? *selectFX : *removeFX);
  if (isNew) selectedNumbers.push_back(number);
  bingoSelected->RemoveAddCross(isNew ? crossed : crossed - 1, isNew);
  std::ranges::sort(selectedNumbers);

  if (CanSelect() || autoValidate == AutoValidateOption::Disable) return;
  if (autoValidate == AutoValidateOption::Enable || IsAnswerCorrect())
    playTask.Complete(IsAnswerCorrect());
}

// ---------------------------------------------------------------- the verdict

Task<void> BingoMain::PlayFeedback(bool, engine::Token cancellation,
                                   std::shared_ptr<PlayFeedbackFlowPatch> patch) {
  bingoCard->Lock();
  const auto missing = std::ranges::find_if_not(correctNumbers, [this](int number) {
    return std::ranges::binary_search(selectedNumbers, number);
  });
  // The notice waits until all before that were found.
  noticeViewDelay = 1700 + 165 * int(missing - correctNumbers.begin());
  patch->needsExternalWait = false;
  co_await bingoValidator->PlayFeedback(selectedNumbers, cancellation);
  co_await engine::Delay((noticeViewDelay + 400) / 1000., cancellation);
}

void BingoMain::ChangeRoom(bool isCorrect) { bingoValidator->SwipeScreen(isCorrect); }

void BingoMain::EndPlayTask() {
  playTask.Complete(IsAnswerCorrect());
  bingoValidator->onValidationComplete.Remove(this, &BingoMain::EndPlayTask);
}

std::string BingoMain::GetExplanationMessage() {
  std::string message;
  for (int number : correctNumbers)
    message += (message.empty() ? "" : "-") + std::to_string(number);
  return message;
}

BingoMain::QuestionResults BingoMain::GetResults(bool isCorrect) {
  const int table = Target().multiplier;
  const float probability = Chances().defaultProbability;
  QuestionResults found, missed;
  if (isCorrect) {
    for (int i = lastMultiplicand; i > preselectedAmount; i--)
      found.push_back({{table, i}, probability, true});
    return found;
  }

  const auto fail = [&](int multiplicand) {
    const core::Multiplication fact{table, multiplicand};
    if (multiplicand > 0 &&
        !std::ranges::count(missed, fact, &core::ActivityQuestionResult::multiplication))
      missed.push_back({fact, probability, false});
  };
  const std::span given(correctNumbers.begin(), preselectedAmount);
  const std::span targets(correctNumbers.begin() + preselectedAmount, correctNumbers.end());
  for (int pick : selectedNumbers) {
    if (std::ranges::binary_search(given, pick)) continue;
    if (std::ranges::binary_search(targets, pick)) {
      found.push_back({{table, pick / table}, probability, true});
    } else {  // it lies between two
      fail(pick / table);
      fail(pick / table + 1);
    }
  }
  for (int target : targets)
    if (!std::ranges::binary_search(selectedNumbers, target)) fail(target / table);
  found.insert(found.end(), missed.begin(), missed.end());
  return found;
}

}  // namespace minigames::bingo

#include "minigames/bingo/bingo_validator.h"

#include "engine/tween.h"

namespace minigames::bingo {
using engine::Task;
using engine::Tween;

void BingoValidator::Init(std::vector<int> numbers, int table, int multiplicand) {
  correctNumbers = std::move(numbers);
  currentTable = table;
  lastMultiplicand = multiplicand;
}

Task<void> BingoValidator::PlayFeedback(std::vector<int> selected, engine::Token cancellation) {
  selectedNumbers = std::move(selected);
  bingoTV->Init(correctNumbers);
  co_await Tween::AnchoredPosition(*bingoCard, {0, -800}, .25f).Until(cancellation);
  feedbackCard->Init(lastMultiplicand * currentTable, selectedNumbers, int(correctNumbers.size()),
                     currentTable);
  co_await Tween::AnchoredPosition(*feedbackCardRect,
                                   {feedbackCardRect->AnchoredPosition().x, -130}, .25f)
      .Until(cancellation);
  bool isCorrect = true;
  for (int number : correctNumbers) {
    PointAt(*feedbackCard->Numbers()[number - 1]);
    bingoTV->ScaleTVBall(currentValidationIndex);
    isCorrect = Validate(number);
    if (!isCorrect) break;
    co_await engine::Delay(.25, cancellation);
  }
  if (!isCorrect) feedbackCard->Correct(correctNumbers);
  onValidated(isCorrect);
}

void BingoValidator::PointAt(const BingoNumber& number) {
  const auto& grid = feedbackCard->numberLayout->node;
  const engine::Vector3 place = grid.position + number.node.position.Scaled(grid.scale);
  Tween::AnchoredPosition(*rightHand, place.Flat(), .5f).Eases(engine::Ease::OutBack);
}

bool BingoValidator::Validate(int number) {
  const bool isFound = std::ranges::binary_search(selectedNumbers, number);
  if (!isFound) SetPitch(*numberAppearFX, fxPitch /= 1.2599213f);  // four semitones
  audioEventManager->Play(*numberAppearFX);
  if (!isFound) return false;
  SetPitch(*numberAppearFX, fxPitch *= SemitoneIncrementationConstant);
  currentValidationIndex++;
  return true;
}

Task<void> BingoValidator::SwipeScreen(bool isCorrect) {
  co_await engine::Delay(.5);
  isCorrect ? bingoRoom->MakeFancy() : bingoRoom->AngrySequence();
  audioEventManager->Play(isCorrect ? *winFX : *loseFX);
  co_await engine::Delay(1.25);
  onValidationComplete();
}

}  // namespace minigames::bingo

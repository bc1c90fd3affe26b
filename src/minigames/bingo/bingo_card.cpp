#include "minigames/bingo/bingo_card.h"

#include "minigames/bingo/bingo_main.h"

namespace minigames::bingo {

void BingoCard::Init(BingoMain& main, int maxNumber, const std::vector<int>& preselected,
                     int numbersInTable, int currentTable) {
  bingoMain = &main;
  bingoNumbers = LayNumbers(*numberLayout, bingoNumberPrefab, maxNumber, currentTable);
  for (auto* number : bingoNumbers) {
    number->Init(main);
    number->onClicked.Add(this, &BingoCard::CheckNumber);
  }
  for (int position : preselected) bingoNumbers.at(position)->AddCircle(true);
  bingoSelected->Init(numbersInTable, int(preselected.size()));
}

void BingoCard::CheckNumber(int i) { bingoMain->AddSelectedNumber(i); }

void BingoFeedBackCard::Init(int maxNumber, const std::vector<int>& selectedNumbers,
                             int correctNumbersAmount, int currentTable) {
  bingoNumbers = LayNumbers(*numberLayout, bingoNumberPrefab, maxNumber, currentTable);
  bingoSelected->Init(correctNumbersAmount, int(selectedNumbers.size()));
  for (int value : selectedNumbers) bingoNumbers.at(value - 1)->AddCircle(false);
}

void BingoFeedBackCard::Correct(const std::vector<int>& correctNumbers) {
  for (auto* number : bingoNumbers) {
    const bool isCorrect = std::ranges::binary_search(correctNumbers, number->CurrentValue());
    if (number->IsSelected() == isCorrect) continue;
    number->radialCircle->ink = isCorrect ? rightInk : wrongInk;
    if (isCorrect) number->AddCircle(false);
  }
}

}  // namespace minigames::bingo

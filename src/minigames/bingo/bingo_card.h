// The child's card, and its copy on which the numbers are checked.
#pragma once

#include "minigames/bingo/bingo_number.h"
#include "minigames/bingo/bingo_selected.h"

namespace minigames::bingo {

class BingoCard : public engine::Component {
 public:
  // ---- set by the scene
  BingoNumberPrefab bingoNumberPrefab = nullptr;
  BingoSelected* bingoSelected = nullptr;
  engine::Grid* numberLayout = nullptr;
  engine::Group* touches = nullptr;

  /// The positions of those that are circled for good count from 0.
  void Init(BingoMain& main, int maxNumber, const std::vector<int>& preselected, int numbersInTable,
            int currentTable);
  /// What a finger does from now on changes nothing.
  void Lock() { touches->isInteractable = false; }
  const std::vector<BingoNumber*>& Numbers() const { return bingoNumbers; }

 private:
  void CheckNumber(int i);

  BingoMain* bingoMain = nullptr;
  std::vector<BingoNumber*> bingoNumbers;  // by their value
};

class BingoFeedBackCard : public engine::Component {
 public:
  // ---- set by the scene
  BingoNumberPrefab bingoNumberPrefab = nullptr;
  BingoSelected* bingoSelected = nullptr;
  engine::Grid* numberLayout = nullptr;

  void Init(int maxNumber, const std::vector<int>& selectedNumbers, int correctNumbersAmount,
            int currentTable);
  const std::vector<BingoNumber*>& Numbers() const { return bingoNumbers; }
  /// Pales what doesn't belong there, and circles what is missing.
  void Correct(const std::vector<int>& correctNumbers);

 private:
  std::vector<BingoNumber*> bingoNumbers;  // by their value
};

}  // namespace minigames::bingo

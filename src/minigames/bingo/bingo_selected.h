// The row of crosses beside a card: one for each number that belongs there.
#pragma once

#include <array>

#include "minigames/bingo/pen_marks.h"

namespace minigames::bingo {

class BingoSelectedCross : public engine::Component {
 public:
  std::array<PenStroke*, 2> crossLines{};  // set by the scene

  bool IsSelected() const { return isSelected; }
  /// One stroke after the other.
  void CrossInOut(bool selected);

 private:
  bool isSelected = false;
};

class BingoSelected : public engine::Component {
 public:
  // ---- set by the scene
  BingoSelectedCross& (*selectedCrossPrefab)(engine::Node& parent) = nullptr;
  engine::Node* selectedLayout = nullptr;

  const std::vector<BingoSelectedCross*>& SelectedCrosses() const { return selectedCrosses; }
  void Init(int correctNumbersAmount, int preselected);
  void RemoveAddCross(int crossIndex, bool addCross) {
    selectedCrosses.at(crossIndex)->CrossInOut(addCross);
  }

 private:
  std::vector<BingoSelectedCross*> selectedCrosses;
};

}  // namespace minigames::bingo

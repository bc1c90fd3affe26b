// A number on a card. A tap draws a circle around it, another one takes that away.
#pragma once

#include "engine/event.h"
#include "engine/layout.h"
#include "minigames/bingo/pen_marks.h"

namespace minigames::bingo {

class BingoMain;

class BingoNumber : public engine::Component, public engine::IPointerClick {
 public:
  engine::Event<int> onClicked;  // its value. Without a listener it can't be tapped.

  // ---- set by the scene
  engine::Label* textValue = nullptr;
  PenCircle* radialCircle = nullptr;

  void Init(const BingoMain& main) { bingoMain = &main; }
  void SetValue(int value);
  int CurrentValue() const { return currentValue; }
  bool IsSelected() const { return isSelected; }
  void SetColor(engine::Color textColor) { textValue->color = textColor; }
  /// One that is preselected stays for good.
  void AddCircle(bool isPreselected);
  void RemoveCircle();
  void OnPointerClick(const engine::PointerEvent&) override;

 private:
  const BingoMain* bingoMain = nullptr;
  int currentValue = 0;
  bool isSelected = false, isPreselected = false;
};

using BingoNumberPrefab = BingoNumber& (*)(engine::Node& parent);

/// Lays the numbers from 1 on, as large as those of this table are.
std::vector<BingoNumber*> LayNumbers(engine::Grid& numberLayout, BingoNumberPrefab prefab,
                                     int maxNumber, int currentTable);

}  // namespace minigames::bingo

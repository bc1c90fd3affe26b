#include "minigames/bingo/bingo_number.h"

#include "engine/tween.h"
#include "minigames/bingo/bingo_helper.h"
#include "minigames/bingo/bingo_main.h"

namespace minigames::bingo {
using engine::Ease;
using engine::Tween;

void BingoNumber::SetValue(int value) {
  currentValue = value;
  textValue->text = std::to_string(value);
}

void BingoNumber::AddCircle(bool preselected) {
  Tween::Value(*radialCircle, radialCircle->fillAmount, 1, .35f).Eases(Ease::OutBack);
  isSelected = true;
  isPreselected |= preselected;
}

void BingoNumber::RemoveCircle() {
  Tween::Value(*radialCircle, radialCircle->fillAmount, 0, .35f).Eases(Ease::OutBack);
  isSelected = false;
}

void BingoNumber::OnPointerClick(const engine::PointerEvent&) {
  if (!onClicked.HasHandlers() || isPreselected) return;
  if (Tween::IsAnyOn(radialCircle)) return;  // whoever taps twice means one circle
  if (isSelected)
    RemoveCircle();
  else if (bingoMain->CanSelect())
    AddCircle(false);
  else
    return;
  onClicked(currentValue);
}

std::vector<BingoNumber*> LayNumbers(engine::Grid& numberLayout, BingoNumberPrefab prefab,
                                     int maxNumber, int currentTable) {
  const float scale = BingoHelper::GridScale(currentTable);
  numberLayout.node.scale = {scale, scale, 1};
  numberLayout.columns = BingoHelper::Columns(currentTable);
  std::vector<BingoNumber*> numbers;
  for (int value = 1; value <= maxNumber; value++) {
    auto& number = engine::Instantiate(prefab, numberLayout.node);
    number.SetValue(value);
    number.SetColor(BingoHelper::NumberColor(float(value) / maxNumber));
    numbers.push_back(&number);
  }
  return numbers;
}

}  // namespace minigames::bingo

#include "minigames/bingo/bingo_selected.h"

#include "engine/scene.h"
#include "engine/tween.h"

namespace minigames::bingo {

void BingoSelectedCross::CrossInOut(bool selected) {
  constexpr float seconds = .15f;
  isSelected = selected;
  for (size_t i = 0; i < crossLines.size(); i++)
    engine::Tween::Value(*crossLines[i], crossLines[i]->fillAmount, selected, seconds)
        .After(seconds * i);
}

void BingoSelected::Init(int correctNumbersAmount, int preselected) {
  for (int i = 0; i < correctNumbersAmount; i++)
    selectedCrosses.push_back(&engine::Instantiate(selectedCrossPrefab, *selectedLayout));
  for (int i = 0; i < preselected; i++) RemoveAddCross(i, true);
}

}  // namespace minigames::bingo

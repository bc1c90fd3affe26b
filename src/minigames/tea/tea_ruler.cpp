#include "minigames/tea/tea_ruler.h"

namespace minigames::tea {
using engine::Tween;

void TeaRulerTarget::Init(int value, bool isCorrect) {
  valueText->text = std::to_string(value);
  if (isCorrect) valueText->color = numberColor;
}

void TeaRuler::Init(int waterCanPower, int correctAnswer) {
  rulerFill->fillAmount = 0;
  GeneratePlantRuler(waterCanPower, correctAnswer);
}

void TeaRuler::GeneratePlantRuler(int waterCanPower, int correctAnswer) {
  for (size_t i = 0; i < rulerTarget.size(); i++) {
    const int value = waterCanPower * (int(i) + 1);
    rulerTarget[i]->Init(value, value == correctAnswer);
    if (value != correctAnswer) continue;
    engine::Node& line = targetLine->node;
    line.SetWorldPosition({line.WorldPosition().x, rulerTarget[i]->node.WorldPosition().y});
  }
}

void TeaRuler::UpdateRulerFill() {
  fillTween.Kill();
  timesClicked++;
  nextFillValue = timesClicked / 12;
  fillTween = Tween::Value(*rulerFill, rulerFill->fillAmount, nextFillValue, fillSpeed)
                  .Eases(engine::Ease::OutBack);
}

}  // namespace minigames::tea

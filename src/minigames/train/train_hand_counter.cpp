#include "minigames/train/train_hand_counter.h"

#include "engine/tween.h"

namespace minigames::train {
using engine::Tween;

void ButtonCountNumber::OnPointerDown(const engine::PointerEvent&) {
  if (!timer->IsPlaying()) return;
  StopRoutines();  // of another finger
  onHold();
  Run(HoldingAddNumberCoroutine());
}

engine::Routine ButtonCountNumber::HoldingAddNumberCoroutine() {
  co_yield engine::Delay(addNumberDelay);
  while (true) {
    onHold();
    co_yield engine::Delay(eachCountDelay);
  }
}

void TrainHandCounter::Awake() {
  rectTransform = node.Find<engine::Widget>();
  rectTransform->SetAnchoredPosition({rectTransform->AnchoredPosition().x, startYPos});
}

void TrainHandCounter::Start() {
  buttonAddNumber->onHold.Add(this, &TrainHandCounter::OnAddNumber);
  buttonReduceNumber->onHold.Add(this, &TrainHandCounter::OnReduceNumber);
}

void TrainHandCounter::OnAddNumber() {
  if (value >= most) return;
  value++;
  SetValueText();
}

void TrainHandCounter::OnReduceNumber() {
  if (value <= 0) return;
  value--;
  SetValueText();
}

void TrainHandCounter::SetValueText() {
  for (int rest = value, i = 2; i >= 0; i--, rest /= 10)
    valueTexts[i]->text = std::to_string(rest % 10);
}

void TrainHandCounter::SetVisible(bool visible) {
  const float x = rectTransform->AnchoredPosition().x;
  if (visible) {
    node.Switch(true);
    Tween::AnchoredPosition(*rectTransform, {x, targetYPos}, .6f).Eases(engine::Ease::OutBack);
  } else {
    Tween::AnchoredPosition(*rectTransform, {x, -5}, .3f).OnComplete([this] {
      node.Switch(false);
    });
  }
}

}  // namespace minigames::train

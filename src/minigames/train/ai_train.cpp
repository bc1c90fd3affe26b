#include "minigames/train/ai_train.h"

#include "engine/canvas.h"
#include "engine/scene.h"
#include "engine/tween.h"

namespace minigames::train {
using engine::Canvas;
using engine::Tween;

void AITrain::Awake() {
  rectTransform = node.Find<engine::Widget>();
  inputController->EnableInteractionsAfterGameEnd(true);  // the round's timer doesn't run yet
  inputController->onPointerDown.Add(this, &AITrain::OnPointerDown);
  inputController->onPointerUp.Add(this, &AITrain::OnPointerUp);
}

engine::Task<void> AITrain::Move(int table, int multiplier, engine::Token cancellation) {
  node.Switch(true);
  const float pitch = locoRectTransform->GetSize().width - 10;
  wagonCount = multiplier + 1;
  for (int i = 1; i <= multiplier; i++) {
    auto& wagon = engine::Instantiate(wagonPrefab, *root);
    wagon.Init(table);
    wagon.node.position = {-pitch * i, 0};
  }

  const float y = rectTransform->AnchoredPosition().y;
  const float target = Canvas::GetSize().width + pitch * wagonCount + 10;
  for (float x = rectTransform->AnchoredPosition().x; target - x > .01f;) {
    x = std::min(target, x + moveSpeed * float(engine::loop.delta));
    rectTransform->SetAnchoredPosition({x, y});
    co_await engine::EndOfFrame(cancellation);
  }
  inputController->node.Switch(false);
  node.Switch(false);
}

void AITrain::Rush() {
  isRushing = true;
  node.Switch(true);
  const auto turned = engine::Quaternion::Euler(0, 180, 0);
  root->rotation = turned;
  for (auto* wagon : root->FindAllBelow<TrainWagon>())
    wagon->textTable->node.rotation = turned;  // so that it can still be read
  const float width = Canvas::GetSize().width, y = rectTransform->AnchoredPosition().y;
  rectTransform->SetAnchoredPosition({width, y});
  const float end = -width - locoRectTransform->GetSize().width * wagonCount;
  Tween::AnchoredPosition(*rectTransform, {end, y}, RushSeconds()).Eases(engine::Ease::Linear);
}

}  // namespace minigames::train

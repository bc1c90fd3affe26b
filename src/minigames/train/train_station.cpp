#include "minigames/train/train_station.h"

#include "engine/tween.h"

namespace minigames::train {
using engine::Tween;

void TrainStation::AddWagonCount() {
  audioManager->Play(*audioCountWagon);
  wagonCount++;
  ShowWagonCount();
  Tween::RewindAll(&node);
  Tween::PunchScale(node, {.2f, .2f, 0}, .15f, {.vibrato = 10, .elasticity = 1});
}

engine::Task<void> TrainStation::PlayResult() {
  stationPeoples->Active(true);
  animator->SetTrigger("result");
  audioManager->Play(*audioRemoveRoof);
  co_await engine::Delay(1);
  co_await stationPeoples->ShowResult();
  onResultFeedbackComplete();
}

}  // namespace minigames::train

#include "menus/training/training_mode_table_button_view.h"

#include "engine/random.h"

namespace menus::training {
using engine::Delay;
using engine::NextFrame;
using engine::Routine;

void TrainingModeTableButtonView::Start() {
  View::Start();
  button->onClick.Add(this, [this] { onTableSelection(); });
  for (auto* background : completedBackgrounds) background->Switch(false);
  perlinSeed = {float(engine::random.Integer(-100, 100)), float(engine::random.Integer(-100, 100))};
}

void TrainingModeTableButtonView::Display(int table, ButtonState buttonState, bool seen,
                                          bool enableTransitionAnimations,
                                          int completedChallengesCount, int progressionLevel) {
  state = buttonState;
  for (auto* text : {completedText, enabledText, lockedText}) text->text = std::to_string(table);
  if (state == ButtonState::Completed)
    Run(ShowCompleted(progressionLevel));
  else  // the first table has only about half as many
    Run(ShowEnabled(completedChallengesCount * (table == 1 ? 2 : 1), seen,
                    enableTransitionAnimations));
}

void TrainingModeTableButtonView::SetLevel(float count) {
  submergedBrainOffset.y = GetSubmergedBrainOffset(count);
  submergedBrain->maskOffset = submergedBrainOffset;
  submergedBrain->sinusoidalStrainHeight = GetSinusoidalStrainHeight(count);
}

Routine TrainingModeTableButtonView::ShowEnabled(int count, bool seen,
                                                 bool enableTransitionAnimations) {
  submergedBrainOffset.x = engine::random.Float(0, 2);
  SetLevel(seen ? count : std::max(0, count - 1));
  if (enableTransitionAnimations && !seen) {
    if (count == 0)
      co_yield Unlock();
    else
      Run(FillLiquidAnimation(count));
  }
  animator->SetTrigger("Enabled");
  submergedBrain->bubbles = 2 * count + 3;
}

Routine TrainingModeTableButtonView::ShowCompleted(int level) {
  animator->SetTrigger("Completed");
  co_yield NextFrame();
  for (auto* background : completedBackgrounds) background->Switch(false);
  completedBackgrounds[std::min(level, int(completedBackgrounds.size()) - 1)]->Switch(true);
}

Routine TrainingModeTableButtonView::FillLiquidAnimation(int count) {
  constexpr float duration = .8f;
  submergedBrainOffset.x = engine::random.Float(0, 2);
  SetLevel(count - 1);
  co_yield Delay(.15);
  const PlaysWhile sound(*audioEventManager, *GetTrainingSounds().liquidFilling);
  liquidParticles->Play();
  for (float time = 0; time < duration; time += float(engine::loop.delta)) {
    SetLevel(count - 1 + time / duration);
    co_yield NextFrame();
  }
  SetLevel(count);
}

Routine TrainingModeTableButtonView::Unlock() {
  constexpr double shakes = .69, opens = .31;
  co_yield Delay(.4);
  animator->SetTrigger("Unlock");
  submergedBrain->sinusoidalStrainHeight = 0;
  co_yield PlayLock(*audioEventManager, shakes, opens);
  co_yield Delay(animator->CurrentSeconds() - shakes - opens);
}

/// The brain drifts.
void TrainingModeTableButtonView::Update() {
  if (state != ButtonState::Default) return;
  const float time = liveliness->time / 2.5f;
  submergedBrainOffset.x +=
      liveliness->delta * .03f * (engine::Noise(perlinSeed.x, time) * .5f + .5f);
  const float rise = (engine::Noise(perlinSeed.y, time) - .5f) * 2 * .02f;
  submergedBrain->maskOffset = submergedBrainOffset + Vector2{0, rise};
}

}  // namespace menus::training

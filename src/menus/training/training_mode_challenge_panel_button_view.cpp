#include "menus/training/training_mode_challenge_panel_button_view.h"

#include "engine/random.h"

namespace menus::training {
using engine::Delay;
using engine::Noise;
using engine::Routine;

void TrainingModeChallengePanelButtonView::Display(ButtonState buttonState, int challengeNumber,
                                                   bool seen) {
  StopAnimations();  // of the table that was shown before
  enablePerlinMovement = false;
  speedBump = 1;
  transform->position = initialPosition;
  animator->SetTrigger("MotionLess");
  initialOffset = {.1f * challengeNumber, .6f - .1f * (challengeNumber - 1)};
  submergedBrain->maskOffset = initialOffset;
  submergedBrain->sinusoidalStrainHeight = .22f * (challengeNumber - 1) - .03f;
  if (buttonState == ButtonState::Locked)
    ShowLocked();
  else if (buttonState == ButtonState::Enabled)
    Run(ShowEnabled(challengeNumber, seen));
  else
    ShowCompleted();
}

void TrainingModeChallengePanelButtonView::ShowLocked() {
  animator->SetTrigger("Locked");
  speedBump = .42f;
  duoToneMask = lockedPreset;
}

void TrainingModeChallengePanelButtonView::ShowCompleted() {
  animator->SetTrigger("Completed");
  submergedBrain->sinusoidalDeformationSpeedBump = 1;
  duoToneMask = completedPreset;
}

Routine TrainingModeChallengePanelButtonView::ShowEnabled(int challengeNumber, bool seen) {
  constexpr double shakes = .5833333, opens = .2;
  enablePerlinMovement = true;
  speedBump = submergedBrain->sinusoidalDeformationSpeedBump = .42f;
  if (!seen) {
    ShowLocked();
    co_yield Delay(challengeNumber == 1 ? .19 : 1);
    animator->SetTrigger("Unlock");
    co_yield PlayLock(*audioEventManager, shakes, opens);
    co_yield ColorTransition(lockedPreset, enabledPreset,
                             float(animator->CurrentSeconds() - shakes - opens));
  }
  duoToneMask = enabledPreset;
  animator->SetTrigger("Enabled");
}

Routine TrainingModeChallengePanelButtonView::ColorTransition(ButtonStateColorPreset from,
                                                              ButtonStateColorPreset to,
                                                              float duration) {
  for (float time = 0; time < duration;) {
    time += float(engine::loop.delta);
    const float part = std::min(1.f, time / duration);
    duoToneMask = {engine::Mix(from.ratio, to.ratio, part),
                   engine::Mix(from.color1, to.color1, part),
                   engine::Mix(from.color2, to.color2, part)};
    co_yield engine::EndOfFrame();
  }
}

/// All that float do so in step.
void TrainingModeChallengePanelButtonView::Update() {
  const float time = liveliness->time;
  initialOffset.x += liveliness->delta * .03f * speedBump;
  submergedBrain->maskOffset = initialOffset + Vector2{0, Noise(0, time * .25f) * .03f * speedBump};
  if (enablePerlinMovement)
    transform->position =
        initialPosition +
        Vector2{2 * Noise(time / 3, 0) - 1, 2 * Noise(0, time / 3) - 1} * perlinAmplitude;
}

}  // namespace menus::training

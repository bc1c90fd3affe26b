#include "menus/stages/stage_result_widgets.h"

#include "engine/random.h"
#include "engine/tween.h"

namespace menus::stages {
using engine::Delay;
using engine::Outcome;
using engine::Task;
using engine::Tween;

// ---------------------------------------------------------------- the counters

void ScoreCounterView::SetScore(int to) {
  score = to;
  text->text = std::to_string(score);
}

Task<void> ScoreCounterView::SetScoreAnimation(int targetScore, engine::Token token) {
  if (token.Requested()) co_return;
  fxAdd->Play();
  Tween::KillAll(&node);
  SetScore(targetScore);
  co_await Outcome(Tween::Scale(node, 1.3f, .03f).Until(token));
  Tween::Scale(node, 1, .1f);
  co_await Outcome(Delay(.06, token));
}

Task<void> ScoreCounterView::AddScoreAnimation(int targetScore, int addCount, engine::Token token) {
  while (score < targetScore && !token.Requested())
    co_await SetScoreAnimation(std::min(score + addCount, targetScore), token);
}

// ---------------------------------------------------------------- the button

void StageResultButtonView::Show(bool show) {
  animator->SetTrigger(show ? "show" : "hide");
  Button().isInteractable = show;
}

// ---------------------------------------------------------------- the rocket

namespace {

/// By as many semitones, and up to 13 more.
float HigherBy(int semitones) {
  return std::pow(StageResultRocket::SemitoneIncrementationConstant,
                  float(semitones + engine::random.Integer(0, 14)));
}

}  // namespace

Task<void> StageResultRocket::Launch() {
  SetPitch(*explosionSfx, 1);
  SetPitch(*launchSfx, HigherBy(5));
  launchSfxInstance = co_await audioEventManager->Play(*launchSfx);
}

void StageResultRocket::Rotate(float angle) {
  rocketImage->node.SetWorldRotation(engine::Quaternion::Euler(0, 0, angle));
}

Task<void> StageResultRocket::ExplodeAsync(engine::Token token) {
  rocketImage->SetEnabled(false);
  reactor->Stop();
  explosion->Play();
  explosionAnimation->Play("Explosion");
  SetPitch(*explosionSfx, HigherBy(3));
  audioEventManager->Play(*explosionSfx, {}, token);
  co_await Delay(.05, token);
  if (launchSfxInstance) launchSfxInstance->Dispose();
}

}  // namespace menus::stages

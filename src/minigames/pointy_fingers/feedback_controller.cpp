#include "minigames/pointy_fingers/feedback_controller.h"

namespace minigames::pointy_fingers {
using engine::Ease;
using engine::Tween;

void FeedbackController::TimerOnPause(bool paused) {
  if (paused) return;
  timer->onPause.Remove(this, &FeedbackController::TimerOnPause);
  ReleaseArms();
}

engine::Task<void> FeedbackController::ReleaseArms() {
  co_await engine::Delay(.2);
  for (auto* arm : arms) {
    const float end = arm == arms[0] ? 360 : 0;  // each on its own side
    Tween::Turn(*arm, {0, 0, end - arm->rotation.EulerAngles().z}, .8f)
        .Eases(Ease::OutBack)
        .Named(this);
  }
}

void FeedbackController::ShowWeatherFeedback(bool isCorrect) {
  Tween::Value(*colorOverlay, colorOverlay->tint, isCorrect ? happyColors : sadColors, .25f);
  if (!isCorrect) {
    rainFX->Play();
    return PlaySadArms();
  }
  sunrise->Switch(true);
  Tween::Value(*gameCamera, *gameCamera->background, happyColors, .35f);
  Tween::AnchoredPosition(*sun, sun->AnchoredPosition() + engine::Vector2{0, 175}, .65f)
      .Eases(Ease::OutBack);
  PlayCrazyArms();
}

void FeedbackController::PlayCrazyArms() {
  for (auto* arm : arms)
    Tween::Turn(*arm, {0, 0, arm == arms[0] ? -360.f : 360.f}, .5f)
        .Eases(Ease::Linear)
        .Loops(Tween::forever)
        .Named(this);
  Tween::Position(*hero, hero->position + engine::Vector3{0, .9f}, 1.2f).Eases(Ease::InOutSine);
}

void FeedbackController::PlaySadArms() {
  const auto turn = [](engine::Node* arm, float degrees, float seconds) {
    return Tween::Rotation(*arm, {0, 0, degrees}, seconds).Eases(Ease::OutBack);
  };
  const auto sway = [=, this] {
    Tween::Sequence(*this)
        .Append(turn(arms[0], -8, .35f))
        .Append(turn(arms[1], -8, .35f))
        .Append(turn(arms[0], 8, .7f))
        .Append(turn(arms[1], 8, .7f))
        .Loops(Tween::forever, true);
  };
  Tween::Sequence(*this)
      .Append(turn(arms[0], 0, .35f))
      .Join(turn(arms[1], 0, .35f))
      .OnComplete(sway);
}

}  // namespace minigames::pointy_fingers

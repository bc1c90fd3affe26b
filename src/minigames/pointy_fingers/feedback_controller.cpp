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
  Tween::AnchoredPosition(*sun, sun->AnchoredPosition() + engine::Vector2{0, 175}, .65f)
      .Eases(Ease::OutBack);
  Tween::Value(*gameCamera, *gameCamera->background, happyColors, .35f);
  PlayCrazyArms();
  Tween::Position(*hero, hero->position + engine::Vector3{0, .9f}, 1.2f).Eases(Ease::InOutSine);
}

void FeedbackController::PlayCrazyArms() {
  for (auto* arm : arms)
    Tween::Turn(*arm, {0, 0, arm == arms[0] ? -360.f : 360.f}, .5f)
        .Eases(Ease::Linear)
        .Loops(Tween::forever)
        .Named(this);
}

void FeedbackController::PlaySadArms() {
  const auto turn = [](engine::Node* arm, float degrees, float seconds) {
    return Tween::Rotation(*arm, {0, 0, degrees}, seconds).Eases(Ease::OutBack);
  };
  const auto [left, right] = arms;
  Tween::Sequence(*this)
      .Append(turn(left, 0, .35f))
      .Join(turn(right, 0, .35f))
      .Named(this)
      .OnComplete([=, this] {
        Tween::Sequence(*this)
            .Append(turn(left, -8, .35f))
            .Append(turn(right, -8, .35f))
            .Append(turn(left, 8, .7f))
            .Append(turn(right, 8, .7f))
            .Loops(Tween::forever, true)
            .Named(this);
      });
}

}  // namespace minigames::pointy_fingers

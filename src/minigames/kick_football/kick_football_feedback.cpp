#include "minigames/kick_football/kick_football_feedback.h"

#include "engine/canvas.h"
#include "engine/painter.h"
#include "engine/random.h"

namespace minigames::kick_football {
using engine::operator""_rgb;
using engine::Delay;
using engine::Ease;
using engine::Task;
using engine::Tween;

void Bloom::Draw(engine::Painter& paint) {
  const float light = std::clamp((1 - threshold) / 1.4f, 0.f, 1.f);
  if (light > 0) paint.Gradient({0, 0}, engine::Canvas::GetSize(), (0xFFFBF2_rgb).Faded(light));
}

Task<void> KickFootballFeedback::Kick(bool isCorrect) {
  audioManager->Play(*audioKick);
  co_await Delay(.02);
  crowd->FocusOn();
  engine::Vector2 arrival = football->Kick();
  if (isCorrect) arrival.x += engine::random.Chance(.5f) ? 1.5f : -1.5f;
  co_await keeper->SaveBall(arrival);
  audioManager->Play(*audioAirCircle);
  Tween::Value(camera->node, camera->node.position.y, .5f, 1.5f).Eases(Ease::OutCubic);
  bloom->SetEnabled(true);
  co_await Delay(.5);
  audioManager->Play(*audioFadeOut);
  co_await Tween::Value(*bloom, bloom->threshold, -.4f, 1);
}

Task<void> KickFootballFeedback::GiveFeedback(bool isCorrect) {
  audioManager->Stop(*audioAirCircle);
  audioManager->Play(*audioFadeIn);
  Tween::KillAll(&camera->node);
  camera->node.position = {0, 0, camera->node.position.z};
  Tween::Value(*bloom, bloom->threshold, 1, .05f).OnComplete([this] { bloom->SetEnabled(false); });
  co_await (isCorrect ? WinFeedback() : LoseFeedback());
}

Task<void> KickFootballFeedback::WinFeedback() {
  football->ResultAnimation(true);
  keeper->ResultAnimation(true);
  audioManager->Play(*audioWinGasp);
  co_await Delay(.4);
  audioManager->Play(*audioGoal);
  Tween::ShakeRotation(camera->node, {5, 5, 5}, 1.1f, {.vibrato = 30, .fadesOut = false});
  Tween::Sequence(*camera)
      .Append(Tween::Value(*camera, camera->halfHeight, 4.8f, .15f))
      .Append(Tween::Value(*camera, camera->halfHeight, 5, .1f))
      .Loops(Tween::forever);
  applause->Show(true);
  crowd->ResultFeedback(true);
  GoalTextAnimate();
  co_await Delay(2);
}

void KickFootballFeedback::GoalTextAnimate() {
  goalText->Switch(true);
  Tween::KillAll(goalText);
  Tween::Value(*goalText, goalText->position.x, -125, 2).Eases(Ease::Linear).OnComplete([this] {
    goalText->Switch(false);
  });
}

Task<void> KickFootballFeedback::LoseFeedback() {
  audioManager->Stop(*audioAmbient);
  audioManager->Play(*audioBreakGlass);
  Tween::ShakeRotation(camera->node, {8, 8, 8}, .4f, {.vibrato = 40});
  crackedGlass->Switch(true);
  applause->Show(false);
  football->ResultAnimation(false);
  keeper->ResultAnimation(false);
  co_await Delay(.1);
  crowd->ResultFeedback(false);
  co_await Delay(.7);
  audioManager->Play(*audioLaugh);
  co_await Delay(1.3);
}

}  // namespace minigames::kick_football

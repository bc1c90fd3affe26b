#include "minigames/mad_scientist_lab/mad_scientist.h"

#include "engine/input.h"
#include "engine/random.h"

namespace minigames::mad_scientist_lab {
using engine::Delay;
using engine::random;
using engine::Task;
using engine::Tween;
using engine::Vector3;

// ---------------------------------------------------------------- its faces

void MadScientist::Start() {
  successSprite->Switch(false);
  for (auto* sprite : failedSprites) sprite->Switch(false);
}

void MadScientist::Exited(float duration, float strength) {
  defaultAnimator->SetTrigger("exited");
  Tween::ShakePosition(node, {strength, strength}, duration,
                       {.vibrato = 40, .randomness = 180, .fadesOut = false});
}

void MadScientist::ResultFeedback(bool correct) {
  Tween::KillAll(&node);
  defaultSprite->Switch(false);
  audioManager->Play(correct ? *audioWin : *audioLose);
  (correct ? successSprite : random.Element(failedSprites))->Switch(true);
}

// ---------------------------------------------------------------- its eyes

void MadScientistEye::Start() {
  defaultPos = node.position;
  bakers->onDragBaker.Add(this, &MadScientistEye::MoveEye);
  bakers->onDragEnd.Add(this, &MadScientistEye::ResetEye);
}

void MadScientistEye::MoveEye() {
  if (engine::input.Touches().empty()) return;
  const Vector3 finger =
      engine::Camera::MainView().ScreenToWorld(engine::input.Touches().front().position);
  const Vector3 way = node.Parent()->World().Inverse().Apply(finger) - centerPoint;
  const float far = way.Flat().Length();
  if (far == 0) return;
  const Vector3 left = centerPoint + way * (radius / far) - node.position;
  const float step = 30 * float(engine::loop.delta), distance = left.Flat().Length();
  node.position = node.position + left * (distance > step ? step / distance : 1);
}

void MadScientistEye::ResetEye() {
  if (!Tween::IsAnyOn(&node)) Tween::Position(node, defaultPos, .1f);
}

Task<void> MadScientistWinkAnimation::Wink() {
  while (true) {
    for (int times = random.Integer(1, 3); times > 0; times--) {
      winkSprite->Switch(true);
      co_await Delay(.08);
      winkSprite->Switch(false);
      co_await Delay(.08);
    }
    co_await Delay(random.Float(.7f, 1));
  }
}

// ---------------------------------------------------------------- boom

Task<void> MadScientistAnimator::ResultFeedbackAsync() {
  const float quarter = resultDuration / 4;
  bakerResult->fxBubble->Play();
  audioManager->Play(*audioEarthQuake, {}, Gone());
  for (float strength = 2; strength <= 8; strength += 2) {
    Tween::ShakePosition(*canvasRoot, Vector3(1, 1) * (1.5f * strength), quarter,
                         {.vibrato = 40, .fadesOut = false});
    madScientist->Exited(quarter, .05f * strength);
    co_await Delay(quarter);
  }
  madScientist->Exited(.25f, .5f);
  Tween::ShakePosition(*canvasRoot, {15, 15}, .25f, {.vibrato = 40});
  audioManager->Stop(*audioEarthQuake);
  audioManager->Play(*audioExplode);
  bakers->Explode();
  boomAnimator->node.Switch(true);
  Tween::ShakePosition(boomAnimator->node, {1, 1}, .375f, {.vibrato = 40}).Named(this);
  co_await Delay(.25);
  Tween::KillAll(canvasRoot);
  bakerResult->fxBubble->Stop();
  co_await Delay(.2);
}

}  // namespace minigames::mad_scientist_lab

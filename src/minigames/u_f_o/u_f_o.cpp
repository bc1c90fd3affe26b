#include "minigames/u_f_o/u_f_o.h"

namespace minigames::u_f_o {
using engine::Vector2;

void UFO::Start() {
  controller->onPointerDown.Add(this, &UFO::OnPointerDown);
  controller->onPointerUp.Add(this, &UFO::OnPointerUp);
  laser->onTouchChild.Add(this, &UFO::OnTouchChild);
  PlayIdle();
}

engine::Task<void> UFO::PlayIdle() {
  idleAudioInstance = co_await audioManager->Play(*audioIdle, {}, Gone());
}

void UFO::OnPointerDown(Vector2 pos) {
  if (!idleAudioInstance) return;
  idleAudioInstance->Pause();
  laser->Shoot(pos);
}

void UFO::OnPointerUp(Vector2) {
  laser->Stop();
  if (idleAudioInstance) idleAudioInstance->UnPause();
  if (auto* kid = std::exchange(targetKid, nullptr)) kid->AttractByUFO(false);
}

void UFO::OnTouchChild(UFOKid& kid) {
  if (targetKid) return;
  targetKid = &kid;
  kid.AttractByUFO(true);
  kidOriginDist = DistanceTo(kid);
}

float UFO::DistanceTo(const UFOKid& kid) const {
  return (kid.node.WorldPosition() - node.WorldPosition()).Length();
}

void UFO::Update() {
  if (!targetKid) return;
  engine::Node& kid = targetKid->node;
  const Vector2 at = kid.WorldPosition().Flat();
  const Vector2 way = laser->node.WorldPosition().Flat() - at;
  const float step = attractSpeed * float(engine::loop.delta);
  kid.SetWorldPosition(at + way * std::min(1.f, step / std::max(way.Length(), step)));
  const float size = .5f + .5f * DistanceTo(*targetKid) / kidOriginDist;
  kid.scale = {size, size, 1};
}

void UFO::OnTriggerEnter(engine::Collider& other) {
  if (!targetKid || &other.node != &targetKid->node) return;
  std::exchange(idleAudioInstance, nullptr)->Stop();
  UFOKid& kid = *std::exchange(targetKid, nullptr);
  onCatchChild(kid);
  laser->Stop();
}

void UFO::SuccessFeedback() {
  UfoAnimator->SetTrigger("win");
  fxSuccess->Play();
}

void UFO::FailedFeedback() {
  UfoAnimator->SetTrigger("lose");
  engine::Tween::ShakePosition(node, {.3f, .3f}, 6, {.vibrato = 45, .fadesOut = false});
  fxFailed->Play();
}

}  // namespace minigames::u_f_o

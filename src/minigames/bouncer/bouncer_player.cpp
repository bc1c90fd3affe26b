#include "minigames/bouncer/bouncer_player.h"

#include "engine/random.h"
#include "engine/tween.h"
#include "minigames/bouncer/bouncer_door.h"

namespace minigames::bouncer {
using engine::Ease;
using engine::Quaternion;
using engine::Tween;
using engine::Vector3;

// ---------------------------------------------------------------- in the air

void BouncerPlayerFlyBody::Setup(bool enter) {
  fxFart->Play();
  face->mood = enter ? Penguin::Glad : Penguin::Upset;
  flyBody->rotation = Quaternion::Euler(0, enter ? 0 : 180, 0);
  // On the side that is seen, and never in mirror writing.
  engine::Node& number = text->node;
  number.position.z = enter ? -.2f : .2f;
  number.rotation = Quaternion::Euler(enter ? 0 : 180, 0, number.rotation.EulerAngles().z);
}

void BouncerPlayerCrashBody::Init() {
  engine::Node& helmet = helmetRigidbody->node;
  helmet.SetParent(*node.Parent()->Parent());
  helmetRigidbody->Throw({float(engine::random.Integer(-5, -8)), 10, 0}, {0, 0, 400});
  Tween::ShakePosition(node, {0, .3f, 0}, 1, {.vibrato = 40, .randomness = 10});
}

// ---------------------------------------------------------------- a guest

void BouncerPlayer::Start() {
  node.Need<engine::SpaceBox>().onEnter.Add(this, &BouncerPlayer::OnTouch);
}

void BouncerPlayer::Init(int value) {
  currentValue = value;
  for (auto* text : textsTable) text->text = std::to_string(value);
}

void BouncerPlayer::Move(Vector3 target) {
  Tween::KillAll(&node);
  Tween::WorldPosition(node, target, (target - node.WorldPosition()).Length() / moveSpeed)
      .Eases(Ease::Linear)
      .OnComplete([this] { OnArrivedToTarget(true); });
}

void BouncerPlayer::MoveToBouncer(Vector3 target, bool lightUp) {
  const float seconds = (target - node.WorldPosition()).Length() / moveSpeed;
  if (lightUp) Tween::Value(*defaultSprite, defaultSprite->tint, {1, 1, 1}, .8f * seconds);
  Move(target);
}

void BouncerPlayer::Enter(Vector3 target, bool enter) {
  moveSpeed *= 1.4f;
  Tween::KillAll(&node);
  Tween::WorldPosition(node, node.WorldPosition() + Vector3(0, .3f, 1.5f), .05f)
      .Eases(Ease::Linear)
      .OnComplete([this, target] { Move(target); });
  defaultSprite->node.Switch(false);
  flyBody->node.Switch(true);
  flyBody->Setup(enter);
}

void BouncerPlayer::OnArrivedToTarget(bool success) {
  if (flyBody->node.IsOn()) flyBody->Stop();
  onArrivedToTarget(success);
}

void BouncerPlayer::OnTouch(engine::SpaceBox& other) {
  if (!other.node.FindAbove<BouncerDoor>()) return;
  OnArrivedToTarget(false);
  Tween::KillAll(&node);
  flyBody->node.Switch(false);
  crashBody->node.Switch(true);
  crashBody->Init();
}

}  // namespace minigames::bouncer

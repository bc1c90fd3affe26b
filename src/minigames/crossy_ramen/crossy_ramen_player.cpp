#include "minigames/crossy_ramen/crossy_ramen_player.h"

#include "engine/scene.h"

namespace minigames::crossy_ramen {
using engine::Delay;
using engine::Tween;

void CrossyRamenPlayer::Init(int table) {
  defaultParent = node.Parent();
  textTable->text = engine::Format("+{0}", table);
}

void CrossyRamenPlayer::ShowSpeech(bool show) {
  Tween::Scale(*speechBubble, show ? 1 : 0, .2f).Eases(engine::Ease::OutBack);
}

// ---------------------------------------------------------------- a jump

void CrossyRamenPlayer::LookAt(const JumpPlatform& platform) {
  looksLeft = platform.node.WorldPosition().x < node.WorldPosition().x;
  animator->SetTrigger("look");
}

void CrossyRamenPlayer::Jump(engine::Vector2 to, float duration) {
  isJumping = true;
  if (targetPlatform) std::exchange(targetPlatform, nullptr)->PlayerStationed(false);
  node.SetParent(*defaultParent);
  ShowSpeech(false);
  collider->SetEnabled(false);
  audioManager->Play(*audioJump);
  animator->SetTrigger("jump");
  flight = Tween::Position(node, to, duration).OnComplete([this, duration] {
    collider->SetEnabled(true);
    checkMissJump = {};
    CheckMissJump(duration + .05f, checkMissJump);
  });
}

engine::Task<void> CrossyRamenPlayer::CheckMissJump(float seconds, engine::Token cancellation) {
  co_await Delay(seconds, cancellation);
  onMissPlatform();
}

void CrossyRamenPlayer::OnTriggerEnter(engine::Collider& other) {
  auto* platform = other.node.Find<JumpPlatform>();
  if (!platform || !isJumping) return;
  isJumping = false;
  checkMissJump.Cancel();
  ShowSpeech(true);
  animator->SetTrigger("jump_success");
  platform->PlayerStationed(true);
  targetPlatform = platform;
  node.SetParent(platform->node);
  onTouchPlatform(*platform);
}

// ---------------------------------------------------------------- its end

void CrossyRamenPlayer::CompleteFeedback(bool success) {
  flight.Kill();
  checkMissJump.Cancel();
  ShowSpeech(false);
  collider->SetEnabled(false);
  if (!success) return Splash();
  audioManager->Play(*audioWin);
  animator->SetTrigger("win");
  if (targetPlatform) targetPlatform->SuccessFeedback();
}

void CrossyRamenPlayer::Splash() {
  constexpr float sinking = .2f;
  audioManager->Play(*audioLose);
  animator->SetTrigger("jump_failed");
  const engine::Node& place = targetPlatform ? targetPlatform->node : node;
  spriteRenderer->surface = place.WorldPosition().y - .4f;
  engine::Instantiate(splashPrefab, *defaultParent).SetWorldPosition(place.WorldPosition());
  if (targetPlatform)
    std::exchange(targetPlatform, nullptr)->Splash(sinking);
  else
    Tween::Value(node, node.position.y, node.position.y - 4.5f, sinking);
}

}  // namespace minigames::crossy_ramen

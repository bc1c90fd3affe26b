// The dumpling. It jumps up to the next row, and drifts with what it lands on.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "minigames/crossy_ramen/jump_platform.h"

namespace minigames::crossy_ramen {

class CrossyRamenPlayer : public engine::Component, public engine::ITrigger {
 public:
  engine::Event<JumpPlatform&> onTouchPlatform;
  engine::Event<> onMissPlatform;

  // ---- set by the scene
  engine::Collider* collider = nullptr;
  // Knows "look", "jump", "jump_success", "jump_failed" and "win".
  engine::Animator* animator = nullptr;
  engine::Node* speechBubble = nullptr;
  engine::Label* textTable = nullptr;
  Dipping* spriteRenderer = nullptr;
  engine::Node& (*splashPrefab)(engine::Node& parent) = nullptr;
  std::shared_ptr<app::AudioEvent> audioJump, audioWin, audioLose;

  JumpPlatform* TargetPlatform() const { return targetPlatform; }
  /// In the air, or not yet sure on what it has landed.
  bool IsJumping() const { return isJumping; }
  /// Else to the right.
  bool LooksLeft() const { return looksLeft; }

  void Init(int table);
  void LookAt(const JumpPlatform& platform);
  void Jump(engine::Vector2 to, float duration);
  void ShowSpeech(bool show);
  void CompleteFeedback(bool success);
  void Splash();

  void OnTriggerEnter(engine::Collider& other) override;

 private:
  engine::Task<void> CheckMissJump(float seconds, engine::Token cancellation);

  engine::Inject<app::IAudioEventManager> audioManager;
  engine::Node* defaultParent = nullptr;
  JumpPlatform* targetPlatform = nullptr;
  bool isJumping = false, looksLeft = false;
  engine::Tween flight;
  engine::CancellationSource checkMissJump;
};

}  // namespace minigames::crossy_ramen

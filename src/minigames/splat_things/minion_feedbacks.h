// What becomes of a minion, and with which face it takes it.
#pragma once

#include "minigames/splat_things/minion.h"

namespace minigames::splat_things {

struct SpriteOdd {
  const engine::Sprite* sprite;
  int odd;  // its weight
  /// None where nothing has any weight.
  static const engine::Sprite* SelectSprite(const std::vector<SpriteOdd>& spriteOdds);
};

/// Comes down on its parent, and goes with its movement.
struct FallingHand : engine::Component {
  float seconds = 0;  // set by the scene, as its animation takes
  void Start() override { DestroyAfter(node, seconds); }
};

class MinionFeedbacks : public engine::Component {
 public:
  // ---- set by the scene
  Minion* minion = nullptr;
  engine::SpriteRenderer* sprite = nullptr;
  engine::Animator* animator = nullptr;  // knows "Death", "Fear", "Victory" and "Lose"
  std::shared_ptr<app::AudioEvent> sploshFX, screamFX;
  engine::Label* textValue = nullptr;
  engine::ParticleEffect *sweatParticleSystem = nullptr, *sploshParticleSystem = nullptr,
                         *dustParticleSystem = nullptr;
  const engine::Sprite *loseSprite = nullptr, *fearSprite = nullptr;
  engine::Color deadMinionColor;
  std::vector<SpriteOdd> deathSprites;
  FallingHand& (*fallingHandPrefab)(engine::Node& parent) = nullptr;

  void Start() override;

 private:
  void DeathAnimation(bool fearBeforeDeath) { Die(fearBeforeDeath); }
  engine::Task<void> Die(bool fearBeforeDeath);
  void LoseAnimation();
  void VictoryAnimation(const engine::Sprite* winSprite);
  void Splat();
  void StepForward();
  engine::Tween Tremble(float seconds);

  engine::Inject<app::IAudioEventManager> audioManager;
  engine::Tween fearShake;
};

}  // namespace minigames::splat_things

#include "minigames/splat_things/minion_feedbacks.h"

#include <numeric>

#include "engine/random.h"

namespace minigames::splat_things {
using engine::Delay;
using engine::Tween;

const engine::Sprite* SpriteOdd::SelectSprite(const std::vector<SpriteOdd>& spriteOdds) {
  const int total = std::accumulate(spriteOdds.begin(), spriteOdds.end(), 0,
                                    [](int sum, auto& entry) { return sum + entry.odd; });
  int draw = engine::random.Integer(1, total + 1);
  for (auto& [sprite, odd] : spriteOdds)
    if ((draw -= odd) <= 0) return sprite;
  return nullptr;
}

void MinionFeedbacks::Start() {
  minion->onMinionDeath.Add(this, &MinionFeedbacks::DeathAnimation);
  minion->onMinionLose.Add(this, &MinionFeedbacks::LoseAnimation);
  minion->onMinionVictory.Add(this, &MinionFeedbacks::VictoryAnimation);
  textValue->text = std::to_string(minion->Value());
}

/// In front of all that walk.
void MinionFeedbacks::StepForward() { node.Need<engine::Group>().order++; }

Tween MinionFeedbacks::Tremble(float seconds) {
  const float strength = 7 / engine::Picture::perWorldUnit;
  return Tween::ShakePosition(sprite->node, {strength, strength}, seconds,
                              {.vibrato = 400, .fadesOut = false})
      .Eases(engine::Ease::InExpo);
}

engine::Task<void> MinionFeedbacks::Die(bool fearBeforeDeath) {
  const auto scream = co_await audioManager->Play(*screamFX);
  if (fearBeforeDeath) {
    StepForward();
    animator->SetTrigger("Fear");
    sprite->SetSprite(fearSprite);
    sweatParticleSystem->Play();
    Tremble(.55f);
    co_await Delay(.05);
  }
  engine::Instantiate(fallingHandPrefab, node);
  co_await Delay(.5);
  Splat();
  co_await Delay(.05);
  scream->Stop();
}

void MinionFeedbacks::Splat() {
  fearShake.Kill();
  dustParticleSystem->Play();
  audioManager->Play(*sploshFX);
  sploshParticleSystem->Play();
  sweatParticleSystem->Stop();
  animator->SetTrigger("Death");
  minion->onSplat();
  if (const auto* splat = SpriteOdd::SelectSprite(deathSprites)) sprite->SetSprite(splat);
  if (minion->IsIntruder()) sprite->tint = deadMinionColor;
  textValue->node.SetWorldRotation(
      engine::Quaternion::Euler(55, 0, sprite->node.WorldRotation().EulerAngles().z));
  node.Need<engine::Group>().order = -2;  // under the feet of the others
}

void MinionFeedbacks::LoseAnimation() {
  StepForward();
  animator->SetTrigger("Lose");
  sprite->SetSprite(loseSprite);
  sweatParticleSystem->Play();
  fearShake = Tremble(5);
}

void MinionFeedbacks::VictoryAnimation(const engine::Sprite* winSprite) {
  animator->SetTrigger("Victory");
  if (winSprite) sprite->SetSprite(winSprite);
}

}  // namespace minigames::splat_things

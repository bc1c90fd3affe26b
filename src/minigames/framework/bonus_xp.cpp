#include "minigames/framework/bonus_xp.h"

#include "engine/rounding.h"
#include "engine/tween.h"

namespace minigames::framework {
using core::ActivityDifficulty;
using core::ActivitySpeed;

float BonusXpSettings::GetDifficultyMultiplier(ActivityDifficulty difficulty) const {
  switch (difficulty) {
    case ActivityDifficulty::Easy:
      return easyDifficultyMultiplier;
    case ActivityDifficulty::Medium:
      return mediumDifficultyMultiplier;
    case ActivityDifficulty::Hard:
      return hardDifficultyMultiplier;
  }
  return 0;
}

const BonusXpSettings::ActivitySpeedSettings* BonusXpSettings::GetActivitySpeedSettings(
    ActivitySpeed speed) const {
  switch (speed) {
    case ActivitySpeed::Infinite:
      return &infiniteSpeedSettings;
    case ActivitySpeed::Fast:
      return &fastSpeedSettings;
    case ActivitySpeed::Normal:
      return &normalSpeedSettings;
    case ActivitySpeed::Slow:
      return &slowSpeedSettings;
  }
  return nullptr;
}

const BonusXpSettings::ActivitySpeedSettings& BonusXpController::SpeedSettings() const {
  if (const auto* speed = settings->GetActivitySpeedSettings(state->speed)) return *speed;
  throw engine::NullReferenceException("There are no settings for speed " +
                                       std::to_string(int(state->speed)));
}

float BonusXpController::Progression() const {
  const bool isFast = state->speed == ActivitySpeed::Infinite || settings->useDefaultTime;
  return 1 - state->elapsed / (isFast ? state->defaultTime : state->time);
}

bool BonusXpController::HasBrainBonusXp() const {
  return settings->isXpBonusEnable && state->success && Progression() > BonusActivationThreshold();
}

int BonusXpController::GetMaxBrainBonus(int maxBrainBonus) const {
  return engine::Truncated(DifficultyMultiplier() * float(maxBrainBonus) * SpeedMultiplier());
}

int BonusXpController::GetBrainBonusXp(const BrainXpSettings& brainXpSettings) const {
  if (!HasBrainBonusXp()) return 0;
  const float above = 1 - (1 - Progression()) / (1 - BonusActivationThreshold());
  return engine::Truncated(settings->brainXpAmount.At(above) *
                           float(GetMaxBrainBonus(brainXpSettings.maxBrainBonus)));
}

// ---------------------------------------------------------------- the rocket

void BonusXpView::Awake() {
  bonusTextAnimator->node.Switch(false);
  rocketPathFollower->node.scale = {};
  rocketPathFollower->onArrived.Add(this, &BonusXpView::OnArrived);
}

engine::Task<void> BonusXpView::Animate() {
  engine::Tween::Scale(rocketPathFollower->node, 1, .1f);
  co_await engine::Delay(.1);
  rocketPathFollower->Launch(true);
  vfxRocket->Play();
  audioEventManager->Play(*bonusXpSfx);
}

void BonusXpView::OnArrived() {
  vfxRocket->Stop();
  rocketPathFollower->node.scale = {};
  const engine::Vector3 place = rocketPathFollower->node.WorldPosition();
  vfxExplode->node.SetWorldPosition(place);
  bonusTextAnimator->node.SetWorldPosition(place);
  vfxExplode->Play();
  ShowText();
}

engine::Task<void> BonusXpView::ShowText() {
  bonusTextAnimator->node.Switch(true);
  bonusTextAnimator->SetTrigger("show");
  co_await engine::Delay(2);
  bonusTextAnimator->node.Switch(false);
}

std::vector<int> GetBrainBonuses(const std::vector<core::ActivityResult>& steps,
                                 const BonusXpControllerFactory& factory,
                                 const BrainXpSettings& brainXpSettings) {
  std::vector<int> bonuses;
  for (auto& step : steps) {
    const int bonus = factory.Create(step.activityState)->GetBrainBonusXp(brainXpSettings);
    if (bonus > 0) bonuses.push_back(bonus);
  }
  return bonuses;
}

}  // namespace minigames::framework

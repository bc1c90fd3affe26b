// What a fast right answer earns beside the brains of its stage, and how the child hears of it.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "core/activities/activity_controller.h"
#include "core/stages/stage_result.h"
#include "engine/animator.h"
#include "engine/curve.h"
#include "engine/particle_effect.h"
#include "minigames/framework/path_follower_2d.h"

namespace minigames::framework {

struct BonusXpSettings : app::Asset {
  struct ActivitySpeedSettings {
    float activationThreshold = .5f;  // the share of time that must be left
    float speedCoefficient = 1;
  };

  bool useDefaultTime = true;  // measured against the time of a fast round
  bool isXpBonusEnable = true;
  float easyDifficultyMultiplier = 1, mediumDifficultyMultiplier = 1.2f,
        hardDifficultyMultiplier = 1.4f;
  ActivitySpeedSettings fastSpeedSettings, normalSpeedSettings, slowSpeedSettings,
      infiniteSpeedSettings;
  engine::Curve
      brainXpAmount;  // the part of the bonus by how far above the threshold the answer was

  float GetDifficultyMultiplier(core::ActivityDifficulty difficulty) const;
  /// None for a speed that doesn't exist.
  const ActivitySpeedSettings* GetActivitySpeedSettings(core::ActivitySpeed speed) const;
};

struct BrainXpSettings : app::Asset {
  int loseDefaultBrainGain = 10, winDefaultBrainGain = 100, maxBrainBonus = 10,
      winStepBrainGain = 10;
  int GetDefaultBrainAmount(bool success) const {
    return success ? winDefaultBrainGain : loseDefaultBrainGain;
  }
};

/// Judges one round.
class BonusXpController : public engine::Object {
 public:
  explicit BonusXpController(std::shared_ptr<core::ActivityState> state)
      : state(std::move(state)) {}

  const core::ActivityState& State() const { return *state; }
  float DifficultyMultiplier() const {
    return settings->GetDifficultyMultiplier(state->difficulty);
  }
  float SpeedMultiplier() const { return SpeedSettings().speedCoefficient; }
  float BonusActivationThreshold() const { return SpeedSettings().activationThreshold; }
  /// The share of time that was left.
  float Progression() const;
  bool HasBrainBonusXp() const;
  int GetMaxBrainBonus(int maxBrainBonus) const;
  int GetBrainBonusXp(const BrainXpSettings& brainXpSettings) const;

 private:
  const BonusXpSettings::ActivitySpeedSettings& SpeedSettings() const;

  engine::Inject<BonusXpSettings> settings;
  std::shared_ptr<core::ActivityState> state;
};
using BonusXpControllerFactory =
    engine::Factory<BonusXpController, std::shared_ptr<core::ActivityState>>;

/// What the steps of a run bring, without those that bring nothing.
std::vector<int> GetBrainBonuses(const std::vector<core::ActivityResult>& steps,
                                 const BonusXpControllerFactory& factory,
                                 const BrainXpSettings& brainXpSettings);

/// A rocket brings the news.
class BonusXpView : public engine::Component {
 public:
  // ---- set by the scene
  PathFollower2D* rocketPathFollower = nullptr;
  engine::ParticleEffect *vfxRocket = nullptr, *vfxExplode = nullptr;
  engine::Animator* bonusTextAnimator = nullptr;  // knows "show"
  std::shared_ptr<app::AudioEvent> bonusXpSfx;

  engine::Task<void> Animate();
  engine::Task<void> DisplayBonus() { return Animate(); }
  void Awake() override;

 private:
  void OnArrived();
  engine::Task<void> ShowText();

  engine::Inject<app::IAudioEventManager> audioEventManager;
};

}  // namespace minigames::framework

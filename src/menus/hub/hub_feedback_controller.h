// Replays what the child has earned since it was here last, then shows it what to do next.
#pragma once

#include "app/analytics/analytics.h"
#include "app/application_settings.h"
#include "menus/commands/progression_commands.h"
#include "menus/hub/hub_loader_animation.h"
#include "menus/hub/hub_star_spawner.h"
#include "menus/rewards/hub_brain_spawner.h"
#include "menus/rewards/reward_view_controller.h"
#include "modes/challenge/challenge_mode.h"
#include "modes/training/training_mode_progression.h"

namespace menus::hub {

class HubFeedbackController : public engine::Component {
 public:
  // ---- set by the scene
  engine::Node* blockScreenImage = nullptr;  // keeps touches from the hub while banners come
  rewards::HubBrainSpawner* hubBrainSpawner = nullptr;
  HubStarSpawner* hubStarSpawner = nullptr;
  rewards::RewardViewController* rewardViewController = nullptr;
  float playOnStartDelay = 1;  // seconds

  engine::Task<void> PlayFeedback(double delay);
  engine::Task<void> SpawnBrains(engine::Token cancellationToken = {});
  /// For those who test the game.
  engine::Task<void> LevelUpTest();

  void Start() override;

 private:
  /// Nothing else can be done until the child has trained for the first time.
  bool ForceTrainingMode(int challengeIndex) const;

  engine::Inject<app::IAnalytics> analytics;
  engine::Inject<commands::AddBrainLevelCommand> addBrainLevelCommand;
  engine::Inject<HubLoaderAnimation> loaderAnimation;
  engine::Inject<modes::training::TrainingModeProgression> trainingModeProgression;
  engine::Inject<modes::challenge::ChallengeMode> challengeMode;
  engine::Inject<app::ApplicationSettings> applicationSettings;
  engine::InjectOptional<core::BrainProgressBarViewState> brainProgressBarViewState;
};

}  // namespace menus::hub

// Changes what a child has learnt and earned, for those who test the game. Those that end with the
// hub give its loading back: an error of that is logged, and what has changed stays.
#pragma once

#include "app/commands/command.h"
#include "app/profiles/profile_session_manager.h"
#include "app/scene_context_loader.h"
#include "core/inventories/inventory.h"
#include "core/progression/brain_progress_bar_view_state.h"
#include "core/progression/multiplication_fact_table_view_data.h"
#include "core/progression/progression_multiplication_table.h"
#include "core/progression/rewards.h"
#include "core/progression/tracking/progression_tracking_data.h"
#include "modes/challenge/challenge_menu_view_data.h"
#include "modes/challenge/challenge_mode_controller.h"
#include "modes/training/training_mode_progression.h"

namespace menus::commands {
using app::ICommand;
using engine::Inject;
using engine::Task;
using engine::Token;

/// One brain level up, at most to the last one.
class AddBrainLevelCommand : public engine::Object, public ICommand {
 public:
  Task<void> Execute(Token cancellation = {}, Progress progress = {}) override;

 private:
  Inject<core::IProgressionMultiplicationTable> progression;
  Inject<core::BrainLevelCollection> levelCollection;
};

/// The same, seen in the hub.
class LevelUpCommand : public engine::Object, public ICommand {
 public:
  Task<void> Execute(Token cancellation = {}, Progress progress = {}) override;

 private:
  Inject<core::IProgressionMultiplicationTable> progression;
  Inject<core::BrainLevelCollection> levelCollection;
  Inject<app::ISceneContextLoader> sceneContextLoader;
};

/// The child begins anew. All is cleared when the call returns; then the profile opens again.
class ResetProgressionCommand : public engine::Object, public ICommand {
 public:
  Task<void> Execute(Token cancellation = {}, Progress progress = {}) override;
  /// The same for whoever opens another screen anyway: the profile stays open.
  void ClearAll();

 private:
  Inject<app::IProfileSessionManager> profileSessionManager;
  Inject<core::IProgressionMultiplicationTable> progression;
  Inject<core::IProgressionTrackingData> progressionTrackingData;
  Inject<modes::challenge::ChallengeMenuViewData> challengeMenuViewData;
  Inject<modes::challenge::ChallengeMode> challengeMode;
  Inject<core::BrainProgressBarViewState> brainProgressBarState;
  Inject<core::RewardCollection> rewardCollection;
  Inject<core::MultiplicationFactTableViewData> tableViewData;
  Inject<core::BrainLevelCollection> levelCollection;
  Inject<modes::training::TrainingModeProgression> trainingModeProgression;
  Inject<core::Inventory> inventory;
  Inject<core::IActivityPlayInfoCollection> activityPlayInfo;
};

/// All that can be earned, and every table.
class UnlockAllRewardsCommand : public engine::Object, public ICommand {
 public:
  Task<void> Execute(Token cancellation = {}, Progress progress = {}) override;

 private:
  void Give(core::Item& item);

  Inject<core::IProgressionMultiplicationTable> progression;
  Inject<core::Inventory> inventory;
  Inject<core::BrainLevelCollection> levelCollection;
  Inject<core::RewardCollection> rewardCollection;
  Inject<core::BrainProgressBarViewState> brainViewState;
  Inject<app::ISceneContextLoader> sceneContextLoader;
  Inject<modes::training::TrainingModeProgression> trainingModeProgression;
};

/// Begins anew, with rewards in another order.
class ShuffleRewardsCommand : public engine::Object, public ICommand {
 public:
  Task<void> Execute(Token cancellation = {}, Progress progress = {}) override;

 private:
  Inject<ResetProgressionCommand> resetProgressionCommand;
  Inject<core::RewardCollection> rewardCollection;
};

class WinChallengeCommand : public engine::Object, public ICommand {
 public:
  Task<void> Execute(Token cancellation = {}, Progress progress = {}) override;

 private:
  Inject<modes::challenge::ChallengeModeController> challengeController;
};

// ---------------------------------------------------------------- as assets

using ResetProgressionCommandScriptable = app::CommandAsset<ResetProgressionCommand>;
using LevelUpCommandScriptableObject = app::CommandAsset<LevelUpCommand>;
using UnlockAllRewardsCommandScriptableObject = app::CommandAsset<UnlockAllRewardsCommand>;
using ShuffleRewardsCommandScriptable = app::CommandAsset<ShuffleRewardsCommand>;
using WinChallengeCommandScriptable = app::CommandAsset<WinChallengeCommand>;

}  // namespace menus::commands

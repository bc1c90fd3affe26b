// Plays training: the challenges of a table, and endless runs. Each begins with the table's sheet
// and ends in the training menu.
#pragma once

#include "app/storage/data_storage_manager.h"
#include "core/activities/activity_multiplication_table.h"
#include "core/progression/progression_storer.h"
#include "core/progression/tracking/progression_tracker.h"
#include "minigames/framework/bonus_xp.h"
#include "modes/play_stage.h"
#include "modes/training/training_mode_progression.h"

namespace modes::training {

/// One for each profile.
class TrainingModeController : public engine::Object, public core::ISubStageFactory {
 public:
  /// How many brains the menu lets fly, and from where: a challenge, or the endless run.
  using TrainingModeSequenceCompleteEvent =
      engine::Event<int /*brainGain*/, int /*challenge*/, bool /*isInfiniteSequence*/>;

  engine::Event<> onPlay;  // before anything is shown
  /// A challenge was won for the first time, or an endless run of one table has ended. The menu is
  /// open again.
  TrainingModeSequenceCompleteEvent onTrainingModeSequenceComplete;
  bool simulateMenuBehaviors = false;  // for testers: play nothing, and win

  /// Nobody needs to wait for these. An error opens the menu again and is logged; a child that
  /// leaves changes nothing.
  engine::Task<void> PlayChallenge(int table, int challengeNumber);
  engine::Task<void> PlayInfiniteMode(int table);
  /// Over all tables.
  engine::Task<void> PlayInfiniteMode();

  /// One fact and one mini-game for each step of a challenge.
  std::shared_ptr<core::Stage> GenerateChallengeStage(const core::Stage& ldStage);
  /// The same for a step of an endless run.
  std::shared_ptr<core::ManualSubStage> CreateSubStage(std::optional<int> table,
                                                       bool useAllMiniGames) override;

 private:
  using Activities = std::vector<core::Activity*>;
  using Table = std::optional<int>;  // none for an endless run over all

  engine::Task<void> Challenge(int table, int challengeNumber);
  engine::Task<void> InfiniteRun(Table table);
  /// The menu has animated out: nobody may be left on its empty screen.
  engine::Task<void> ReturnAfterError(engine::Task<void> run, Table table);

  // ---- the screens, one after the other
  engine::Task<void> ShowTableSheet(int table, std::vector<int> multipliers);
  engine::Task<void> PlayStageResult(int score, int brains, std::vector<int> bonusXp);
  engine::Task<void> ReturnToMenu(Table table);

  /// Those that the child has.
  Activities UnlockedActivities() const;
  /// Throws where the step leaves none.
  core::Activity& ChooseActivity(const core::ManualSubStage& step, core::Multiplication fact);
  /// Any of them that can ask it, if one can.
  core::Activity* FindCompatible(Activities activities, core::Multiplication fact);

  void AddBrains(int brains);
  /// Writes at once what the child is about to see.
  void Save();

  engine::Inject<app::ISceneContextLoader> sceneLoader;
  engine::Inject<TrainingModeProgression> trainingModeProgression;
  engine::Inject<core::RewardCollection> rewardCollection;
  engine::Inject<core::IActivityMultiplicationTable> activityTable;
  engine::Inject<core::IProgressionTracker> progressionDataGatherer;
  engine::Inject<core::IProgressionMultiplicationTable> progression;
  engine::Inject<core::BrainLevelCollection> levelCollection;
  engine::Inject<minigames::framework::BonusXpControllerFactory> bonusXpControllerFactory;
  engine::Inject<minigames::framework::BrainXpSettings, "Training"> brainXpSettings;
  engine::Inject<core::ProgressionStorer> progressionStorer;
  engine::Inject<app::storage::IDataStorageManager> dataStorageManager;
};

}  // namespace modes::training

// Plays challenges, and counts what they bring: a challenge asks what the chapter still wants, and
// its answers move facts, stars, brains and chapters.
//
//   challengeModeController->PlayChallenge().Ignore();  // it closes the hub, and opens it again
#pragma once

#include "app/scene_context_loader.h"
#include "app/storage/data_storage_manager.h"
#include "core/activities/activity_multiplication_table.h"
#include "core/activities/activity_play_info.h"
#include "core/progression/progression_bonus.h"
#include "core/progression/progression_storer.h"
#include "core/progression/tracking/progression_tracker.h"
#include "core/stages/stage_result.h"
#include "minigames/framework/bonus_xp.h"
#include "modes/challenge/challenge_mode_storer.h"

namespace modes::challenge {

/// One for each profile.
class ChallengeModeController : public engine::Object, public engine::IDispose {
 public:
  using Results = std::vector<core::ActivityResult>;

  engine::Event<> onFirstChallengeComplete;   // won, before the next one is raised
  engine::Event<bool> onChallengeComplete;    // whether it was won
  engine::Event<int> onChapterComplete;       // the table that the chapter was about, if it was one
  std::shared_ptr<core::Stage> currentStage;  // played until it is won, in place of new ones

  const ChapterCollection& Chapters() const { return challengeMode->Chapters(); }
  core::Chapter& Chapter() const { return challengeMode->Chapter(); }
  int ChapterIndex() const { return challengeMode->ChapterIndex(); }
  void SetChapterIndex(int to) { challengeMode->SetChapterIndex(to); }
  int ChallengeIndex() const { return challengeMode->ChallengeIndex(); }
  void SetChallengeIndex(int to) { challengeMode->SetChallengeIndex(to); }

  /// The next one, from the first card to the hub. A child that leaves it changes nothing, and the
  /// result is empty. An error is logged, and opens the hub again.
  engine::Task<std::shared_ptr<core::IStageResult>> PlayChallenge(engine::Token cancellation = {});
  /// For testers: as if all was answered, and none was a guess.
  void WinChallenge();

  /// How much of the chapter is done, from 0 to 1; no number if it wants nothing.
  float GetChapterProgression() const;
  bool IsChapterComplete() const;
  /// One further, whether it is complete or not.
  void LevelUpChapter();
  /// Leaves all that are complete; the last one lasts for ever.
  void UpdateChapter();

  // ---- the parts of a challenge

  /// One fact and one mini-game a step: what is open first, nothing more than twice.
  std::shared_ptr<core::Stage> GenerateStageForChallenge(core::Chapter& chapter);
  /// What the answers change in the facts.
  void ComputeProgressionFactGain(const Results& activityResults);
  /// What the end changes in everything else; then the child sees it, and comes to the hub.
  engine::Task<void> ComputeProgression(bool stageComplete, Results activityResults,
                                        bool playStageResult);
  /// Of those steps that bring any.
  std::vector<int> ComputeBonusBrainXp(const Results& activityResults) const {
    return minigames::framework::GetBrainBonuses(activityResults, *bonusXpControllerFactory,
                                                 *brainXpSettings);
  }
  /// Ends when the child wants to go on.
  engine::Task<void> PlayStageResult(bool success, int stars, int brains, int currentChallenge,
                                     std::vector<int> bonusXp);
  static Results GenerateFakeActivityResults(const core::Stage& stage);

  void Dispose() override { cancellationTokenSource.Cancel(); }

 private:
  engine::Task<std::shared_ptr<core::IStageResult>> Play(engine::Token cancellation);
  std::shared_ptr<core::Stage> Begin();
  engine::Task<void> LoadHub();
  void Gain(core::MultiplicationProgression& fact, const core::ActivityQuestionResult& question,
            const core::ActivityState& state, const core::Activity& activity);
  void Lose(core::MultiplicationProgression& fact, const core::ActivityQuestionResult& question,
            const core::ActivityState& state, const core::Activity& activity);
  bool IsOpen(const core::ChapterMultiplicationObjective& objective) const;

  engine::Inject<ChallengeMode> challengeMode;
  engine::Inject<app::ISceneContextLoader> sceneLoader;
  engine::Inject<core::IProgressionTracker> progressionDataGatherer;
  engine::Inject<core::IProgressionBonusMultiplicationTable> progressionBonus;
  engine::Inject<core::IProgressionMultiplicationTable> progression;
  engine::Inject<core::IActivityMultiplicationTable> activityTable;
  engine::Inject<core::IActivityPlayInfoCollection> activityPlayInfo;
  engine::Inject<core::RewardCollection> rewardCollection;
  engine::Inject<core::BrainLevelCollection> levelCollection;
  engine::Inject<minigames::framework::BonusXpControllerFactory> bonusXpControllerFactory;
  engine::Inject<minigames::framework::BrainXpSettings, "Challenge"> brainXpSettings;
  engine::Inject<core::ProgressionStorer> progressionStorer;
  engine::Inject<ChallengeModeStorer> challengeStorer;
  engine::Inject<app::storage::IDataStorageManager> dataStorageManager;
  engine::CancellationSource cancellationTokenSource;  // of the one that is played
};

}  // namespace modes::challenge

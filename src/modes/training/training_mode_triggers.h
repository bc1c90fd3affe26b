// Open training step by step as the child advances through challenges.
#pragma once

#include "modes/challenge/challenge_mode_controller.h"
#include "modes/training/training_mode_controller.h"

namespace modes::training {

/// The first won challenge opens the first table, and chapters about one table open theirs.
class TrainingModeUnlockTableTrigger : public engine::Object,
                                       public engine::IInitialize,
                                       public engine::IDispose {
 public:
  /// Also opens what the child has passed already: after its progress was loaded.
  void Initialize() override;
  void Dispose() override;

 private:
  void UnlockMissedTables();
  void OnFirstChallengeComplete() { Unlock(1); }
  void OnChapterComplete(int table);
  void Unlock(int table) { trainingModeProgression->GetTable(table).SetUnlocked(true); }

  engine::Inject<challenge::ChallengeModeController> challengeModeController;
  engine::Inject<TrainingModeProgression> trainingModeProgression;
};

/// After a lost challenge the hub points the child to training, until it has trained or won.
class TrainingModeFocusTrigger : public engine::Object,
                                 public engine::IInitialize,
                                 public engine::IDispose {
 public:
  void Initialize() override;
  void Dispose() override;

 private:
  void OnChallengeComplete(bool isChallengeWon) {
    trainingModeProgression->SetIsTrainingModeFocused(!isChallengeWon);
  }
  void OnSequenceCompleted(int, int, bool) {
    trainingModeProgression->SetIsTrainingModeFocused(false);
  }

  engine::Inject<challenge::ChallengeModeController> challengeModeController;
  engine::Inject<TrainingModeController> trainingModeController;
  engine::Inject<TrainingModeProgression> trainingModeProgression;
};

}  // namespace modes::training

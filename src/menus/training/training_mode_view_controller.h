// The training menu: choose a table, then a challenge.
#pragma once

#include "menus/training/training_mode_loader_animation.h"
#include "modes/training/training_menu_settings.h"
#include "modes/training/training_mode_controller.h"

namespace menus::training {

class TrainingModeViewController : public engine::Component {
 public:
  using Settings = modes::training::TrainingMenuSettings;

  // ---- set by the scene
  TrainingModeLoaderAnimation* animation = nullptr;
  TrainingModeView* view = nullptr;
  TrainingModeChallengePanelViewController* challengePanelViewController = nullptr;
  TrainingModeChallengePanelInfiniteButton* challengeInfiniteModeButton = nullptr;
  std::shared_ptr<app::AudioEvent> music, musicMenuFadeInSnapshot;
  engine::InjectOr<Settings> settings;

  int CurrentTable() const { return currentTable; }

  void Awake() override;
  void Start() override;

 private:
  void OnTableSelection(int table);
  void OnChallengeSelection(int challengeNumber) { ChallengeSelectAsync(challengeNumber); }
  void OnChallengeInfiniteModeSelection() { InfiniteModeSelectionAsync(); }
  void OnInfiniteModeSelection();
  void OnPlay() { audioEventManager->StopAndDispose(*music); }
  void OnTrainingModeSequenceComplete(int amount, int challenge, bool isInfiniteSequence) {
    OnTrainingModeSequenceCompleteAsync(amount, challenge, isInfiniteSequence);
  }
  void OnFirstTablePanelFocus();

  /// The jars wait with what is new until no panel covers them.
  engine::Task<void> ShowAfterRun();
  engine::Task<void> ChallengeSelectAsync(int challengeNumber);
  engine::Task<void> InfiniteModeSelectionAsync();
  /// After a run that earned brains: the panel opens where the child has played.
  engine::Task<void> OnTrainingModeSequenceCompleteAsync(int amount, int challenge,
                                                         bool isInfiniteSequence);

  engine::Inject<modes::training::TrainingModeController> trainingModeController;
  engine::Inject<modes::training::TrainingModeProgression> trainingModeProgression;
  engine::Inject<app::IAudioEventManager> audioEventManager;
  int currentTable = 1;  // whose runs the panel's buttons start
};

}  // namespace menus::training

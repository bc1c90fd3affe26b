#include "menus/training/training_mode_view_controller.h"

namespace menus::training {
using engine::Task;
using Controller = TrainingModeViewController;

void TrainingModeViewController::Awake() {
  currentTable = settings->challengePanelTable;
  PlayIfNotPlaying(*audioEventManager, *music);
  view->onTableSelection.Add(this, &Controller::OnTableSelection);
  view->onInfiniteModeSelection.Add(this, &Controller::OnInfiniteModeSelection);
  view->SetInfiniteModeHighScoreText(
      std::to_string(trainingModeProgression->infiniteModeHighScore));
  challengePanelViewController->invisibleOnStart = true;
  challengePanelViewController->onChallengeSelection.Add(this, &Controller::OnChallengeSelection);
  challengeInfiniteModeButton->onInfiniteModeSelection.Add(
      this, &Controller::OnChallengeInfiniteModeSelection);
  trainingModeController->onTrainingModeSequenceComplete.Add(
      this, &Controller::OnTrainingModeSequenceComplete);
  trainingModeController->onPlay.Add(this, &Controller::OnPlay);
}

void TrainingModeViewController::Start() {
  if (settings->isChallengePanelEnableOnStart)
    ShowAfterRun();
  else
    animation->Show(true);
}

Task<void> TrainingModeViewController::ShowAfterRun() {
  challengePanelViewController->onFirstFocusLoss.Add(this, &Controller::OnFirstTablePanelFocus);
  co_await animation->Show(false);
  if (!challengePanelViewController->Visible()) OnFirstTablePanelFocus();
}

void TrainingModeViewController::OnFirstTablePanelFocus() {
  if (!animation->IsLeaving()) view->TriggerTransitionAnimations();
}

void TrainingModeViewController::OnTableSelection(int table) {
  currentTable = table;
  challengePanelViewController->Display(trainingModeProgression->GetTable(table));
}

Task<void> TrainingModeViewController::ChallengeSelectAsync(int challengeNumber) {
  co_await animation->Animate();
  trainingModeController->PlayChallenge(currentTable, challengeNumber);
}

Task<void> TrainingModeViewController::InfiniteModeSelectionAsync() {
  co_await animation->Animate();
  trainingModeController->PlayInfiniteMode(currentTable);
}

void TrainingModeViewController::OnInfiniteModeSelection() {
  if (animation->Close()) trainingModeController->PlayInfiniteMode();
}

Task<void> TrainingModeViewController::OnTrainingModeSequenceCompleteAsync(
    int amount, int challenge, bool isInfiniteSequence) {
  co_await engine::Delay(.05);
  audioEventManager->Play(*musicMenuFadeInSnapshot);
  OnTableSelection(settings->challengePanelTable);
  co_await engine::Delay(.3);
  co_await challengePanelViewController->SpawnBrains(amount, challenge, isInfiniteSequence);
}

}  // namespace menus::training

#include "menus/training/training_mode_challenge_panel_view_controller.h"

namespace menus::training {

void TrainingModeChallengePanelViewController::Start() {
  View::Start();
  for (auto* one : challengeButtons)
    one->button->onClick.Add(this, [this, one] { onChallengeSelection(one->challengeNumber); });
  OnVisibleChange().Add(this, &TrainingModeChallengePanelViewController::OnFocusLoss);
}

void TrainingModeChallengePanelViewController::Display(
    modes::training::TrainingModeTableProgression& tableProgression) {
  const size_t count = tableProgression.challenges.size();
  for (size_t i = 0; i < challengeButtons.size(); i++) challengeButtons[i]->node.Switch(i < count);
  if (!Visible()) SetVisible(true);
  currentTable->text = std::to_string(tableProgression.TableNumber());
  bool isLocked = false;
  for (size_t i = 0; i < count; i++) {
    auto& button = *challengeButtons.at(i);
    auto& challenge = tableProgression.GetChallenge(button.challengeNumber);
    button.view->submergedBrain->table = tableProgression.TableNumber();
    button.Display(challenge, isLocked);
    isLocked |= !challenge.Completed();
  }
  infiniteModeButton->Display(!isLocked, tableProgression.InfiniteModeHighScore(),
                              tableProgression.GetTableProgressionLevel(),
                              tableProgression.IsInfiniteButtonSeen());
  if (isLocked || tableProgression.IsInfiniteButtonSeen()) return;
  tableProgression.SetIsInfiniteButtonSeen(true);
  progression->Refresh();
}

engine::Task<void> TrainingModeChallengePanelViewController::SpawnBrains(int amount, int challenge,
                                                                         bool isInfiniteSequence) {
  engine::Ref<engine::Node> origin;
  if (isInfiniteSequence) origin = *infiniteModeButton->spawnOrigin;
  for (auto* one : challengeButtons)
    if (!origin && one->challengeNumber == challenge) origin = one->node;
  co_await engine::Delay(.1);
  feedbackController->GainBrains(amount, origin);
}

void TrainingModeChallengePanelViewController::OnFocusLoss(app::IView&) {
  if (Visible()) return;
  if (!std::exchange(hasLostFirstFocus, true)) onFirstFocusLoss();
  for (auto* one : challengeButtons) one->StopAnimations();
  infiniteModeButton->StopAnimations();
}

}  // namespace menus::training

#include "menus/hub/hub_feedback_controller.h"

namespace menus::hub {
using engine::Task;

void HubFeedbackController::Start() {
  analytics->LogEvent("Open Hub");
  PlayFeedback(playOnStartDelay);
}

bool HubFeedbackController::ForceTrainingMode(int challengeIndex) const {
  return challengeIndex >= 1 && applicationSettings->trainingModeEnabled &&
         !trainingModeProgression->GetTable(9).Unlocked();
}

Task<void> HubFeedbackController::PlayFeedback(double delay) {
  const int challengeIndex = challengeMode->ChallengeIndex();
  const bool forceTrainingMode = ForceTrainingMode(challengeIndex);
  const engine::Token leaving = loaderAnimation->Leaving();
  co_await engine::Delay(delay);
  co_await loaderAnimation->Show(challengeIndex, forceTrainingMode);
  if (challengeIndex >= 1 && !forceTrainingMode) {
    co_await SpawnBrains(leaving);
    if (leaving.Requested()) co_return;
    co_await hubStarSpawner->SpawnStars(leaving);
  }
  const bool isTrainingModeFocused =
      forceTrainingMode || trainingModeProgression->IsTrainingModeFocused();
  if (isTrainingModeFocused) co_await rewardViewController->GainTrainingMode();
  if (leaving.Requested()) co_return;
  co_await loaderAnimation->ButtonsNotice(isTrainingModeFocused, forceTrainingMode);
}

Task<void> HubFeedbackController::SpawnBrains(engine::Token cancellationToken) {
  {
    blockScreenImage->Switch(true);
    const engine::Finally done([this] { blockScreenImage->Switch(false); });
    const bool levelUp = co_await hubBrainSpawner->SpawnBrainsLevelUp({}, cancellationToken);
    co_await rewardViewController->PlayRewards(levelUp, cancellationToken);
  }
  co_await hubBrainSpawner->SpawnBrains();
  if (brainProgressBarViewState) brainProgressBarViewState->onChanged();
}

Task<void> HubFeedbackController::LevelUpTest() {
  co_await addBrainLevelCommand->Execute();
  co_await SpawnBrains();
}

}  // namespace menus::hub

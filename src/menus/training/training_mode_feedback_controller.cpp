#include "menus/training/training_mode_feedback_controller.h"

namespace menus::training {

engine::Task<void> TrainingModeFeedbackController::GainBrains(
    int amount, engine::Ref<engine::Node> spawnOrigin) {
  AddBrains(amount);
  const bool levelUp = co_await brainSpawner->SpawnBrainsLevelUp(spawnOrigin);
  if (levelUp) co_await rewardViewController->PlayRewards(levelUp);
  co_await brainSpawner->SpawnBrains(spawnOrigin);
  if (brainProgressBarViewState) brainProgressBarViewState->onChanged();
}

void TrainingModeFeedbackController::AddBrains(int amount) {
  progression->Brain().AddBrains(amount, *levelCollection);
  progressionStorer->Save();
  dataStorageManager->PersistChanges();
}

}  // namespace menus::training

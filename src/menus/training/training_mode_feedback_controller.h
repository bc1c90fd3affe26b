// Adds the brains that a run has brought, and lets them fly into their bar.
#pragma once

#include "app/storage/data_storage_manager.h"
#include "core/progression/progression_storer.h"
#include "menus/rewards/hub_brain_spawner.h"
#include "menus/rewards/reward_view_controller.h"

namespace menus::training {

class TrainingModeFeedbackController : public engine::Component {
 public:
  // ---- set by the scene
  rewards::RewardViewController* rewardViewController = nullptr;
  rewards::HubBrainSpawner* brainSpawner = nullptr;

  /// Nobody waits for it: the child may go on meanwhile.
  engine::Task<void> GainBrains(int amount, engine::Ref<engine::Node> spawnOrigin);

 private:
  /// They are the child's before the first one flies.
  void AddBrains(int amount);

  engine::Inject<core::IProgressionMultiplicationTable> progression;
  engine::Inject<core::BrainLevelCollection> levelCollection;
  engine::InjectOptional<core::BrainProgressBarViewState> brainProgressBarViewState;
  engine::Inject<core::ProgressionStorer> progressionStorer;
  engine::Inject<app::storage::IDataStorageManager> dataStorageManager;
};

}  // namespace menus::training

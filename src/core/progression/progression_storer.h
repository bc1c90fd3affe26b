// Keeps in the profile's store what a child has learnt, earned and unlocked.
#pragma once

#include "app/stateable.h"
#include "app/storage/storer.h"
#include "core/activities/activity_play_info.h"
#include "core/inventories/inventory.h"
#include "core/progression/brain_progress_bar_view_state.h"
#include "core/progression/multiplication_fact_table_view_data.h"
#include "core/progression/progression_multiplication_table.h"
#include "core/progression/tracking/progression_tracking_data.h"

namespace core {

class ProgressionStorer : public app::storage::Storer {
 public:
  static inline const std::string progressionDataKey = "progressionData",
                                  progressionTrackingDataKey = "progressionTrackingData",
                                  activityInfoDataKey = "activityInfoDataKey",
                                  inventoryDataKey = "inventoryData",
                                  multiplicationTableViewData = "multiplicationTableViewData",
                                  brainProgressBarViewDataKey = "brainProgressBarViewData";

  /// What is missing or can't be read begins anew.
  void Load() override;
  void Save() override;
  void SaveViewState();
  /// Also saves with each change of the inventory or the brains bar.
  void Initialize() override;
  void Dispose() override;
  /// Deletes the files of all profiles.
  engine::Task<void> ResetProgress();

 private:
  template <class State>
  void Load(const std::string& key, app::IStateable<State>& model);

  engine::Inject<app::IStateable<ProgressionMultiplicationTable>> progressionStateable;
  engine::Inject<app::IStateable<ProgressionTrackingData>> progressionTrackingDataStateable;
  engine::Inject<app::IStateable<InventoryData>> inventoryStateable;
  engine::Inject<app::IStateable<ActivityPlayInfoCollection>> activityPlayInfoStateable;
  engine::Inject<MultiplicationFactTableViewData> tableViewData;
  engine::Inject<BrainProgressBarViewState> brainProgressBarViewState;
  engine::Inject<BrainLevelCollection> levelCollection;
  engine::Inject<Inventory> inventory;
};

}  // namespace core

// What all screens of a profile share of the learner.
#pragma once

#include "core/activities/activity_multiplication_table.h"
#include "core/activities/activity_play_info.h"
#include "core/inventories/inventory.h"
#include "core/progression/progression_bonus.h"
#include "core/progression/progression_multiplication_table.h"
#include "core/progression/tracking/progression_tracking_data.h"

namespace core {

/// The models are the profile's own. What the game is made of is the same for all.
class ProgressionInstaller : public engine::Object {
 public:
  std::shared_ptr<Inventory> inventory = MakeInventory();
  std::shared_ptr<ProgressionMultiplicationTableScriptableObject> progressionMultiplicationTable =
      Make<ProgressionMultiplicationTableScriptableObject>();
  std::shared_ptr<ProgressionBonusMultiplicationTableScriptableObject>
      progressionBonusMultiplicationTable = MakeProgressionBonus();
  std::shared_ptr<ProgressionTrackingDataScriptableObject> progressionTrackingData =
      Make<ProgressionTrackingDataScriptableObject>();
  std::shared_ptr<ActivityMultiplicationTableScriptableObject> activityMultiplicationTable =
      MakeActivityMultiplicationTable(GetActivities());
  std::shared_ptr<ActivityPlayInfoCollectionScriptable> activityPlayInfoCollection =
      Make<ActivityPlayInfoCollectionScriptable>();

  void InstallBindings(engine::Container& container);

 private:
  /// With room for all that rewards bring.
  static std::shared_ptr<Inventory> MakeInventory();
};

class ProgressionTrackingInstaller : public engine::Object {
 public:
  /// Bound where no other is.
  std::shared_ptr<ProgressionTrackingDataScriptableObject> progressionTrackingData =
      Make<ProgressionTrackingDataScriptableObject>();

  void InstallBindings(engine::Container& container);
};

}  // namespace core

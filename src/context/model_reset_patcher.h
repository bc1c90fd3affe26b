// Gives each profile fresh models before its own are loaded: nothing of another child is left.
#pragma once

#include "app/stateable.h"
#include "core/activities/activity_play_info.h"
#include "core/inventories/inventory.h"
#include "core/modes/challenge_mode_data.h"
#include "core/modes/training_mode_progression_data.h"
#include "core/progression/progression_multiplication_table.h"
#include "core/progression/tracking/progression_tracking_data.h"

namespace context {

/// Those that are bound.
class ModelResetPatcher : public engine::Object, public engine::IInitialize {
 public:
  void Initialize() override {
    Reset(progression);
    Reset(progressionTracking);
    Reset(inventory);
    Reset(activityPlayInfo);
    Reset(challengeMode);
    Reset(trainingMode);
  }

 private:
  template <class State>
  using Model = engine::InjectOptional<app::IStateable<State>>;
  template <class State>
  static void Reset(const Model<State>& model) {
    if (model) SetDefaultState(*model);
  }

  Model<core::ProgressionMultiplicationTable> progression;
  Model<core::ProgressionTrackingData> progressionTracking;
  Model<core::InventoryData> inventory;
  Model<core::ActivityPlayInfoCollection> activityPlayInfo;
  Model<core::ChallengeModeData> challengeMode;
  Model<core::TrainingModeProgressionData> trainingMode;
};

}  // namespace context

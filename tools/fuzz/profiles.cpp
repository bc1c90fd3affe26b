// Whatever stands in a profile's file, it is refused with an error, or it is written so that it
// reads back the same, and its commit is as far as itself.
#include <cstdlib>

#include "app/versions/app_version.h"
#include "context/profile_state_manager.h"
#include "core/inventories/inventory.h"
#include "core/modes/challenge_mode_data.h"
#include "core/modes/training_mode_progression_data.h"
#include "core/progression/brain_progress_bar_view_state.h"
#include "core/progression/multiplication_fact_table_view_data.h"
#include "core/progression/progression_multiplication_table.h"

using app::storage::DataPersistenceObjectModel;

/// A class of records is known once the program uses it.
template <class... Records>
static bool Know() {
  (std::make_shared<Records>(), ...);
  return true;
}
static const bool areKnown =
    Know<app::AppVersion, core::BrainProgressBarViewState, core::ChallengeModeData,
         core::InventoryData, core::MultiplicationFactTableViewData,
         core::ProgressionMultiplicationTable, core::TrainingModeProgressionData>();

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  if (!areKnown) abort();
  DataPersistenceObjectModel model;
  try {
    engine::ReadJson(std::string(data, data + size), model);
  } catch (const engine::Exception&) {
    return 0;
  }
  const std::string written = engine::ToJson(model);
  auto again = engine::FromJson<DataPersistenceObjectModel>(written);
  if (engine::ToJson(again) != written) abort();
  try {
    const context::ProfileCommit one(model), other(again);
    if (one.CompareTo(other) != 0) abort();
  } catch (const engine::Exception&) {  // a record of another class
  }
  return 0;
}

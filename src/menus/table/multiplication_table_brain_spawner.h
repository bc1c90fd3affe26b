// A completed table pays brains: they fly from its gems into the chest.
#pragma once

#include "core/progression/progression_multiplication_table.h"
#include "menus/table/multiplication_fact_table_view.h"
#include "minigames/framework/flying_item_spawner.h"

namespace menus::table {

class MultiplicationTableBrainSpawner : public engine::Component {
 public:
  struct Settings {
    std::vector<int> eachLevelGainBrain{1, 2, 3};  // of each gem; the last one also beyond
  };

  // ---- set by the scene
  minigames::framework::FlyingItemSpawner* spawner = nullptr;
  int spawnDelay = 100, eachViewSpawnDelay = 70;  // milliseconds
  Settings settings;

  /// Credits them at once, and ends when the last one has arrived.
  engine::Task<void> SpawnBrains(int level, MultiplicationFactTableView::Line views);

 private:
  engine::Inject<core::IProgressionMultiplicationTable> progression;
  engine::Inject<core::BrainLevelCollection> levelCollection;
};

}  // namespace menus::table

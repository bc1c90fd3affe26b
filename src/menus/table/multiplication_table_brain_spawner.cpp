#include "menus/table/multiplication_table_brain_spawner.h"

#include "engine/loop.h"

namespace menus::table {
using engine::Delay;

engine::Task<void> MultiplicationTableBrainSpawner::SpawnBrains(
    int level, MultiplicationFactTableView::Line views) {
  const auto& gains = settings.eachLevelGainBrain;
  const int count = gains.at(std::min(level, int(gains.size())) - 1);
  auto& brain = progression->Brain();
  brain.AddBrains(count * int(views.size()), *levelCollection);
  brain.origin = core::BrainProgression::SpawnOrigin::Pythagor;
  co_await Delay(spawnDelay / 1000.);
  for (auto* view : views) {
    const auto flight = spawner->Spawn(view->node, count, nullptr);
    if (view == views.back())
      co_await flight;
    else
      co_await Delay(eachViewSpawnDelay / 1000.);
  }
}

}  // namespace menus::table

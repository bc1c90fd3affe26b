#include "app/installer.h"
#include "core/progression/brain_progression_analytics.h"
#include "core/progression/default_inventory_items.h"
#include "core/progression/progression_installers.h"
#include "core/progression/progression_storer.h"
#include "core/progression/tracking/progression_analytics_tracker.h"

namespace core {
using app::IStateable;
using engine::IInitialize;

std::shared_ptr<Inventory> ProgressionInstaller::MakeInventory() {
  engine::OrderedMap<std::shared_ptr<ItemType>, std::vector<std::shared_ptr<Item>>> items;
  for (auto& reward : GetRewards().rewards)
    for (auto& item : reward->items) items[item->itemType].push_back(item);
  auto inventory = Make<Inventory>();
  inventory->name = "Inventory";
  for (auto& [type, all] : items) inventory->AddLayer(type, all);
  return inventory;
}

void ProgressionInstaller::InstallBindings(engine::Container& container) {
  container.Bind<IInitialize, IStateable<InventoryData>>(inventory);
  container.Bind<IProgressionMultiplicationTable, IMultiplicationTable<MultiplicationProgression>,
                 IStateable<ProgressionMultiplicationTable>>(progressionMultiplicationTable);
  container.Bind<IProgressionBonusMultiplicationTable,
                 IMultiplicationTable<MultiplicationProgressionBonus>>(
      progressionBonusMultiplicationTable);
  container.Bind<IProgressionTrackingData, IStateable<ProgressionTrackingData>>(
      progressionTrackingData);
  container.Bind<IActivityMultiplicationTable, IMultiplicationTable<ActivitySettings>,
                 IStateable<ActivityMultiplicationTableData>>(activityMultiplicationTable);
  container.Bind<IActivityPlayInfoCollection, IStateable<ActivityPlayInfoCollection>>(
      activityPlayInfoCollection);
  container.Bind(GetRewards());
  container.Bind(GetBrainLevels());
  container.Bind(GetActivities());
}

void ProgressionTrackingInstaller::InstallBindings(engine::Container& container) {
  if (!container.Has<IProgressionTrackingData>())
    container.Bind<IProgressionTrackingData>(progressionTrackingData);
  container.BindNew<ProgressionAnalyticsTracker, IProgressionTracker>();
}

/// In the order in which they start: the child's own is loaded, then follows what builds on it.
app::Installer DescribeProgression() {
  return {.profile = [](engine::Container& container) {
    container.Install<ProgressionInstaller>();
    container.Bind(std::make_shared<MultiplicationFactTableViewData>());
    container.Bind(std::make_shared<BrainProgressBarViewState>());
    container
        .BindNew<ProgressionStorer, IInitialize, engine::IDispose, app::IApplicationEventHandler>();
    container.BindNew<DefaultInventoryItemsInitializer, IInitialize>();
    container.Install<ProgressionTrackingInstaller>();
    container.BindNew<BrainProgressionAnalytics, IInitialize, engine::IDispose>();
  }};
}

}  // namespace core

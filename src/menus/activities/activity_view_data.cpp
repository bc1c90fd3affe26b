#include "menus/activities/activity_view_data.h"

namespace menus::activities {

void ActivityViewDataInstaller::InstallBindings(engine::Container& container) {
  if (activityViewDatas && !activityViewDatas->empty()) return;
  auto list = std::make_shared<ActivityViewDatas>();
  for (auto& reward : rewardCollection->Rewards())
    for (auto* item : reward->Activities()) {
      auto* entry = inventory->GetInventoryItem(*item);
      const bool isOwned = entry && entry->amount >= 1;
      list->push_back({item->activity, !isOwned});
      if (isOwned) entry->seen = true;
    }
  inventory->Refresh();
  container.Bind(list);
}

}  // namespace menus::activities

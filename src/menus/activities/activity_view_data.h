// What the menu of mini-games lists.
#pragma once

#include "core/inventories/inventory.h"
#include "core/progression/rewards.h"

namespace menus::activities {

struct ActivityViewData {
  std::shared_ptr<core::Activity> activity;
  bool disabled = false;  // the child doesn't own it yet
};
using ActivityViewDatas = std::vector<ActivityViewData>;

/// Lists all that rewards can bring, unless whoever opens the menu binds a list.
class ActivityViewDataInstaller : public engine::Object {
 public:
  void InstallBindings(engine::Container& container);

 private:
  engine::InjectOptional<core::RewardCollection> rewardCollection;
  engine::InjectOptional<core::Inventory> inventory;
  engine::InjectOptional<ActivityViewDatas> activityViewDatas;
};

}  // namespace menus::activities

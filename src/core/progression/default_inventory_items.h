// Gives each child what all children begin with.
#pragma once

#include "core/inventories/inventory.h"
#include "core/progression/rewards.h"

namespace core {

/// Gives only what is missing: it belongs after what loads the inventory.
class DefaultInventoryItemsInitializer : public engine::Object, public engine::IInitialize {
 public:
  void Initialize() override {
    if (rewardCollection->Rewards().empty())
      throw engine::InvalidOperationException("There is nothing to begin with");
    for (auto& item : rewardCollection->Rewards().front()->items)
      if (inventory->GetItemAmount(*item) < 1) inventory->AddItem(*item);
  }

 private:
  engine::Inject<RewardCollection> rewardCollection;
  engine::Inject<Inventory> inventory;
};

}  // namespace core

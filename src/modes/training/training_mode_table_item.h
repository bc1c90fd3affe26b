// The items that stand for training tables. The menu gives them as it shows a table.
#pragma once

#include "core/inventories/item.h"

namespace modes::training {

class TrainingModeTableItem : public core::Item {
 public:
  const engine::Sprite* icon = nullptr;
  engine::LocalizedText label, description;
  int table = 0;

  const engine::Sprite* Icon() const override { return icon; }
  engine::LocalizedText Label() const override { return label; }
  engine::LocalizedText Description() const override { return description; }
};

/// "Table1" to "Table10", in this order.
const std::vector<std::shared_ptr<TrainingModeTableItem>>& GetTableItems();

}  // namespace modes::training

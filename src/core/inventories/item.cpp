#include "core/inventories/item.h"

namespace core {

void ItemDatabase::Enable() {
  itemMap.clear();
  for (auto& item : *this)
    if (!itemMap.emplace(item->Id(), item).second)
      throw engine::ArgumentException("Two items are called " + item->Id());
}

Item& ItemDatabase::GetItem(const std::string& id) const {
  if (Item* item = TryGetItem(id)) return *item;
  throw engine::KeyNotFoundException("No item is called " + id);
}

Item* ItemDatabase::TryGetItem(const std::string& id) const {
  const auto item = itemMap.find(id);
  return item == itemMap.end() ? nullptr : item->second.get();
}

}  // namespace core

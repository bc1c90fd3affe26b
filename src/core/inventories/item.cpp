#include "core/inventories/item.h"

namespace core {

std::shared_ptr<ItemType> MakeItemType(std::string name) {
  auto type = engine::Object::Make<ItemType>();
  type->name = std::move(name);
  type->multiplicity = 1;
  type->slots = {{0, 0}};
  return type;
}

void ItemDatabase::Add(std::shared_ptr<Item> item) {
  if (TryGetItem(item->Id())) throw engine::ArgumentException("Two items are called " + item->Id());
  AssetCollection::Add(std::move(item));
}

Item& ItemDatabase::GetItem(const std::string& id) const {
  if (Item* item = TryGetItem(id)) return *item;
  throw engine::KeyNotFoundException("No item is called " + id);
}

Item* ItemDatabase::TryGetItem(const std::string& id) const {
  const auto item = std::ranges::find(begin(), end(), id, &Item::Id);
  return item == end() ? nullptr : item->get();
}

}  // namespace core

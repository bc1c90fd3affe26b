#include "core/inventories/inventory.h"

namespace core {
using engine::ArgumentException;
using engine::InvalidOperationException;

// ---------------------------------------------------------------- layers

template <class Matches>
InventoryLayer* Inventory::FindLayer(Matches matches) const {
  const auto layer = std::ranges::find_if(layers, [&](auto& layer) { return matches(*layer); });
  return layer == layers.end() ? nullptr : layer->get();
}

namespace {

auto IsCalled(const std::string& name) {
  return [&name](const InventoryLayer& layer) { return layer.Name() == name; };
}
auto IsFor(const ItemType& type) {
  return [&type](const InventoryLayer& layer) { return &layer.GetItemType() == &type; };
}
auto Holds(const Item& item) {
  return [&item](const InventoryLayer& layer) { return layer.ContainsItem(item); };
}

InvalidOperationException Unsupported(const Item& item) {
  return InvalidOperationException("No layers support " +
                                   (item.itemType ? item.itemType->name : " null") +
                                   " type for item " + item.Id());
}

}  // namespace

InventoryLayer& Inventory::GetLayer(const std::string& layerName) const {
  if (auto* layer = FindLayer(IsCalled(layerName))) return *layer;
  throw ArgumentException("No layers with name " + layerName);
}

InventoryLayer& Inventory::GetLayer(const ItemType& itemType) const {
  if (auto* layer = FindLayer(IsFor(itemType))) return *layer;
  throw InvalidOperationException("No layers support " + itemType.name + " item type");
}

InventoryLayer& Inventory::GetLayer(const Item& item) const {
  if (auto* layer = FindLayer(Holds(item))) return *layer;
  throw Unsupported(item);
}

InventoryLayer& Inventory::GetSupportedLayer(const Item& item) const {
  if (auto* layer = FindLayer([&](auto& layer) { return layer.Supports(item); })) return *layer;
  throw Unsupported(item);
}

bool Inventory::ContainsLayer(const std::string& layerName) const {
  return FindLayer(IsCalled(layerName));
}
bool Inventory::ContainsLayer(const ItemType& itemType) const { return FindLayer(IsFor(itemType)); }
bool Inventory::ContainsLayer(const Item& item) const { return FindLayer(Holds(item)); }

void Inventory::AddLayer(Slot slots, std::shared_ptr<ItemType> itemType) {
  if (ContainsLayer(*itemType))
    throw ArgumentException(
        engine::Format("Layer with item type {0} is already contained", itemType->name));
  layers.push_back(std::make_shared<InventoryLayer>(*this, slots, itemType));
  onLayerAdded(*itemType, slots);
}

void Inventory::AddLayer(std::shared_ptr<ItemType> itemType,
                         const std::vector<std::shared_ptr<Item>>& items) {
  if (!itemDatabase) itemDatabase = engine::Object::Make<ItemDatabase>();
  for (auto& item : items) itemDatabase->Add(item);
  AddLayer({int(items.size()), 1}, std::move(itemType));
}

void Inventory::RemoveLayer(const std::string& layerName) {
  auto* layer = FindLayer(IsCalled(layerName));
  if (!layer) throw ArgumentException("Layer " + layerName + " is not contained");
  RemoveLayer(*layer);
}

void Inventory::RemoveLayer(const ItemType& itemType) {
  auto* layer = FindLayer(IsFor(itemType));
  if (!layer) throw ArgumentException("Layer for item type " + itemType.name + " is not contained");
  RemoveLayer(*layer);
}

void Inventory::RemoveLayer(InventoryLayer& removed) {
  const auto itemType = removed.itemType;
  const Slot slots = removed.Slots();
  std::erase_if(layers, [&](auto& layer) { return layer.get() == &removed; });
  onLayerRemoved(*itemType, slots);
}

std::vector<ItemType*> Inventory::SupportedLayers() const {
  std::vector<ItemType*> types;
  for (auto& layer : layers) types.push_back(&layer->GetItemType());
  return types;
}

// ---------------------------------------------------------------- asking

InventoryItem* Inventory::GetInventoryItem(const Item& item) const {
  const auto* layer = FindLayer(Holds(item));
  return layer ? layer->GetInventoryItem(item) : nullptr;
}

Slot Inventory::GetItemSlot(const Item& item) const {
  const auto* entry = GetInventoryItem(item);
  return entry ? entry->position : InventoryLayer::slotNotFound;
}

Item* Inventory::GetItem(const ItemType& itemType, Slot slot) const {
  const auto* entry = GetLayer(itemType).GetInventoryItem(slot);
  return entry ? entry->item.get() : nullptr;
}

Item* Inventory::GetItem(const std::string& itemName) const {
  for (auto& layer : std::views::reverse(layers))
    for (auto* item : layer->Items())
      if (item->Id() == itemName) return item;
  return nullptr;
}

// ---------------------------------------------------------------- its state

void Inventory::ClearAmounts() {
  unknownItems.clear();
  for (auto& layer : layers) layer->ClearAmounts();
}

void Inventory::Initialize() {
  for (auto& layer : layers) layer->inventory = this;
}

void Inventory::SetState(std::shared_ptr<InventoryData> state) {
  ClearAmounts();
  std::map<Item*, size_t> restored;
  for (auto& record : state->items) {
    Item* item = itemDatabase ? itemDatabase->TryGetItem(record.item) : nullptr;
    auto* layer = item ? FindLayer([&](auto& layer) { return layer.Supports(*item); }) : nullptr;
    if (!layer) {
      engine::LogWarning("The stored item " + record.item + " has no place in " + name);
      unknownItems.push_back(record);
      continue;
    }
    try {
      layer->SetItem(*item, record.position, record.amount, record.seen, restored[item]++);
    } catch (const ArgumentException& error) {  // it is full, or has enough of them
      engine::LogWarning(error.what());
    }
  }
}

std::shared_ptr<InventoryData> Inventory::GetState() {
  data->items.clear();
  for (auto& layer : layers)
    for (auto& entry : layer->InventoryItems())
      data->items.push_back({entry->Name(), entry->position, entry->amount, false, entry->seen});
  std::ranges::copy(unknownItems, std::back_inserter(data->items));
  return data;
}

}  // namespace core

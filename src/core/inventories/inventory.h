// What a child owns: a layer for each item type.
#pragma once

#include "app/stateable.h"
#include "core/inventories/inventory_layer.h"
#include "engine/container.h"
#include "engine/record.h"

namespace core {

struct InventoryItemData {
  std::string item;
  Slot position;
  int amount = 0;
  bool selected = false, seen = false;
  template <class V>
  void Describe(V&& field) {
    field("item", item);
    field("position", position);
    field("amount", amount);
    field("selected", selected);
    field("seen", seen);
  }
};

struct InventoryData final : engine::Stored<InventoryData> {
  std::string name;
  std::vector<InventoryItemData> items;
  template <class V>
  void Describe(V&& field) {
    field("name", name);
    field("items", items);
  }
  /// For stores: the inventory refills its own record for the next profile.
  std::shared_ptr<InventoryData> Clone() const { return std::make_shared<InventoryData>(*this); }
};

class Inventory : public app::Asset,
                  public engine::IInitialize,
                  public app::IStateable<InventoryData> {
 public:
  using ItemDelegate = engine::Event<Item&, Slot, int>;  // where, and its amount
  using LayerDelegate = engine::Event<ItemType&, Slot>;  // and its size

  engine::Event<> onRefreshed;  // whoever has changed entries calls `Refresh` when it is done
  ItemDelegate onItemAmounted, onItemPositioned, onItemSelected, onItemRemoved;
  LayerDelegate onLayerAdded, onLayerRemoved;
  std::shared_ptr<ItemDatabase> itemDatabase;

  // ---- layers, by the name of their type, their type, or an item that they hold

  InventoryLayer& GetLayer(const std::string& layerName) const;
  InventoryLayer& GetLayer(const ItemType& itemType) const;
  InventoryLayer& GetLayer(const Item& item) const;
  /// The one whose type is the item's.
  InventoryLayer& GetSupportedLayer(const Item& item) const;
  bool ContainsLayer(const std::string& layerName) const;
  bool ContainsLayer(const ItemType& itemType) const;
  bool ContainsLayer(const Item& item) const;
  /// It needs as many cells as there are items of its type: restoring never takes one away.
  void AddLayer(Slot slots, std::shared_ptr<ItemType> itemType);
  /// With room for all items of that type, which are found by their ids from now on: a room calls
  /// it in its installer, before the child's own are loaded.
  void AddLayer(std::shared_ptr<ItemType> itemType,
                const std::vector<std::shared_ptr<Item>>& items);
  void RemoveLayer(const std::string& layerName);
  void RemoveLayer(const ItemType& itemType);
  void ClearLayer(const std::string& layerName) { GetLayer(layerName).Clear(); }
  void ClearLayer(const ItemType& itemType) { GetLayer(itemType).Clear(); }
  std::vector<ItemType*> SupportedLayers() const;
  Slot GetLayerSlots(const ItemType& layerType) const { return GetLayer(layerType).Slots(); }

  // ---- asking

  template <class Layer>
  const InventoryLayer::Entries& GetInventoryItems(const Layer& layer) const {
    return GetLayer(layer).InventoryItems();
  }
  template <class Layer>
  std::vector<Item*> GetItems(const Layer& layer) const {
    return GetLayer(layer).Items();
  }
  InventoryItem* GetInventoryItem(const Item& item) const;
  Slot GetItemSlot(const Item& item) const;
  Item* GetItem(const ItemType& itemType, Slot slot) const;
  /// Of the last layer that has one.
  Item* GetItem(const std::string& itemName) const;
  bool ContainsItem(const Item& item) const { return GetSupportedLayer(item).ContainsItem(item); }
  int GetItemAmount(const Item& item) const { return GetSupportedLayer(item).GetItemAmount(item); }

  // ---- changing, by the rules of the item's layer

  void AddItem(Item& item, int amount = 1) { GetSupportedLayer(item).AddItem(item, amount); }
  void AddItem(Item& item, Slot slot, int amount = 1) {
    GetSupportedLayer(item).AddItem(item, slot, amount);
  }
  void RemoveItem(Item& item, int amount = 1) { GetSupportedLayer(item).RemoveItem(item, amount); }
  void RemoveItem(Item& item, Slot slot, int amount = 1) {
    GetSupportedLayer(item).RemoveItem(item, slot, amount);
  }
  void DestroyItem(Item& item) { GetSupportedLayer(item).DestroyItem(item); }
  void SelectItem(Item& item) { GetSupportedLayer(item).SelectItem(item); }
  void SelectItem(Item& item, Slot position) { GetSupportedLayer(item).SelectItem(item, position); }
  void InitializeItem(Item& item, Slot slot, int amount = 1, bool seen = false) {
    GetSupportedLayer(item).SetItem(item, slot, amount, seen);
  }
  void ClearAmounts();
  void Refresh() { onRefreshed(); }

  // ---- its state

  void Initialize() override;
  /// Takes over what it can place; the rest is logged. Items that this program doesn't know stay in
  /// the record: a newer one has them.
  void SetState(std::shared_ptr<InventoryData> state) override;
  /// The same record each time.
  std::shared_ptr<InventoryData> GetState() override;

 private:
  template <class Matches>
  InventoryLayer* FindLayer(Matches matches) const;
  void RemoveLayer(InventoryLayer& layer);

  std::vector<std::shared_ptr<InventoryLayer>> layers;
  std::vector<InventoryItemData> unknownItems;
  const std::shared_ptr<InventoryData> data = std::make_shared<InventoryData>();
};

}  // namespace core

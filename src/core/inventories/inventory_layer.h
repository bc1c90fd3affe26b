// One layer of an inventory: the entries of one item type on a grid. It knows how many may be held
// and where they go.
#pragma once

#include "core/inventories/item.h"

namespace core {

class Inventory;

struct InventoryItem {
  std::shared_ptr<Item> item;
  int amount = 0;
  Slot position;
  bool selected = false, seen = false;

  const std::string& Name() const { return item->Id(); }
  bool OverlapsSlot(Slot slot) const;
  /// Any of them.
  bool OverlapsSlots(const std::vector<Slot>& slots) const { return OverlapsSlots({}, slots); }
  bool OverlapsSlots(Slot pivot, const std::vector<Slot>& slots) const;
  /// Marks those that it covers; the others stay as they are marked.
  void ComputeOverlappingSlots(Slot pivot, const std::vector<Slot>& slots,
                               std::vector<bool>& overlapping) const;
  void Clear();
};

/// Items are compared by identity. What breaks a rule throws and changes nothing, but for the entry
/// that a refused `AddItem` may leave with an amount of 0.
class InventoryLayer {
 public:
  static constexpr Slot slotNotFound{-1, -1};
  using Entries = std::vector<std::shared_ptr<InventoryItem>>;

  InventoryLayer(Inventory& inventory, Slot slots, std::shared_ptr<ItemType> itemType)
      : inventory(&inventory), slots(slots), itemType(std::move(itemType)) {}

  // ---- asking

  ItemType& GetItemType() const { return *itemType; }
  /// Columns and rows.
  Slot Slots() const { return slots; }
  const Entries& InventoryItems() const { return inventoryItems; }
  std::vector<Item*> Items() const;
  const std::string& Name() const { return itemType->name; }
  std::string FullName() const;

  bool Supports(const Item& item) const { return item.itemType == itemType; }
  bool ContainsItem(const Item& item) const { return GetInventoryItem(item) != nullptr; }
  /// The first of several; none where there is none.
  InventoryItem* GetInventoryItem(const Item& item) const;
  InventoryItem* GetInventoryItem(Slot slot) const;
  InventoryItem& GetInventoryItem(size_t index) const;
  /// As many as may be held.
  Entries GetInventoryItems(const Item& item) const;
  int GetInventoryItemCount(const Item& item) const { return int(GetInventoryItems(item).size()); }
  /// -1 for one that has no entry, where entries have amounts.
  int GetItemAmount(const Item& item) const;
  bool IsSlotAvailable(Slot slot) const;
  /// Row by row; `slotNotFound` where there is no room.
  Slot FindAvailableSlot(const Item& item) const;
  std::vector<Slot> FindAvailableSlots(const Item& item, int amount) const;
  /// The item's cells that others cover, if it stood there.
  std::vector<Slot> ComputeOverlappingSlots(const Item& item, Slot slot) const;

  // ---- changing

  void AddItem(Item& item, int amount = 1);
  void AddItem(Item& item, Slot slot, int amount = 1);
  void RemoveItem(Item& item, int amount = 1);
  void RemoveItem(Item& item, Slot slot, int amount = 1);
  void RemoveInventoryItem(size_t index, int amount = 1);
  void RemoveInventoryItem(InventoryItem& entry);
  void DestroyItem(Item& item);
  /// So many in all.
  void SetItemAmount(Item& item, int amount);
  void SetInventoryItemAmount(InventoryItem& entry, int amount);
  InventoryItem& CreateInventoryItem(Item& item, int amount = 1);
  InventoryItem& CreateInventoryItem(Item& item, Slot slot, int amount = 1);
  /// Restores one: without events, and by no rule but that an item has no more entries than it may.
  /// `number` tells its records apart; a taken place gives the next free one.
  void SetItem(Item& item, Slot slot, int amount, bool seen, size_t number = 0);
  [[noreturn]] void SelectItem(Item& item);
  void SelectItem(Item& item, Slot position);
  void SelectInventoryItem(InventoryItem& entry);
  void Clear() { inventoryItems.clear(); }
  void ClearAmounts();

 private:
  friend class Inventory;
  void AddStackable(Item& item, int amount, std::optional<Slot> slot);
  void AddSingle(Item& item, int amount);
  void AddSeveral(Item& item, int amount);
  [[noreturn]] void Exceeds(const Item& item) const;

  Inventory* inventory;
  Slot slots;
  std::shared_ptr<ItemType> itemType;
  Entries inventoryItems;
};

}  // namespace core

#include "core/inventories/inventory_layer.h"

#include "core/inventories/inventory.h"

namespace core {
using engine::ArgumentException;
using engine::Format;
using engine::InvalidOperationException;

// ---------------------------------------------------------------- one entry

bool InventoryItem::OverlapsSlot(Slot slot) const {
  return std::ranges::any_of(item->Slots(), [&](Slot own) { return position + own == slot; });
}

bool InventoryItem::OverlapsSlots(Slot pivot, const std::vector<Slot>& slots) const {
  return std::ranges::any_of(slots, [&](Slot slot) { return OverlapsSlot(pivot + slot); });
}

void InventoryItem::ComputeOverlappingSlots(Slot pivot, const std::vector<Slot>& slots,
                                            std::vector<bool>& overlapping) const {
  if (slots.size() != overlapping.size())
    throw ArgumentException("slots and overlapping must have same number of elements");
  for (size_t i = 0; i < slots.size(); i++)
    if (OverlapsSlot(pivot + slots[i])) overlapping[i] = true;
}

void InventoryItem::Clear() {
  amount = 0;
  seen = false;
}

// ---------------------------------------------------------------- asking

std::string InventoryLayer::FullName() const { return inventory->name + "/" + Name(); }

std::vector<Item*> InventoryLayer::Items() const {
  std::vector<Item*> items;
  for (auto& entry : inventoryItems) items.push_back(entry->item.get());
  return items;
}

InventoryItem* InventoryLayer::GetInventoryItem(const Item& item) const {
  for (auto& entry : inventoryItems)
    if (entry->item.get() == &item) return entry.get();
  return nullptr;
}

InventoryItem* InventoryLayer::GetInventoryItem(Slot slot) const {
  for (auto& entry : inventoryItems)
    if (entry->position == slot) return entry.get();
  return nullptr;
}

InventoryItem& InventoryLayer::GetInventoryItem(size_t index) const {
  if (index >= inventoryItems.size())
    throw ArgumentException(Format("Index {0} is out of bounds in layer {1}", index, FullName()));
  return *inventoryItems[index];
}

InventoryLayer::Entries InventoryLayer::GetInventoryItems(const Item& item) const {
  const int most = itemType->stackable ? 1 : item.Multiplicity();
  Entries entries;
  for (auto& entry : inventoryItems)
    if (entry->item.get() == &item && (most < 1 || int(entries.size()) < most))
      entries.push_back(entry);
  return entries;
}

int InventoryLayer::GetItemAmount(const Item& item) const {
  const bool hasAmount = itemType->stackable || (item.Multiplicity() == 1 && itemType->zeroable);
  if (!hasAmount) return GetInventoryItemCount(item);
  const auto* entry = GetInventoryItem(item);
  return entry ? entry->amount : -1;
}

bool InventoryLayer::IsSlotAvailable(Slot slot) const {
  return std::ranges::none_of(inventoryItems,
                              [&](auto& entry) { return entry->OverlapsSlot(slot); });
}

Slot InventoryLayer::FindAvailableSlot(const Item& item) const {
  return FindAvailableSlots(item, 1).front();
}

std::vector<Slot> InventoryLayer::FindAvailableSlots(const Item& item, int amount) const {
  const auto& shape = item.Slots();
  std::vector<Slot> found;
  auto meets = [&](Slot slot, Slot other) {  // two of this item
    return slot == other || std::ranges::any_of(shape, [&](Slot one) {
             return std::ranges::any_of(shape, [&](Slot two) { return slot + one == other + two; });
           });
  };
  auto isFree = [&](Slot slot) {
    return std::ranges::none_of(inventoryItems,
                                [&](auto& entry) {
                                  return entry->position == slot ||
                                         entry->OverlapsSlots(slot, shape);
                                }) &&
           std::ranges::none_of(found, [&](Slot other) { return meets(slot, other); });
  };
  auto find = [&] {
    for (int y = 0; y < slots.y; y++)
      for (int x = 0; x < slots.x; x++)
        if (isFree({x, y})) return Slot{x, y};
    return slotNotFound;
  };
  for (int i = 0; i < amount; i++) found.push_back(find());
  return found;
}

std::vector<Slot> InventoryLayer::ComputeOverlappingSlots(const Item& item, Slot slot) const {
  const auto& shape = item.Slots();
  std::vector<bool> covered(shape.size());
  for (auto& entry : inventoryItems) entry->ComputeOverlappingSlots(slot, shape, covered);
  std::vector<Slot> overlapping;
  for (size_t i = 0; i < shape.size(); i++)
    if (covered[i]) overlapping.push_back(shape[i]);
  return overlapping;
}

// ---------------------------------------------------------------- adding

void InventoryLayer::Exceeds(const Item& item) const {
  throw ArgumentException(Format("{0}: impossible to add: exceeding multiplicity ({1}) ({2})",
                                 FullName(), item.Multiplicity(), item.Id()));
}

void InventoryLayer::AddItem(Item& item, int amount) {
  if (amount < 1)
    throw ArgumentException(FullName() + ": You cannot add an amount equal or smaller than zero");
  if (itemType->stackable)
    AddStackable(item, amount, {});
  else if (item.Multiplicity() == 1)
    AddSingle(item, amount);
  else if (item.Multiplicity() > 1)
    AddSeveral(item, amount);
}

void InventoryLayer::AddStackable(Item& item, int amount, std::optional<Slot> slot) {
  auto* entry = GetInventoryItem(item);
  if (!entry && !slot) entry = &CreateInventoryItem(item, 0);
  if ((entry ? entry->amount : 0) > item.Multiplicity() - amount) Exceeds(item);
  if (!entry) entry = &CreateInventoryItem(item, *slot, 0);
  SetInventoryItemAmount(*entry, entry->amount + amount);
}

void InventoryLayer::AddSingle(Item& item, int amount) {
  if (auto* entry = GetInventoryItem(item)) {
    if (itemType->zeroable && entry->amount >= 1) Exceeds(item);
    SetInventoryItemAmount(*entry, 1);
    return;
  }
  const Slot slot = FindAvailableSlot(item);
  if (slot == slotNotFound)
    throw InvalidOperationException("Impossible to find an available slot for item " + item.Id() +
                                    " in layer " + FullName());
  SetInventoryItemAmount(CreateInventoryItem(item, slot, 0), amount);
}

void InventoryLayer::AddSeveral(Item& item, int amount) {
  int held = 0;
  for (auto& entry : GetInventoryItems(item)) held += itemType->zeroable ? entry->amount : 1;
  if (held > item.Multiplicity() - amount)
    throw ArgumentException(Format("{0}: impossible to add. Exceeding multiplicity {1}", FullName(),
                                   item.Multiplicity()));
  if (itemType->zeroable)
    for (auto& entry : GetInventoryItems(item))
      if (entry->amount == 0 && amount > 0) {
        SetInventoryItemAmount(*entry, 1);
        amount--;
      }
  const auto found = FindAvailableSlots(item, amount);
  if (std::ranges::find(found, slotNotFound) != found.end())
    throw InvalidOperationException(Format("Impossible to find {0} slots for item {1} in layer {2}",
                                           amount, item.Id(), FullName()));
  for (Slot slot : found) SetInventoryItemAmount(CreateInventoryItem(item, slot, 0), 1);
}

void InventoryLayer::AddItem(Item& item, Slot slot, int amount) {
  if (amount < 1)
    throw ArgumentException(FullName() + ": You cannot add an amount equal or smaller than zero");
  if (itemType->stackable) return AddStackable(item, amount, slot);
  auto refuse = [&](const std::string& why) {
    throw ArgumentException(FullName() + ": " + why + " (" + item.Id() + ")");
  };
  if (amount != 1) refuse("non-stackable slots are restrained to amount 1");
  if (auto* entry = GetInventoryItem(slot)) {
    if (entry->item.get() != &item) refuse("impossible to add to a slot of " + entry->Name());
    if (!itemType->zeroable) refuse("impossible to add to a non-stackable non-zeroable slot");
    if (entry->amount != 0)
      refuse("impossible to add to a non-stackable zeroable slot with amount 1");
    return SetInventoryItemAmount(*entry, 1);
  }
  if (GetInventoryItemCount(item) + 1 > item.Multiplicity())
    refuse("impossible to add to a full slot");
  SetInventoryItemAmount(CreateInventoryItem(item, slot, 0), 1);
}

InventoryItem& InventoryLayer::CreateInventoryItem(Item& item, int amount) {
  const Slot slot = FindAvailableSlot(item);
  if (slot == slotNotFound)
    throw ArgumentException("Impossible to find an available slot for item " + item.Id() +
                            " in layer " + FullName());
  return CreateInventoryItem(item, slot, amount);
}

InventoryItem& InventoryLayer::CreateInventoryItem(Item& item, Slot slot, int amount) {
  if (!Supports(item))
    throw ArgumentException("Item " + item.Id() + " is not supported by layer " + FullName());
  if (GetInventoryItem(slot))
    throw ArgumentException("The inventory layer " + FullName() +
                            " already contains an item in slot " + ToText(slot));
  const auto held = std::static_pointer_cast<Item>(item.shared_from_this());
  return *inventoryItems.emplace_back(
      std::make_shared<InventoryItem>(InventoryItem{held, amount, slot}));
}

// ---------------------------------------------------------------- removing

void InventoryLayer::RemoveItem(Item& item, int amount) {
  if (amount < 1)
    throw ArgumentException(FullName() +
                            ": You cannot remove an amount equal or smaller than zero");
  const int multiplicity = item.Multiplicity();
  auto* entry = GetInventoryItem(item);
  auto tooFew = [&] {
    return ArgumentException(FullName() + " item contains less " + item.Id() +
                             " items than you want to remove");
  };
  if (itemType->stackable) {
    if (!entry)
      throw ArgumentException(FullName() + ": Item " + item.Id() + " is not contained by layer ");
    if (entry->amount < amount)
      throw ArgumentException(
          Format("{0}: Impossible to remove {1} from {2}", FullName(), amount, entry->amount));
    SetInventoryItemAmount(*entry, entry->amount - amount);
    if (!itemType->zeroable && entry->amount == 0) RemoveInventoryItem(*entry);
  } else if (multiplicity > 1) {
    const auto entries = GetInventoryItems(item);
    if (int(entries.size()) < amount) throw tooFew();
    for (int i = 0; i < amount; i++) {
      SetInventoryItemAmount(*entries[i], 0);
      RemoveInventoryItem(*entries[i]);
    }
  } else if (multiplicity == 1) {
    if (!entry) throw ArgumentException(FullName() + " does not contain " + item.Id() + " item");
    if (entry->amount < amount) throw tooFew();
    SetInventoryItemAmount(*entry, 0);
    if (!itemType->zeroable) RemoveInventoryItem(*entry);
  }
}

void InventoryLayer::RemoveItem(Item& item, Slot slot, int amount) {
  if (amount < 1)
    throw ArgumentException(FullName() +
                            ": You cannot remove an amount equal or smaller than zero");
  auto* entry = GetInventoryItem(slot);
  if (!entry || entry->item.get() != &item)
    throw ArgumentException(
        Format("{0}: No item {1} in slot {2}", FullName(), item.Id(), ToText(slot)));
  if (entry->amount < amount)
    throw ArgumentException(FullName() + " item contains less " + item.Id() +
                            " items than you want to remove");
  if (itemType->stackable) SetInventoryItemAmount(*entry, entry->amount - amount);
  if (!itemType->stackable || (!itemType->zeroable && entry->amount == 0))
    RemoveInventoryItem(*entry);
}

void InventoryLayer::RemoveInventoryItem(size_t index, int amount) {
  const InventoryItem entry = GetInventoryItem(index);
  RemoveItem(*entry.item, entry.position, amount);
}

void InventoryLayer::RemoveInventoryItem(InventoryItem& entry) {
  const InventoryItem removed = entry;
  std::erase_if(inventoryItems, [&](auto& held) { return held.get() == &entry; });
  inventory->onItemRemoved(*removed.item, removed.position, removed.amount);
}

void InventoryLayer::DestroyItem(Item& item) {
  const Entries all = inventoryItems;
  for (auto& entry : all)
    if (entry->item.get() == &item) RemoveInventoryItem(*entry);
}

// ---------------------------------------------------------------- setting

void InventoryLayer::SetItemAmount(Item& item, int amount) {
  if (amount < 0)
    throw ArgumentException(FullName() + " impossible to set an amount smaller than zero");
  if (amount > item.Multiplicity())
    throw ArgumentException(
        Format("{0} impossible to set {1} as the amount of {2} item: it exceeds multiplicity {3}",
               FullName(), amount, item.Id(), item.Multiplicity()));
  const int held =
      itemType->stackable ? std::max(GetItemAmount(item), 0) : GetInventoryItemCount(item);
  if (amount < held) RemoveItem(item, held - amount);
  if (amount > held) AddItem(item, amount - held);
}

void InventoryLayer::SetInventoryItemAmount(InventoryItem& entry, int amount) {
  entry.amount = amount;
  inventory->onItemAmounted(*entry.item, entry.position, amount);
}

void InventoryLayer::SetItem(Item& item, Slot slot, int amount, bool seen, size_t number) {
  const auto entries = GetInventoryItems(item);
  const bool hasSeveral = !itemType->stackable && item.Multiplicity() > 1;
  if (hasSeveral && number >= size_t(item.Multiplicity())) Exceeds(item);
  InventoryItem* entry = nullptr;
  if (!hasSeveral && !entries.empty()) entry = entries.front().get();
  if (hasSeveral && number < entries.size()) entry = entries[number].get();
  if (!entry)
    entry = GetInventoryItem(slot) ? &CreateInventoryItem(item, 0)
                                   : &CreateInventoryItem(item, slot, 0);
  entry->amount = amount;
  entry->seen = seen;
}

void InventoryLayer::SelectItem(Item&) {
  throw engine::NotImplementedException("Select an item by its position");
}

void InventoryLayer::SelectItem(Item&, Slot position) {
  for (auto& entry : inventoryItems) entry->selected = entry->position == position;
}

void InventoryLayer::SelectInventoryItem(InventoryItem& selected) {
  for (auto& entry : inventoryItems) entry->selected = entry.get() == &selected;
  inventory->onItemSelected(*selected.item, selected.position, selected.amount);
}

void InventoryLayer::ClearAmounts() {
  for (auto& entry : inventoryItems) entry->Clear();
}

}  // namespace core

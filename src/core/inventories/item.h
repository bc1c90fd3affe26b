// What can be owned: items and their types, as assets.
#pragma once

#include "app/entity.h"
#include "core/slot.h"
#include "engine/picture.h"
#include "engine/texts.h"

namespace core {

/// Makes what shows an item.
using ItemTemplate = std::function<engine::Node&(engine::Node& parent)>;

struct ItemType : app::Asset {
  engine::LocalizedText label;
  const engine::Sprite* icon = nullptr;
  bool stackable = true;  // one entry whose amount grows, or an entry for each
  bool zeroable = true;   // an entry may stay with an amount of 0
  int multiplicity = 0;
  std::vector<Slot> slots;  // the cells that an item covers, from its own
  ItemTemplate itemTemplate;
};

/// What is owned or not: one of each item at most, on one cell.
std::shared_ptr<ItemType> MakeItemType(std::string name);

struct IItem {
  virtual ~IItem() = default;
  virtual const std::string& Id() const = 0;
  virtual ItemType& GetItemType() const = 0;
  virtual const engine::Sprite* Icon() const = 0;
  /// How many a layer may hold.
  virtual int Multiplicity() const = 0;
  virtual engine::LocalizedText Label() const = 0;
  virtual engine::LocalizedText Description() const = 0;
  virtual const ItemTemplate& GetItemTemplate() const = 0;
  bool Equals(const IItem& other) const { return Id() == other.Id(); }
  bool IsStackable() const { return GetItemType().stackable; }
  bool IsZeroable() const { return GetItemType().zeroable; }
};

/// What it doesn't say itself, its type says.
class Item : public app::Asset, public IItem {
 public:
  static constexpr int multiplicityOfType = -1;

  std::shared_ptr<ItemType> itemType;
  std::vector<Slot> slots;
  int multiplicity = multiplicityOfType;
  ItemTemplate itemTemplate;

  const std::string& Id() const override { return name; }
  ItemType& GetItemType() const override { return *itemType; }
  int Multiplicity() const override {
    return multiplicity == multiplicityOfType ? itemType->multiplicity : multiplicity;
  }
  const ItemTemplate& GetItemTemplate() const override {
    return itemTemplate ? itemTemplate : itemType->itemTemplate;
  }
  const std::vector<Slot>& Slots() const { return slots.empty() ? itemType->slots : slots; }
};

/// Finds items by their ids, which are unique.
class ItemDatabase : public app::AssetCollection<Item> {
 public:
  /// An ArgumentException tells of another one with its id.
  void Add(std::shared_ptr<Item> item);
  /// A KeyNotFoundException tells of an unknown one.
  Item& GetItem(const std::string& id) const;
  Item* TryGetItem(const std::string& id) const;
};

/// Which item a node stands for.
struct ItemEntity : engine::Component {
  std::shared_ptr<Item> item;
};

}  // namespace core

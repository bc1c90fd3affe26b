#include "core/inventories/inventory.h"

#include <gtest/gtest.h>

#include "engine/errors_test.h"
#include "engine/record.h"

namespace core {
namespace {

struct Toy : Item {
  const engine::Sprite* Icon() const override { return itemType->icon; }
  engine::LocalizedText Label() const override { return {}; }
  engine::LocalizedText Description() const override { return {}; }
};

struct Rules {
  bool stackable, zeroable;
  int multiplicity;
  Slot grid{3, 2};
  std::vector<Slot> shape{{0, 0}};
};

/// An inventory with one layer, "toys", and two kinds of toys.
class Shelf {
 public:
  explicit Shelf(Rules rules) {
    type->name = "toys";
    type->stackable = rules.stackable;
    type->zeroable = rules.zeroable;
    type->multiplicity = rules.multiplicity;
    type->slots = rules.shape;
    inventory->name = "child";
    inventory->itemDatabase = database;
    for (auto& [toy, name] : {std::pair(car, "car"), {doll, "doll"}}) {
      toy->name = name;
      toy->itemType = type;
      database->Add(toy);
    }
    inventory->AddLayer(rules.grid, type);
    inventory->Initialize();
    inventory->onItemAmounted.Add(inventory.get(), [this](Item& item, Slot slot, int amount) {
      told += item.Id() + ToText(slot) + "=" + std::to_string(amount) + " ";
    });
    inventory->onItemRemoved.Add(inventory.get(),
                                 [this](Item& item, Slot, int) { told += "-" + item.Id() + " "; });
  }
  /// "car(0, 0)=2 doll(1, 0)=1 "
  std::string Held() const {
    std::string held;
    for (auto& entry : layer().InventoryItems())
      held += entry->Name() + ToText(entry->position) + "=" + std::to_string(entry->amount) + " ";
    return held;
  }
  InventoryLayer& layer() const { return inventory->GetLayer("toys"); }
  std::string Take() { return std::exchange(told, ""); }

  std::shared_ptr<ItemType> type = engine::Object::Make<ItemType>();
  std::shared_ptr<Toy> car = engine::Object::Make<Toy>(), doll = engine::Object::Make<Toy>();
  std::shared_ptr<ItemDatabase> database = engine::Object::Make<ItemDatabase>();
  std::shared_ptr<Inventory> inventory = engine::Object::Make<Inventory>();
  std::string told;
};

TEST(Items, FallBackToTheirType) {
  Shelf shelf({true, true, 5});
  EXPECT_EQ(shelf.car->Multiplicity(), 5);
  shelf.car->multiplicity = 0;
  EXPECT_EQ(shelf.car->Multiplicity(), 0);
  EXPECT_EQ(&shelf.car->Slots(), &shelf.type->slots);
  shelf.car->slots = {{0, 1}};
  EXPECT_EQ(shelf.car->Slots().size(), 1);
  EXPECT_EQ(&shelf.database->GetItem("doll"), shelf.doll.get());
  EXPECT_EQ(shelf.database->TryGetItem("ball"), nullptr);
  EXPECT_THROW(shelf.database->GetItem("ball"), engine::KeyNotFoundException);
  const auto other = engine::Object::Make<Toy>();
  other->name = "car";
  EXPECT_TRUE(other->Equals(*shelf.car));
  EXPECT_THROW(shelf.database->Add(other), engine::ArgumentException);
}

/// What is done in turn, and what is held then or what was refused.
struct Step {
  std::function<void(Shelf&)> act;
  std::string result;
};
struct Case {
  const char* what;
  Rules rules;
  std::vector<Step> steps;
};

auto Add(int amount) {
  return [=](Shelf& shelf) { shelf.inventory->AddItem(*shelf.car, amount); };
}
auto AddAt(Slot slot, int amount = 1) {
  return [=](Shelf& shelf) { shelf.inventory->AddItem(*shelf.car, slot, amount); };
}
auto Remove(int amount) {
  return [=](Shelf& shelf) { shelf.inventory->RemoveItem(*shelf.car, amount); };
}
auto RemoveAt(Slot slot, int amount = 1) {
  return [=](Shelf& shelf) { shelf.inventory->RemoveItem(*shelf.car, slot, amount); };
}
auto Set(int amount) {
  return [=](Shelf& shelf) { shelf.layer().SetItemAmount(*shelf.car, amount); };
}
void AddDoll(Shelf& shelf) { shelf.inventory->AddItem(*shelf.doll); }
void ClearAmounts(Shelf& shelf) { shelf.inventory->ClearAmounts(); }

const Case cases[] = {
    {"a stack grows to its multiplicity",
     {true, true, 5},
     {{Add(3), "car(0, 0)=3 "},
      {Add(2), "car(0, 0)=5 "},
      {Add(1), "child/toys: impossible to add: exceeding multiplicity (5) (car)"},
      {Add(0), "child/toys: You cannot add an amount equal or smaller than zero"},
      {AddAt({2, 1}, 1), "child/toys: impossible to add: exceeding multiplicity (5) (car)"},
      {Remove(6), "child/toys: Impossible to remove 6 from 5"},
      {Remove(5), "car(0, 0)=0 "}}},
    {"a stack may begin anywhere and stays there",
     {true, false, 5},
     {{AddAt({2, 1}, 4), "car(2, 1)=4 "},
      {AddAt({0, 0}, 1), "car(2, 1)=5 "},
      {RemoveAt({0, 0}), "child/toys: No item car in slot (0, 0)"},
      {RemoveAt({2, 1}, 2), "car(2, 1)=3 "},
      {Set(1), "car(2, 1)=1 "},
      {Set(6),
       "child/toys impossible to set 6 as the amount of car item: it exceeds multiplicity 5"},
      {Remove(1), ""},
      {Remove(1), "child/toys: Item car is not contained by layer "}}},
    {"single things take the first free cells",
     {false, false, 3},
     {{Add(1), "car(0, 0)=1 "},
      {AddDoll, "car(0, 0)=1 doll(1, 0)=1 "},
      {Add(2), "car(0, 0)=1 doll(1, 0)=1 car(2, 0)=1 car(0, 1)=1 "},
      {Add(1), "child/toys: impossible to add. Exceeding multiplicity 3"},
      {Remove(2), "doll(1, 0)=1 car(0, 1)=1 "},
      {AddAt({2, 1}), "doll(1, 0)=1 car(0, 1)=1 car(2, 1)=1 "},
      {Set(3), "doll(1, 0)=1 car(0, 1)=1 car(2, 1)=1 car(0, 0)=1 "},
      {Remove(4), "child/toys item contains less car items than you want to remove"}}},
    {"another item's cell is left alone",
     {false, true, 3},
     {{AddDoll, "doll(0, 0)=1 "},
      {ClearAmounts, "doll(0, 0)=0 "},
      {AddAt({0, 0}), "child/toys: impossible to add to a slot of doll (car)"},
      {AddDoll, "doll(0, 0)=1 "},
      {RemoveAt({0, 0}), "child/toys: No item car in slot (0, 0)"}}},
    {"zeroed entries are used again first",
     {false, true, 2},
     {{Add(2), "car(0, 0)=1 car(1, 0)=1 "},
      {ClearAmounts, "car(0, 0)=0 car(1, 0)=0 "},
      {Add(1), "car(0, 0)=1 car(1, 0)=0 "},
      {AddAt({0, 0}),
       "child/toys: impossible to add to a non-stackable zeroable slot with amount 1 (car)"},
      {AddAt({1, 0}), "car(0, 0)=1 car(1, 0)=1 "},
      {AddAt({1, 1}), "child/toys: impossible to add to a full slot (car)"},
      {AddAt({1, 1}, 2), "child/toys: non-stackable slots are restrained to amount 1 (car)"}}},
    {"one of a kind, which may be gone",
     {false, true, 1},
     {{Add(1), "car(0, 0)=1 "},
      {Add(1), "child/toys: impossible to add: exceeding multiplicity (1) (car)"},
      {Remove(1), "car(0, 0)=0 "},
      {Remove(1), "child/toys item contains less car items than you want to remove"},
      {Add(1), "car(0, 0)=1 "}}},
    {"one of a kind, which may not",
     {false, false, 1},
     {{Remove(1), "child/toys does not contain car item"},
      {Add(1), "car(0, 0)=1 "},
      {Add(1), "car(0, 0)=1 "},
      {Remove(1), ""}}},
    {"none at all", {false, true, 0}, {{Add(1), ""}, {Remove(1), ""}}},
    {"no room for all: none is added",
     {false, false, 5, {2, 1}},
     {{Add(3), "Impossible to find 3 slots for item car in layer child/toys"},
      {Add(2), "car(0, 0)=1 car(1, 0)=1 "}}},
    {"wide things need all their cells",
     {false, false, 5, {3, 2}, {{0, 0}, {1, 0}}},
     {{AddAt({1, 0}), "car(1, 0)=1 "}, {Add(1), "car(1, 0)=1 car(0, 1)=1 "}}},
};

TEST(InventoryLayers, KeepTheirRules) {
  for (auto& [what, rules, steps] : cases) {
    Shelf shelf(rules);
    for (size_t i = 0; i < steps.size(); i++) {
      std::string result;
      try {
        steps[i].act(shelf);
        result = shelf.Held();
      } catch (const engine::Exception& error) {
        result = error.what();
      }
      EXPECT_EQ(result, steps[i].result) << what << ", step " << i;
    }
  }
}

TEST(InventoryLayers, TellWhatHappensInItsOrder) {
  Shelf shelf({false, false, 3});
  Add(2)(shelf);
  EXPECT_EQ(shelf.Take(), "car(0, 0)=1 car(1, 0)=1 ");
  Remove(2)(shelf);
  EXPECT_EQ(shelf.Take(), "car(0, 0)=0 -car car(1, 0)=0 -car ");
  Add(2)(shelf);
  shelf.Take();
  shelf.inventory->DestroyItem(*shelf.car);
  EXPECT_EQ(shelf.Take(), "-car -car ");
  EXPECT_EQ(shelf.inventory->GetItemSlot(*shelf.car), InventoryLayer::slotNotFound);
}

TEST(InventoryLayers, SelectOneEntry) {
  Shelf shelf({true, true, 5});
  Add(1)(shelf);
  AddDoll(shelf);
  EXPECT_THROW(shelf.inventory->SelectItem(*shelf.car), engine::NotImplementedException);
  shelf.inventory->SelectItem(*shelf.car, {1, 0});
  EXPECT_TRUE(shelf.layer().GetInventoryItem(*shelf.doll)->selected);
  shelf.layer().SelectInventoryItem(shelf.layer().GetInventoryItem(size_t(0)));
  EXPECT_FALSE(shelf.layer().GetInventoryItem(*shelf.doll)->selected);
  EXPECT_THROW(shelf.layer().GetInventoryItem(size_t(2)), engine::ArgumentException);
}

TEST(Inventories, FindLayersByTypeNameAndItem) {
  Shelf shelf({true, true, 5});
  auto& inventory = *shelf.inventory;
  auto stories = engine::Object::Make<ItemType>();
  stories->name = "stories";
  EXPECT_THROW(inventory.AddLayer({1, 1}, shelf.type), engine::ArgumentException);
  int added = 0;
  inventory.onLayerAdded.Add(&inventory, [&](ItemType&, Slot slots) { added += slots.x; });
  inventory.AddLayer({4, 1}, stories);
  EXPECT_EQ(added, 4);
  EXPECT_FALSE(inventory.ContainsLayer(*shelf.car));
  EXPECT_TRUE(inventory.ContainsLayer("stories"));
  inventory.RemoveLayer("stories");
  EXPECT_THROW(inventory.RemoveLayer(*stories), engine::ArgumentException);
  shelf.car->itemType = stories;
  EXPECT_EQ(engine::ErrorOf<engine::InvalidOperationException>(
                [&] { inventory.ContainsItem(*shelf.car); }),
            "No layers support stories type for item car");
}

TEST(Inventories, RestoreWhatTheyCanPlace) {
  Shelf shelf({false, true, 3});
  Add(2)(shelf);
  AddDoll(shelf);
  shelf.layer().InventoryItems()[1]->seen = true;
  const auto stored = shelf.inventory->GetState()->Clone();
  EXPECT_EQ(
      engine::ToJson(*stored),
      R"({"name":"","items":[)"
      R"({"item":"car","position":{"x":0,"y":0},"amount":1,"selected":false,"seen":false},)"
      R"({"item":"car","position":{"x":1,"y":0},"amount":1,"selected":false,"seen":true},)"
      R"({"item":"doll","position":{"x":2,"y":0},"amount":1,"selected":false,"seen":false}]})");

  // Another child's, who has a doll where this one has a car.
  auto other = std::make_shared<InventoryData>();
  other->items = {{"doll", {0, 0}, 1}, {"doll", {1, 0}, 1}, {"ball", {2, 0}, 1}};
  shelf.inventory->SetState(other);
  EXPECT_EQ(shelf.Held(), "car(0, 0)=0 car(1, 0)=0 doll(2, 0)=1 doll(0, 1)=1 ");
  EXPECT_EQ(stored->items[0].amount, 1) << "the first child keeps what is stored";
  shelf.inventory->SetState(stored);
  EXPECT_EQ(shelf.Held(), "car(0, 0)=1 car(1, 0)=1 doll(2, 0)=1 doll(0, 1)=0 ");
  EXPECT_TRUE(shelf.layer().InventoryItems()[1]->seen);
  EXPECT_EQ(shelf.inventory->GetState(), shelf.inventory->GetState());
}

TEST(Inventories, RestoringTwiceGivesTheSame) {
  Shelf shelf({false, true, 3, {2, 2}});
  const auto stored = std::make_shared<InventoryData>();
  for (int i = 0; i < 4; i++) stored->items.push_back({"car", {i % 2, i / 2}, 1});
  stored->items.push_back({"doll", {1, 1}, 1});
  for (int i = 0; i < 3; i++) {
    shelf.inventory->SetState(i == 0 ? stored : shelf.inventory->GetState()->Clone());
    EXPECT_EQ(shelf.Held(), "car(0, 0)=1 car(1, 0)=1 car(0, 1)=1 doll(1, 1)=1 ");
  }
}

}  // namespace
}  // namespace core

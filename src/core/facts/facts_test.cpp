#include <gtest/gtest.h>

#include <set>

#include "core/facts/multiplication_table.h"
#include "engine/errors_test.h"
#include "engine/record.h"

namespace core {
namespace {

struct Cell : MultiplicationTableElement {
  int level = 0;
  Cell() = default;
  explicit Cell(Multiplication fact) : MultiplicationTableElement(fact) {}
  std::string ToString() const override {
    return MultiplicationTableElement::ToString() + " at " + std::to_string(level);
  }
  template <class V>
  void Describe(V&& field) {
    MultiplicationTableElement::Describe(field);
    field("level", level);
  }
};

struct Levels : MultiplicationTable<Cell> {
  using MultiplicationTable::MultiplicationTable;
  std::shared_ptr<Cell> CreateElement(Multiplication fact) override {
    return std::make_shared<Cell>(fact);
  }
};

TEST(Facts, AreValues) {
  const Multiplication fact{3, 4};
  EXPECT_EQ(fact.Product(), 12);
  EXPECT_EQ(fact.ToString(), "3x4");
  EXPECT_EQ((Multiplication{-3, 4}).ToString(), "-3x4");
  EXPECT_EQ(std::hash<Multiplication>()(fact), 1187);
  EXPECT_FALSE(fact == (Multiplication{4, 3}));
  Cell cell(fact);
  EXPECT_TRUE(cell == fact);
  EXPECT_EQ(ToCoordinates(cell), (Slot{FactorA(cell), FactorB(cell)}));
  cell.SetFact({7, 8});
  EXPECT_EQ(cell.Fact().Product(), 56);
}

TEST(FactRanges, HoldTheirBorders) {
  const MultiplicationTableRange all;
  EXPECT_EQ(all.ToString(), "[1..10]x[1..10]");
  EXPECT_EQ(all.Multiplications().size(), 100);
  EXPECT_TRUE(all.Intersects({1, 1}) && all.Intersects({10, 10}));
  EXPECT_FALSE(all.Intersects({0, 5}) || all.Intersects({3, 11}));
  EXPECT_EQ(MultiplicationTableRange(1, 10, 7, 7).Multiplications()[1], (Multiplication{2, 7}));
  EXPECT_TRUE(MultiplicationTableRange(5, 3).Multiplications().empty());
  EXPECT_EQ(MultiplicationTableRange::FromMultiplications({{2, 7}, {5, 3}}).ToString(),
            "[2..5]x[3..7]");
  EXPECT_ANY_THROW(MultiplicationTableRange::FromMultiplications({}));
  EXPECT_EQ(
      engine::ErrorOf<engine::ArgumentException>([&] { MultiplicationTableRange(5, 3, 1, 10); }),
      "minMultiplier 5 is greater than maxMultiplier 3");
  std::set<int> multipliers;
  for (int i = 0; i < 300; i++) multipliers.insert(all.GetRandomMultiplication().multiplier);
  EXPECT_EQ(multipliers.size(), 10);
}

TEST(FactTables, KeepTheirCellsWhenTheRangeChanges) {
  Levels levels;
  Cell* cell = &levels.At({5, 5});
  levels.SetRange({1, 12});
  levels.BeforeWrite();
  EXPECT_EQ(levels.Elements().size(), 144);
  EXPECT_EQ(&levels.At({5, 5}), cell);
  levels.SetRange({5, 7, 4, 6});
  levels.BeforeWrite();
  EXPECT_EQ(&levels.At({5, 5}), cell);
  EXPECT_EQ(levels.Elements().size(), 9);
  EXPECT_THROW(levels.At({1, 1}), engine::ArgumentOutOfRangeException);
  EXPECT_EQ(levels.GetRandomElement(7).Fact().multiplier, 7);
}

TEST(FactTables, ReadBackWhatWasStoredAndMakeTheRest) {
  Levels small({2, 3, 4, 4});
  small.At({3, 4}).level = 5;
  const std::string text = engine::ToJson(small);
  EXPECT_EQ(text,
            R"({"range":{"minMultiplier":2,"maxMultiplier":3,"minMultiplicand":4,)"
            R"("maxMultiplicand":4},"elements":[{"display":"2x4 at 0","fact":{"multiplier":2,)"
            R"("multiplicand":4},"level":0},{"display":"3x4 at 5","fact":{"multiplier":3,)"
            R"("multiplicand":4},"level":5}]})");
  Levels read;
  engine::ReadJson(text, read);
  EXPECT_EQ(read.Elements().size(), 2);
  EXPECT_EQ(read.At({3, 4}).level, 5);
  engine::ReadJson(
      R"({"range":{"minMultiplier":1,"maxMultiplier":10,"minMultiplicand":1,"maxMultiplicand":10},)"
      R"("elements":[{"fact":{"multiplier":11,"multiplicand":3},"level":9},)"
      R"({"fact":{"multiplier":7,"multiplicand":8},"level":2}]})",
      read);
  EXPECT_EQ(read.Elements().size(), 100);
  EXPECT_EQ(read.At({7, 8}).level, 2);
}

}  // namespace
}  // namespace core

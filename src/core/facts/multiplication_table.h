// Fact tables: one cell for each fact of a range.
#pragma once

#include "core/facts/multiplication_table_range.h"

namespace core {

template <std::derived_from<MultiplicationTableElement> T>
struct IMultiplicationTable {
  virtual ~IMultiplicationTable() = default;
  /// An ArgumentOutOfRangeException tells of a fact outside.
  virtual T& At(Multiplication fact) = 0;
  virtual void Set(Multiplication fact, std::shared_ptr<T> cell) = 0;
  virtual const MultiplicationTableRange& Range() const = 0;
  /// The cells follow when the table is next written or read.
  virtual void SetRange(const MultiplicationTableRange& to) = 0;
  /// Table by table.
  virtual std::vector<T*> Elements() = 0;
  T& GetRandomElement() { return At(Range().GetRandomMultiplication()); }
  T& GetRandomElement(int multiplier) { return At({multiplier, Range().GetRandomMultiplicand()}); }
};

/// A subclass says what a fresh cell is. Where a table can do more, its interface extends the one
/// above: `MultiplicationTable<Cell, IMyTable>`.
template <class T, std::derived_from<IMultiplicationTable<T>> Interface = IMultiplicationTable<T>>
class MultiplicationTable : public Interface {
 public:
  explicit MultiplicationTable(const MultiplicationTableRange& range = {}) : range(range) {}
  T& At(Multiplication fact) override { return *Place(fact); }
  void Set(Multiplication fact, std::shared_ptr<T> cell) override { Place(fact) = std::move(cell); }
  const MultiplicationTableRange& Range() const override { return range; }
  void SetRange(const MultiplicationTableRange& to) override { range = to; }
  std::vector<T*> Elements() override {
    std::vector<T*> all;
    if (cells.empty()) Fill();
    for (auto& cell : cells) all.push_back(cell.get());
    return all;
  }

  template <class V>
  void Describe(V&& field) {
    field("range", range);
    field("elements", elements);
  }
  void BeforeWrite() {
    Fill();
    elements = cells;
  }
  /// A stored cell outside the range is dropped; a missing one is made anew.
  void AfterRead() {
    Fill();
    for (auto& cell : std::exchange(elements, {}))
      if (cell && range.Intersects(*cell)) Place(*cell) = cell;
  }

 protected:
  virtual std::shared_ptr<T> CreateElement(Multiplication fact) = 0;

 private:
  /// Takes over the cells of facts that were there before. Ranges of the same size count as the
  /// same.
  void Fill() {
    if (!cells.empty() && range.HasSameDimensions(filled)) return;
    auto old = std::exchange(cells, {});
    for (Multiplication fact : range.Multiplications()) {
      auto kept =
          std::ranges::find_if(old, [&](auto& cell) { return cell && cell->Fact() == fact; });
      cells.push_back(kept == old.end() ? CreateElement(fact) : *kept);
    }
    filled = range;
  }

  std::shared_ptr<T>& Place(Multiplication fact) {
    if (cells.empty()) Fill();
    const int row = range.GetMultiplierIndex(fact.multiplier);
    const int column = range.GetMultiplicandIndex(fact.multiplicand);
    if (row < 0 || row >= filled.MultiplierDimension() || column < 0 ||
        column >= filled.MultiplicandDimension())
      throw engine::ArgumentOutOfRangeException(fact.ToString() + " is outside of " +
                                                range.ToString());
    return cells[row * filled.MultiplicandDimension() + column];
  }

  std::vector<std::shared_ptr<T>> cells;
  MultiplicationTableRange range, filled;    // `filled` is what the cells were made for
  std::vector<std::shared_ptr<T>> elements;  // only while it is written or read
};

/// The same as an asset.
template <class T, std::derived_from<IMultiplicationTable<T>> Interface = IMultiplicationTable<T>>
class MultiplicationTableScriptableObject : public app::Asset, public Interface {
 public:
  T& At(Multiplication fact) override { return Table().At(fact); }
  void Set(Multiplication fact, std::shared_ptr<T> cell) override {
    Table().Set(fact, std::move(cell));
  }
  const MultiplicationTableRange& Range() const override {
    return const_cast<MultiplicationTableScriptableObject*>(this)->Table().Range();
  }
  void SetRange(const MultiplicationTableRange& to) override { Table().SetRange(to); }
  std::vector<T*> Elements() override { return Table().Elements(); }

 protected:
  virtual MultiplicationTable<T, Interface>& Table() = 0;
};

}  // namespace core

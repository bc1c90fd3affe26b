// Which facts: a rectangle of the table, its borders included.
#pragma once

#include <vector>

#include "core/facts/multiplication.h"

namespace core {

struct IMultiplicationCollection {
  virtual ~IMultiplicationCollection() = default;
  virtual std::vector<Multiplication> Multiplications() const = 0;
};

struct MultiplicationTableRange : IMultiplicationCollection {
  static constexpr int defaultMinMultiplier = 1, defaultMaxMultiplier = 10;
  static constexpr int defaultMinMultiplicand = 1, defaultMaxMultiplicand = 10;

  int minMultiplier = defaultMinMultiplier, maxMultiplier = defaultMaxMultiplier;
  int minMultiplicand = defaultMinMultiplicand, maxMultiplicand = defaultMaxMultiplicand;

  MultiplicationTableRange() = default;
  /// Throws an ArgumentException where a border is on the wrong side.
  MultiplicationTableRange(int minMultiplier, int maxMultiplier, int minMultiplicand,
                           int maxMultiplicand);
  /// A square; nothing is checked.
  MultiplicationTableRange(int minTable, int maxTable);
  /// The smallest that holds them all.
  static MultiplicationTableRange FromMultiplications(const std::vector<Multiplication>& facts);

  int MultiplierDimension() const { return maxMultiplier - minMultiplier + 1; }
  int MultiplicandDimension() const { return maxMultiplicand - minMultiplicand + 1; }
  int GetMultiplierIndex(int multiplier) const { return multiplier - minMultiplier; }
  int GetMultiplicandIndex(int multiplicand) const { return multiplicand - minMultiplicand; }
  int GetRandomMultiplier() const;
  int GetRandomMultiplicand() const;
  Multiplication GetRandomMultiplication() const;
  /// Whether it lies inside.
  bool Intersects(Multiplication fact) const;
  /// "[1..10]x[1..10]"
  std::string ToString() const;
  /// Table by table.
  std::vector<Multiplication> Multiplications() const override;
  bool HasSameDimensions(const MultiplicationTableRange& as) const;

  template <class V>
  void Describe(V&& field) {
    field("minMultiplier", minMultiplier);
    field("maxMultiplier", maxMultiplier);
    field("minMultiplicand", minMultiplicand);
    field("maxMultiplicand", maxMultiplicand);
  }
};

}  // namespace core

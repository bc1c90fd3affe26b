// Facts: the unit of everything that a child learns here.
#pragma once

#include <string>

#include "app/entity.h"
#include "core/slot.h"

namespace core {

/// The multiplier is the table. 3 x 4 is not 4 x 3.
struct Multiplication {
  int multiplier = 0, multiplicand = 0;

  int Product() const { return multiplier * multiplicand; }
  /// "3x4"
  std::string ToString() const;
  bool operator==(const Multiplication&) const = default;
  template <class V>
  void Describe(V&& field) {
    field("multiplier", multiplier);
    field("multiplicand", multiplicand);
  }
};
inline std::string ToText(const Multiplication& fact) { return fact.ToString(); }
/// Where it stands on a grid whose first cell is (1, 1).
inline Slot ToCoordinates(const Multiplication& fact) {
  return {fact.multiplier, fact.multiplicand};
}
inline int FactorA(const Multiplication& fact) { return fact.multiplier; }
inline int FactorB(const Multiplication& fact) { return fact.multiplicand; }

/// Whatever holds a fact stands for it: `table.At(cell)`, `cell == Multiplication{3, 4}`.
struct IMultiplication {
  virtual ~IMultiplication() = default;
  virtual Multiplication Fact() const = 0;
  virtual void SetFact(Multiplication to) = 0;
  operator Multiplication() const { return Fact(); }
};

/// The base of the cells of all fact tables.
class MultiplicationTableElement : public IMultiplication {
 public:
  MultiplicationTableElement() = default;
  explicit MultiplicationTableElement(Multiplication fact) : fact(fact) {}
  Multiplication Fact() const override { return fact; }
  void SetFact(Multiplication to) override { fact = to; }
  virtual std::string ToString() const { return fact.ToString(); }

  template <class V>
  void Describe(V&& field) {
    field("display", display);
    field("fact", fact);
  }
  void BeforeWrite() { display = ToString(); }

 protected:
  Multiplication fact;

 private:
  std::string display;  // for whoever reads the file: nothing reads it back
};

/// An asset with one fact.
class ScriptableMultiplication : public app::Asset, public IMultiplication {
 public:
  Multiplication implementation;
  Multiplication Fact() const override { return implementation; }
  void SetFact(Multiplication to) override { implementation = to; }
};

}  // namespace core

template <>
struct std::hash<core::Multiplication> {
  size_t operator()(const core::Multiplication& fact) const {
    return uint32_t(fact.multiplier) * 397 ^ uint32_t(fact.multiplicand);
  }
};

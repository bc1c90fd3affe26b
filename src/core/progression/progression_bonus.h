// How fast facts are learnt: a factor for each fact, and one for each level.
#pragma once

#include "core/facts/multiplication_table.h"

namespace core {

struct MultiplicationProgressionBonus : MultiplicationTableElement {
  using MultiplicationTableElement::MultiplicationTableElement;
  float bonus = 1;
  template <class V>
  void Describe(V&& field) {
    MultiplicationTableElement::Describe(field);
    field("bonus", bonus);
  }
};

struct MultiplicationProgressionLevelBonus {
  float bonus = 1;
  template <class V>
  void Describe(V&& field) {
    field("bonus", bonus);
  }
};

struct IProgressionBonusMultiplicationTable : IMultiplicationTable<MultiplicationProgressionBonus> {
  /// The first stands for facts of level 0.
  virtual const std::vector<MultiplicationProgressionLevelBonus>& BadgeLevelBonus() const = 0;
  /// 1 where the list says nothing.
  float GetLevelProgressionBonus(int level) const {
    const auto& all = BadgeLevelBonus();
    return level >= 0 && level < int(all.size()) ? all[level].bonus : 1;
  }
};

class ProgressionBonusMultiplicationTable
    : public MultiplicationTable<MultiplicationProgressionBonus,
                                 IProgressionBonusMultiplicationTable> {
  using Base = MultiplicationTable;

 public:
  std::vector<MultiplicationProgressionLevelBonus> levelBonus;

  using MultiplicationTable::MultiplicationTable;
  const std::vector<MultiplicationProgressionLevelBonus>& BadgeLevelBonus() const override {
    return levelBonus;
  }
  template <class V>
  void Describe(V&& field) {
    Base::Describe(field);
    field("levelBonus", levelBonus);
  }

 protected:
  std::shared_ptr<MultiplicationProgressionBonus> CreateElement(Multiplication fact) override {
    return std::make_shared<MultiplicationProgressionBonus>(fact);
  }
};

class ProgressionBonusMultiplicationTableScriptableObject
    : public MultiplicationTableScriptableObject<MultiplicationProgressionBonus,
                                                 IProgressionBonusMultiplicationTable> {
 public:
  ProgressionBonusMultiplicationTable table;
  const std::vector<MultiplicationProgressionLevelBonus>& BadgeLevelBonus() const override {
    return table.BadgeLevelBonus();
  }

 protected:
  ProgressionBonusMultiplicationTable& Table() override { return table; }
};
/// With the values of the game.
std::shared_ptr<ProgressionBonusMultiplicationTableScriptableObject> MakeProgressionBonus();

}  // namespace core

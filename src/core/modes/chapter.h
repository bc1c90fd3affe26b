// Chapters: what challenge mode teaches, one after the other.
#pragma once

#include "core/activities/activity.h"
#include "core/facts/multiplication_table.h"

namespace core {

struct ChapterMultiplicationObjective : MultiplicationTableElement {
  using MultiplicationTableElement::MultiplicationTableElement;
  int level = 0;  // that the fact must reach; 0 leaves it out of the chapter
  template <class V>
  void Describe(V&& field) {
    MultiplicationTableElement::Describe(field);
    field("level", level);
  }
};

class ChapterMultiplicationObjectiveTable
    : public MultiplicationTable<ChapterMultiplicationObjective> {
 public:
  using MultiplicationTable::MultiplicationTable;

 protected:
  std::shared_ptr<ChapterMultiplicationObjective> CreateElement(Multiplication fact) override {
    return std::make_shared<ChapterMultiplicationObjective>(fact);
  }
};

/// As a table, it is that of its objectives.
class Chapter : public MultiplicationTableScriptableObject<ChapterMultiplicationObjective> {
 public:
  std::string title;
  const engine::Sprite* image = nullptr;
  std::vector<std::shared_ptr<Activity>> includedActivities, excludedActivities;
  int minActivityCount = 8, maxActivityCount = 10;
  ChapterMultiplicationObjectiveTable objectiveTable;
  bool isSingleTableChapter = false;
  int singleTable = 0;  // which, if it is one

 protected:
  ChapterMultiplicationObjectiveTable& Table() override { return objectiveTable; }
};

}  // namespace core

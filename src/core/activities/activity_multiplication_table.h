// Which mini-games must not ask which facts.
#pragma once

#include "app/stateable.h"
#include "core/activities/activity.h"
#include "core/facts/multiplication_table.h"

namespace core {

struct ActivitySettings : MultiplicationTableElement {
  using MultiplicationTableElement::MultiplicationTableElement;
  std::vector<std::shared_ptr<Activity>> activities;  // for designers
  std::vector<std::shared_ptr<Activity>> excludeActivites;
  bool Excludes(const Activity& activity) const;
};

struct IActivityMultiplicationTable : IMultiplicationTable<ActivitySettings> {
  /// Any fact that it may ask; without one, an IndexOutOfRangeException. Where it may ask none of
  /// the wanted ones, it is one of the others.
  virtual Multiplication GetRandomMultiplication(const Activity& activity,
                                                 const MultiplicationTableRange& wanted = {}) = 0;
};

class ActivityMultiplicationTable
    : public MultiplicationTable<ActivitySettings, IActivityMultiplicationTable> {
 public:
  using MultiplicationTable::MultiplicationTable;
  Multiplication GetRandomMultiplication(const Activity& activity,
                                         const MultiplicationTableRange& wanted = {}) override;

 protected:
  std::shared_ptr<ActivitySettings> CreateElement(Multiplication fact) override {
    return std::make_shared<ActivitySettings>(fact);
  }
};

/// The exclusions by name, to look at.
struct ActivityMultiplicationTableData {
  struct ActivityMultiplicationTableElementData {
    std::string fact;
    std::vector<std::string> excludeActivities;
    template <class V>
    void Describe(V&& field) {
      field("fact", fact);
      field("excludeActivities", excludeActivities);
    }
  };
  std::vector<ActivityMultiplicationTableElementData> tableData;
  template <class V>
  void Describe(V&& field) {
    field("tableData", tableData);
  }
};

class ActivityMultiplicationTableScriptableObject
    : public MultiplicationTableScriptableObject<ActivitySettings, IActivityMultiplicationTable>,
      public app::IStateable<ActivityMultiplicationTableData> {
 public:
  ActivityMultiplicationTable table;

  Multiplication GetRandomMultiplication(const Activity& activity,
                                         const MultiplicationTableRange& wanted = {}) override {
    return table.GetRandomMultiplication(activity, wanted);
  }
  /// Changes nothing in the table.
  void SetState(std::shared_ptr<ActivityMultiplicationTableData> state) override {
    activityMultiplicationTableData = std::move(state);
  }
  std::shared_ptr<ActivityMultiplicationTableData> GetState() override;

 protected:
  ActivityMultiplicationTable& Table() override { return table; }

 private:
  std::shared_ptr<ActivityMultiplicationTableData> activityMultiplicationTableData;
};
/// Excludes what they can't ask.
std::shared_ptr<ActivityMultiplicationTableScriptableObject> MakeActivityMultiplicationTable(
    const ActivityCollection& activities);

}  // namespace core

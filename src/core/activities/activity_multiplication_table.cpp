#include "core/activities/activity_multiplication_table.h"

#include "engine/random.h"

namespace core {

bool ActivitySettings::Excludes(const Activity& activity) const {
  return std::ranges::any_of(excludeActivites, [&](auto& each) { return each.get() == &activity; });
}

Multiplication ActivityMultiplicationTable::GetRandomMultiplication(
    const Activity& activity, const MultiplicationTableRange& wanted) {
  auto cells = Elements();
  std::erase_if(cells, [&](auto* cell) { return cell->Excludes(activity); });
  auto best = cells;
  std::erase_if(best, [&](auto* cell) { return !wanted.Intersects(*cell); });
  return engine::random.Element(best.empty() ? cells : best)->Fact();
}

std::shared_ptr<ActivityMultiplicationTableData>
ActivityMultiplicationTableScriptableObject::GetState() {
  auto data = std::make_shared<ActivityMultiplicationTableData>();
  for (auto* cell : table.Elements()) {
    auto& element = data->tableData.emplace_back();
    element.fact = cell->ToString();
    for (auto& activity : cell->excludeActivites)
      element.excludeActivities.push_back(activity->name);
  }
  return activityMultiplicationTableData = std::move(data);
}

std::shared_ptr<ActivityMultiplicationTableScriptableObject> MakeActivityMultiplicationTable(
    const ActivityCollection& activities) {
  auto table = engine::Object::Make<ActivityMultiplicationTableScriptableObject>();
  for (auto* cell : table->Elements())
    for (auto& activity : activities) {
      const auto* facts = activity->GetComponent<ActivityFacts>();
      if (facts && !facts->takes(*cell)) cell->excludeActivites.push_back(activity);
    }
  return table;
}

}  // namespace core

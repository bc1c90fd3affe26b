#include "core/stages/stage.h"

#include "engine/random.h"

namespace core {

std::vector<Activity*> Stage::Activities() const {
  std::vector<Activity*> all;
  for (auto* sequence : GetComponents<IActivitySequence>())
    std::ranges::copy(sequence->Activities(), std::back_inserter(all));
  return all;
}

std::vector<Activity*> ManualSubStage::Select(const std::vector<Activity*>&) {
  std::vector<Activity*> all;
  for (auto& activity : activities) all.push_back(activity.get());
  return all;
}

std::vector<Activity*> FactorSubStage::Select(const std::vector<Activity*>& activities) {
  std::vector<Activity*> source = activities, chosen;
  if (activityCollection) {
    source.clear();
    for (auto& activity : *activityCollection) source.push_back(activity.get());
  }
  engine::random.Shuffle(source);
  for (auto* activity : source) {
    const auto* factors = activity->GetComponent<ActivityMultiplicationFactors>();
    if (!factors || factors->IsCompatible(whiteFactors, blackFactors)) chosen.push_back(activity);
    if (int(chosen.size()) == count) return chosen;
  }
  if (int(chosen.size()) != count)
    throw engine::InvalidOperationException(
        "Impossible to select enough activities for sub stage FactorSubStage");
  return chosen;
}

MultiplicationTableRange FactorSubStage::Range() const {
  if (whiteFactors.empty())
    throw engine::InvalidOperationException("The sub stage " + name + " has no factors");
  const auto [least, most] = std::ranges::minmax(whiteFactors);
  return {least, most};
}

}  // namespace core

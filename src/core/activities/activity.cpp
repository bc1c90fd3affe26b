#include "core/activities/activity.h"

#include <limits>

namespace core {

const app::SceneField& Activity::GetScene() const {
  if (auto* scene = GetComponent<IActivityScene>()) return scene->GetScene();
  throw engine::InvalidOperationException("Activity " + name +
                                          " does not contain a scene component");
}

float ActivityDuration::GetDurationFromSpeed(ActivitySpeed speed) const {
  switch (speed) {
    case ActivitySpeed::Infinite:
      return std::numeric_limits<float>::max();
    case ActivitySpeed::Fast:
      return duration;
    case ActivitySpeed::Normal:
      return duration * 1.5f;
    case ActivitySpeed::Slow:
      return duration * 2;
  }
  throw engine::ArgumentOutOfRangeException("speed " + std::to_string(int(speed)));
}

bool ActivityMultiplicationFactors::IsCompatible(const std::vector<int>& includeFactors,
                                                 const std::vector<int>& excludeFactors) const {
  auto shares = [this](const std::vector<int>& others) {
    return std::ranges::find_first_of(factors, others) != factors.end();
  };
  return shares(includeFactors) && !shares(excludeFactors);
}

bool ActivityFactorFilter::Accepts(const Activity& activity) const {
  const auto* factors = activity.GetComponent<ActivityMultiplicationFactors>();
  return !factors || factors->IsCompatible(includeFactors, excludeFactors);
}

bool ActivityCollection::Accepts(const Activity& activity) const {
  return std::ranges::all_of(filters, [&](auto& filter) { return filter->Accepts(activity); });
}

ActivityCollection& GetActivities() {
  static const auto activities = engine::Object::Make<ActivityCollection>();
  return *activities;
}

}  // namespace core

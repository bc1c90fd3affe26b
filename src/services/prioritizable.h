// Whoever must come before others.
#pragma once

#include <algorithm>
#include <vector>

namespace services {

struct IPrioritizable {
  virtual ~IPrioritizable() = default;
  /// The highest comes first.
  virtual int Priority() const = 0;
};

/// 0 for those that don't say.
template <class T>
int PriorityOf(const T& thing) {
  const auto* prioritized = dynamic_cast<const IPrioritizable*>(&thing);
  return prioritized ? prioritized->Priority() : 0;
}

/// Behind those that are as important.
template <class T>
void InsertByPriority(std::vector<T*>& list, T& thing) {
  const auto place =
      std::ranges::find_if(list, [&](T* other) { return PriorityOf(*other) < PriorityOf(thing); });
  list.insert(place, &thing);
}

}  // namespace services

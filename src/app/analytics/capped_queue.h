// A queue that forgets its oldest items when it is full.
#pragma once

#include <deque>

#include "engine/event.h"

namespace app {

template <class T>
class CappedQueue {
 public:
  engine::Event<> onCapacityReached;

  explicit CappedQueue(int capacity) : capacity(std::max(capacity, 1)) {}

  void Enqueue(T item) {
    if (items.size() >= capacity) onCapacityReached();
    while (items.size() >= capacity) Dequeue(1);
    items.push_back(std::move(item));
  }
  void Dequeue(size_t amount) {
    if (amount > items.size()) throw engine::InvalidOperationException("The queue is empty");
    items.erase(items.begin(), items.begin() + amount);
  }
  void AddRange(const std::vector<T>& range) {
    for (auto& item : range) Enqueue(item);
  }
  /// Those of them that are still there.
  void Remove(const std::vector<T>& range) {
    std::erase_if(items, [&](auto& item) { return std::ranges::find(range, item) != range.end(); });
  }

  /// The oldest first.
  std::vector<T> First(size_t most) const {
    return {items.begin(), items.begin() + std::min(most, items.size())};
  }
  std::vector<T> All() const { return First(items.size()); }

 private:
  const size_t capacity;
  std::deque<T> items;
};

}  // namespace app

/*
 * Sorts the keys by time once, so that `At` can find the two around a moment by binary search and
 * join them with a cubic Hermite curve that meets their values and slopes.
 */
#include "engine/curve.h"

#include <algorithm>

namespace engine {

Curve::Curve(std::vector<Key> unsorted) : keys(std::move(unsorted)) {
  std::ranges::sort(keys, {}, &Key::time);
}

float Curve::At(float time) const {
  if (keys.empty()) return time;
  // The first key later than `time`, so `from.time <= time < to.time`, and `length` isn't 0 even
  // where two keys share a time.
  const auto after = std::ranges::upper_bound(keys, time, {}, &Key::time);
  if (after == keys.begin()) return keys.front().value;
  if (after == keys.end()) return keys.back().value;
  const Key &from = after[-1], &to = *after;
  const float length = to.time - from.time, part = (time - from.time) / length, rest = 1 - part;
  return rest * rest * (1 + 2 * part) * from.value + part * part * (1 + 2 * rest) * to.value +
         length * part * rest * (rest * from.slopeAfter - part * to.slopeBefore);
}

}  // namespace engine

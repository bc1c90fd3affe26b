// One number for the members of a record: equal records have the same.
#pragma once

#include <concepts>
#include <ranges>
#include <string>
#include <utility>

#include "engine/date_time.h"
#include "engine/stable_hash.h"

namespace backend::userbackend {

template <class... Members>
uint32_t HashCode(const Members&... members);

inline uint32_t HashOf(const std::string& text) {
  return text.empty() ? 0 : engine::StableHash(text);
}
inline uint32_t HashOf(std::integral auto number) { return uint32_t(number); }
inline uint32_t HashOf(engine::DateTime time) {
  return uint32_t(time.ticks) ^ uint32_t(time.ticks >> 32);
}
template <class Record>
requires requires(const Record& record) { record.GetHashCode(); }
uint32_t HashOf(const Record& record) { return record.GetHashCode(); }
template <class One, class Other>
uint32_t HashOf(const std::pair<One, Other>& pair) {
  return HashCode(pair.first, pair.second);
}
template <std::ranges::range List>
uint32_t HashOf(const List& list) {
  uint32_t hash = 0;
  for (auto& item : list) hash = hash * 397 ^ HashOf(item);
  return hash;
}

template <class... Members>
uint32_t HashCode(const Members&... members) {
  uint32_t hash = 0;
  ((hash = hash * 397 ^ HashOf(members)), ...);
  return hash;
}

}  // namespace backend::userbackend

// A map that is walked in the order in which its keys came in.
#pragma once

#include <initializer_list>
#include <list>
#include <unordered_map>
#include <utility>

namespace engine {

/// Used like a `std::map`. References to its values stay good until they are erased.
template <class Key, class Value>
class OrderedMap {
  using Entries = std::list<std::pair<const Key, Value>>;

 public:
  using key_type = Key;
  using mapped_type = Value;
  using value_type = std::pair<const Key, Value>;

  OrderedMap() = default;
  OrderedMap(std::initializer_list<value_type> from) {
    for (auto& [key, value] : from) (*this)[key] = value;
  }
  OrderedMap(const OrderedMap& from) : entries(from.entries) {
    for (auto entry = begin(); entry != end(); ++entry) places[entry->first] = entry;
  }
  OrderedMap(OrderedMap&& from) noexcept { swap(from); }
  OrderedMap& operator=(OrderedMap from) noexcept {
    swap(from);
    return *this;
  }
  void swap(OrderedMap& other) noexcept {
    entries.swap(other.entries);
    places.swap(other.places);
  }

  /// A new key comes last.
  Value& operator[](const Key& key) {
    const auto [place, isNew] = places.try_emplace(key);
    if (isNew) place->second = entries.emplace(end(), key, Value());
    return place->second->second;
  }
  auto find(const Key& key) {
    const auto place = places.find(key);
    return place == places.end() ? end() : place->second;
  }
  auto find(const Key& key) const {
    return typename Entries::const_iterator(const_cast<OrderedMap*>(this)->find(key));
  }
  bool contains(const Key& key) const { return places.contains(key); }
  size_t erase(const Key& key) {
    const auto place = places.find(key);
    if (place == places.end()) return 0;
    entries.erase(place->second);
    places.erase(place);
    return 1;
  }
  void clear() { *this = {}; }

  size_t size() const { return entries.size(); }
  bool empty() const { return entries.empty(); }
  auto begin() { return entries.begin(); }
  auto end() { return entries.end(); }
  auto begin() const { return entries.begin(); }
  auto end() const { return entries.end(); }
  /// The same entries in the same order.
  bool operator==(const OrderedMap& other) const { return entries == other.entries; }

 private:
  Entries entries;
  std::unordered_map<Key, typename Entries::iterator> places;
};

}  // namespace engine

// The resources of one kind that one locale has.
#pragma once

#include <list>
#include <map>

#include "services/localization/localization.h"

namespace services::localization {

template <class T>
class LocalizationRepository {
 public:
  using Entry = Localization<T>;

  std::vector<std::string> Keys() const {
    std::vector<std::string> keys;
    for (auto& entry : entries) keys.push_back(entry.key);
    return keys;
  }
  bool ContainsKey(const std::string& key) const { return places.contains(key); }
  /// None where there is none.
  const Entry* GetLocalization(const std::string& key) const {
    const auto place = places.find(key);
    return place == places.end() ? nullptr : &*place->second;
  }
  /// Empty where there is none.
  T Get(const std::string& key) const {
    const auto* entry = GetLocalization(key);
    return entry ? entry->resource : T();
  }
  /// An ArgumentException tells of a key that it has already.
  void Add(const Entry& entry) {
    if (ContainsKey(entry.key))
      throw engine::ArgumentException("An item with the same key has already been added. Key: " +
                                      entry.key);
    places[entry.key] = entries.insert(entries.end(), entry);
  }
  /// An InvalidCastException tells of one of another kind.
  void Add(const ILocalization& entry) {
    const auto* fitting = dynamic_cast<const Entry*>(&entry);
    if (!fitting)
      throw engine::InvalidCastException(entry.Key() + " is no " + ResourceTypeName(typeid(T)));
    Add(*fitting);
  }
  void Remove(const std::string& key) {
    const auto place = places.find(key);
    if (place == places.end()) return;
    entries.erase(place->second);
    places.erase(place);
  }
  /// In the order in which they came.
  auto begin() const { return entries.begin(); }
  auto end() const { return entries.end(); }

 private:
  std::list<Entry> entries;
  std::map<std::string, typename std::list<Entry>::iterator> places;
};

}  // namespace services::localization

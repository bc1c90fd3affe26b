// Small texts by key, for what must be known before anything is loaded.
#pragma once

#include <map>
#include <optional>
#include <string>

namespace engine {

/// Kept in one file of the data folder, which is read when it is first asked.
class Preferences {
 public:
  std::optional<std::string> Get(const std::string& key);
  void Set(const std::string& key, std::string value);
  bool Has(const std::string& key) { return Get(key).has_value(); }
  void Delete(const std::string& key);
  void DeleteAll();
  /// Nothing is written before this.
  void Save();

 private:
  void Load();
  std::optional<std::map<std::string, std::string>> values;
};
inline Preferences preferences;

}  // namespace engine

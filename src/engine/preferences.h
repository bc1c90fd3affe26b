// Small texts by key, for what must be known before anything is loaded.
#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <string>

namespace engine {

/// Kept in one file of the data folder, and once more beside it. They are read when it is first
/// asked. Changes are written when the program is put away or ends. While there are only files that
/// can't be read, nothing is written over them; what is set meanwhile joins their values later.
class Preferences {
 public:
  std::optional<std::string> Get(const std::string& key);
  void Set(const std::string& key, std::string value);
  bool Has(const std::string& key) { return Get(key).has_value(); }
  void Delete(const std::string& key);
  void DeleteAll();
  /// Writes changes at once, for what may not get lost. Fails as `WriteFile` does.
  void Save();

 private:
  /// Those of the present data folder.
  std::map<std::string, std::string>& Values();

  std::filesystem::path file;
  std::map<std::string, std::string> values;
  bool isRead = false, hasChanged = false;
};
inline Preferences preferences;

}  // namespace engine

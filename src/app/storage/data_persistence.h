// Texts among the preferences.
#pragma once

#include "app/storage/data_storage.h"

namespace app::storage {

/// Each key stands behind the prefix. The preference "<prefix>KEYS_DATA" lists the keys, joined by
/// "+": one that holds a "+" comes back as two.
class DataPersistence : public IDataStorage {
 public:
  explicit DataPersistence(std::string prefix);

  void SetString(const std::string& key, std::string value) override;
  std::optional<std::string> GetString(const std::string& key) override;
  bool HasKey(const std::string& key) const override;
  void DeleteKey(const std::string& key) override;
  /// All preferences of the program, whatever their prefix.
  void DeleteAll() override;
  std::vector<std::string> GetAllKeys() const override { return keys; }

 protected:
  std::string Prefix(const std::string& key) const { return prefix + key; }
  void SaveKeys();
  void LoadKeys();

 private:
  const std::string prefix;
  std::vector<std::string> keys;
};

}  // namespace app::storage

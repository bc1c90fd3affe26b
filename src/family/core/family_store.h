// Who is logged in, and which children play in that account.
#pragma once

#include <map>

#include "app/storage/data_persistence.h"

namespace family::core {

class FamilyStore : public app::storage::DataPersistence {
 public:
  using DataPersistence::DataPersistence;

  /// What changes from now on comes to the disk at once, by `Release`. Whoever kills the program
  /// before finds all as it was.
  void Hold();
  void Release();

  void SetString(const std::string& key, std::string value) override;
  std::optional<std::string> GetString(const std::string& key) override;
  bool HasKey(const std::string& key) const override;
  void DeleteKey(const std::string& key) override;

 private:
  using Changes = std::map<std::string, std::optional<std::string>>;  // none for a deleted one
  std::optional<Changes> held;
};

}  // namespace family::core

// A store that lasts as long as its object.
#pragma once

#include "app/storage/data_storage.h"

namespace app::storage {

class MemoryDataStorage : public IFullDataStorage {
 public:
  void Set(const std::string& key, std::shared_ptr<engine::SharedRecord> value) override;
  /// For another record, the name of its class.
  std::optional<std::string> GetString(const std::string& key) override;
  bool HasKey(const std::string& key) const override { return memory.contains(key); }
  void DeleteKey(const std::string& key) override;
  void DeleteAll() override;
  std::vector<std::string> GetAllKeys() const override;
  void Save() override {}
  void Load() override {}
  void Dispose() { memory.clear(); }

 protected:
  std::shared_ptr<engine::SharedRecord> Find(const std::string& key,
                                             const Wanted& wanted) override {
    return wanted.From(memory, key);
  }

 private:
  Records memory;
};

}  // namespace app::storage

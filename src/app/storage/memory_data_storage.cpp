#include "app/storage/memory_data_storage.h"

#include "engine/type_name.h"

namespace app::storage {

void MemoryDataStorage::Set(const std::string& key, std::shared_ptr<engine::SharedRecord> value) {
  memory[key] = std::move(value);
  onDataChanged(*this);
}

void MemoryDataStorage::DeleteKey(const std::string& key) {
  memory.erase(key);
  onDataChanged(*this);
}

void MemoryDataStorage::DeleteAll() {
  memory.clear();
  onDataChanged(*this);
}

std::vector<std::string> MemoryDataStorage::GetAllKeys() const {
  const auto keys = std::views::keys(memory);
  return {keys.begin(), keys.end()};
}

std::optional<std::string> MemoryDataStorage::GetString(const std::string& key) {
  const auto value = HasKey(key) ? Get(key) : nullptr;
  if (!value) return {};
  const engine::SharedRecord& record = *value;
  const auto* text = dynamic_cast<const StringWrapper*>(&record);
  return text ? text->wrapped : engine::FullName(typeid(record));
}

}  // namespace app::storage

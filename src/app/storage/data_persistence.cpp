#include "app/storage/data_persistence.h"

#include "engine/preferences.h"

namespace app::storage {
using engine::preferences;

namespace {

const std::string keysName = "KEYS_DATA";

}  // namespace

DataPersistence::DataPersistence(std::string prefix) : prefix(std::move(prefix)) { LoadKeys(); }

void DataPersistence::LoadKeys() {
  const auto stored = preferences.Get(Prefix(keysName));
  if (!stored) return;
  keys.clear();
  for (size_t begin = 0, end = 0; end != std::string::npos; begin = end + 1) {
    end = stored->find('+', begin);
    keys.push_back(stored->substr(begin, end - begin));
  }
}

void DataPersistence::SaveKeys() {
  std::string joined;
  for (auto& key : keys) joined += (&key == &keys.front() ? "" : "+") + key;
  preferences.Set(Prefix(keysName), joined);
}

void DataPersistence::SetString(const std::string& key, std::string value) {
  preferences.Set(Prefix(key), std::move(value));
  if (std::ranges::find(keys, key) != keys.end()) return;
  keys.push_back(key);
  SaveKeys();
}

std::optional<std::string> DataPersistence::GetString(const std::string& key) {
  return preferences.Get(Prefix(key));
}

bool DataPersistence::HasKey(const std::string& key) const { return preferences.Has(Prefix(key)); }

void DataPersistence::DeleteKey(const std::string& key) {
  if (!HasKey(key)) return;
  preferences.Delete(Prefix(key));
  const auto listed = std::ranges::find(keys, key);
  if (listed != keys.end()) keys.erase(listed);
  SaveKeys();
}

void DataPersistence::DeleteAll() {
  preferences.DeleteAll();
  keys.clear();
  SaveKeys();
}

}  // namespace app::storage

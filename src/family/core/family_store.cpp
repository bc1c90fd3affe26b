#include "family/core/family_store.h"

#include "engine/cancellation.h"
#include "engine/preferences.h"

namespace family::core {

void FamilyStore::Hold() {
  if (!held) held.emplace();
}

void FamilyStore::Release() {
  for (auto& [key, value] : std::exchange(held, {}).value_or(Changes()))
    if (value)
      DataPersistence::SetString(key, *value);
    else
      DataPersistence::DeleteKey(key);
  engine::Guarded([] { engine::preferences.Save(); });  // without room it is written later
}

void FamilyStore::SetString(const std::string& key, std::string value) {
  if (held)
    (*held)[key] = std::move(value);
  else
    DataPersistence::SetString(key, std::move(value));
}

std::optional<std::string> FamilyStore::GetString(const std::string& key) {
  return held && held->contains(key) ? held->at(key) : DataPersistence::GetString(key);
}

bool FamilyStore::HasKey(const std::string& key) const {
  return held && held->contains(key) ? held->at(key).has_value() : DataPersistence::HasKey(key);
}

void FamilyStore::DeleteKey(const std::string& key) {
  if (held)
    (*held)[key].reset();
  else
    DataPersistence::DeleteKey(key);
}

}  // namespace family::core

// Reads of records that must give one: what is absent or of another class is replaced by what stood
// there before the last save, or else by a new one, and reported. The file in which it stood is
// kept.
#pragma once

#include "app/build_env.h"
#include "app/storage/data_storage.h"
#include "engine/type_name.h"

namespace app::storage {

template <class T>
struct Recovery {
  std::function<std::shared_ptr<T>()> activator = [] { return std::make_shared<T>(); };
  /// Gets the replacement, which isn't in the store.
  std::function<void(const std::string& key, std::shared_ptr<T> replacement)> onRecovery;
};

/// A missing key is still a KeyNotFoundException.
template <class T>
std::shared_ptr<T> GetSafe(IFullDataStorage& storage, const std::string& key,
                           const Recovery<T>& recovery = {}) {
  const char* what = "null ";
  try {
    if (auto value = storage.Get<T>(key)) return value;
  } catch (const engine::InvalidCastException&) {
    storage.KeepStored();
    what = "corrupted ";
  }
  BugFix::Report(what + engine::FullName(typeid(T)));
  auto replacement = storage.GetEarlier<T>(key);
  if (!replacement) replacement = recovery.activator();
  if (recovery.onRecovery) recovery.onRecovery(key, replacement);
  return replacement;
}

/// For a missing key a new one, about which nobody hears.
template <class T>
std::shared_ptr<T> GetOrCreateSafe(IFullDataStorage& storage, const std::string& key,
                                   const Recovery<T>& recovery = {}) {
  return storage.HasKey(key) ? GetSafe(storage, key, recovery) : recovery.activator();
}

/// Whether nothing had to be replaced.
template <class T>
bool TryGetSafe(IFullDataStorage& storage, const std::string& key, std::shared_ptr<T>& value,
                Recovery<T> recovery = {}) {
  bool isFine = true;
  recovery.onRecovery = [&, tell = recovery.onRecovery](auto& key, auto replacement) {
    isFine = false;
    if (tell) tell(key, replacement);
  };
  value = GetSafe(storage, key, recovery);
  return isFine;
}

}  // namespace app::storage

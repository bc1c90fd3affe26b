// Keeps the list of profiles in a store.
#pragma once

#include "app/profiles/profile_manager.h"
#include "app/storage/data_storage.h"

namespace app {

class ProfileManagerStorer : public IObserver<ProfileManagerStatePtr> {
 public:
  static inline const std::string defaultStorageKey = "profileManagerState";

  ProfileManagerStorer(IProfileManager& manager, storage::IFullDataStorage& storage,
                       std::string storageKey = defaultStorageKey)
      : manager(manager), storage(storage), storageKey(std::move(storageKey)) {}

  /// Loads them. From then on each change is stored.
  void Initialize();
  void Dispose() { subscription = {}; }
  void OnNext(const ProfileManagerStatePtr& state) override { storage.Set(storageKey, state); }

 private:
  IProfileManager& manager;
  storage::IFullDataStorage& storage;
  const std::string storageKey;
  Subscription subscription;
};

}  // namespace app

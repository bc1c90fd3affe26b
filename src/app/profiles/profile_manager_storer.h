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
  void OnNext(const ProfileManagerStatePtr& state) override;

 private:
  IProfileManager& manager;
  storage::IFullDataStorage& storage;
  const std::string storageKey;
  /// The list's own checksum can't cover them: it is read before the metadata.
  const std::string picturesKey = storageKey + "Pictures";
  Subscription subscription;
};

}  // namespace app

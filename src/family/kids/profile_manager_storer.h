// Keeps the list of a family's children. Each change is on the disk at once: who isn't on it any
// more would be gone, with all progress.
#pragma once

#include "app/profiles/profile_manager.h"
#include "app/storage/data_storage.h"

namespace family::kids {

class ProfileManagerStorer : public app::IObserver<app::ProfileManagerStatePtr> {
 public:
  using StorePtr = std::shared_ptr<app::storage::IDataStorage>;

  ProfileManagerStorer(std::string storageKey, app::IProfileManager& manager, StorePtr storage)
      : storageKey(std::move(storageKey)), manager(manager), storage(std::move(storage)) {}

  /// None where there is no list, or none that can be read: that one is set aside.
  static app::ProfileManagerStatePtr Stored(app::storage::IDataStorage& storage,
                                            const std::string& storageKey);

  /// Loads it. From then on each change is stored.
  void Initialize();
  void OnNext(const app::ProfileManagerStatePtr& state) override;
  void Dispose() { subscription = {}; }

 private:
  const std::string storageKey;
  app::IProfileManager& manager;
  const StorePtr storage;
  app::Subscription subscription;
};

}  // namespace family::kids

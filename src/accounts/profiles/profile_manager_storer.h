// Keeps the accounts' list of profiles in the store of the program.
#pragma once

#include "app/profiles/profile_manager_storer.h"
#include "app/storage/data_storage_manager.h"
#include "engine/container.h"

namespace accounts::profiles {

class ProfileManagerStorer : public engine::Object,
                             public app::ProfileManagerStorer,
                             public engine::IInitialize,
                             public engine::IDispose {
 public:
  using app::ProfileManagerStorer::ProfileManagerStorer;
  void Initialize() override { app::ProfileManagerStorer::Initialize(); }
  void Dispose() override { app::ProfileManagerStorer::Dispose(); }
  /// At once: the program may be killed at any time.
  void OnNext(const app::ProfileManagerStatePtr& state) override {
    app::ProfileManagerStorer::OnNext(state);
    dataStorageManager->PersistChanges();
  }

 private:
  engine::Inject<app::storage::IDataStorageManager> dataStorageManager;
};

}  // namespace accounts::profiles

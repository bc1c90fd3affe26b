// Keeps the version record of a store, and writes it at once.
#pragma once

#include "app/storage/data_storage_manager.h"
#include "app/storage/storer.h"
#include "app/versions/app_version.h"

namespace app {

class AppVersionStorer : public storage::Storer, public IObserver<AppVersionPtr> {
 public:
  static inline const std::string appVersionDataKey = "appVersionData";

  /// Without a record the data counts as older than all versions. If the record or its file can't
  /// be read, it counts as that of this one: all else is fine.
  void Load() override;
  void Save() override;
  void Initialize() override;
  void Dispose() override { subscription = {}; }
  void OnApplicationSleep() override {}
  void OnNext(const AppVersionPtr&) override { Save(); }

 private:
  engine::Inject<AppVersionScriptableObject> appVersion;
  engine::Inject<storage::IDataStorageManager> dataStorageManager;
  Subscription subscription;
};

}  // namespace app

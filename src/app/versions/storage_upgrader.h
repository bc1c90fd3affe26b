// What is stored by versions that are too old is cleared.
#pragma once

#include "app/storage/data_storage.h"
#include "app/versions/app_version.h"
#include "engine/container.h"

namespace app {

struct IStorageUpgrader {
  virtual ~IStorageUpgrader() = default;
  virtual void UpgradeStorage() = 0;
};

/// Once for each store, as soon as its version is known.
class AppVersionStorageUpgrader : public engine::Object, public engine::IInitialize {
 public:
  struct Settings {
    Version latestCompatibleVersion;  // older data can't be read
    bool forceUpgrade = false;        // clear at every start
  };

  void Initialize() override { TryUpgrade(); }

 private:
  void TryUpgrade();
  bool IsNeeded() const;

  engine::Inject<IAppVersion> appVersion;
  engine::InjectOr<Settings> settings;
  engine::Inject<IStorageUpgrader> storageUpgrader;
};

/// Empties the store of a profile.
class ClearModelStorageUpgrader : public engine::Object, public IStorageUpgrader {
 public:
  void UpgradeStorage() override;

 private:
  engine::Inject<storage::IFullDataStorage, "Profile"> storage;
};

}  // namespace app

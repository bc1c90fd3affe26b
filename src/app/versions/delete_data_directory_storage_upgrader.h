// For data that is too old: begins anew with everything.
#pragma once

#include "app/versions/storage_upgrader.h"

namespace app {

class DeleteDataDirectoryStorageUpgrader : public engine::Object, public IStorageUpgrader {
 public:
  void UpgradeStorage() override;

 private:
  engine::Inject<storage::IFullDataStorage, "App"> storage;
};

}  // namespace app

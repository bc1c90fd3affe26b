// The children of the family who play this game.
#pragma once

#include "app/storage/data_storage_manager.h"
#include "family/kids/profile_system_installer.h"

namespace context {

class ProfileSystemInstaller : public family::kids::ProfileSystemInstaller {
 public:
  ProfileSystemInstaller();
  /// Who played before there was a family is one of its children.
  void Install(family::core::WumbaFamilyManager& manager, StorePtr storage) override;

 private:
  std::shared_ptr<family::kids::ProfileStateManagerFactory> ResolveProfileStateManagerFactory()
      override;

  engine::Inject<app::storage::IDataStorageManager> dataStorageManager;
  engine::Inject<app::storage::IFullDataStorage, "App"> applicationStorage;
  std::shared_ptr<family::kids::ProfileStateManagerFactory> profileStateManagerFactory;
};

}  // namespace context

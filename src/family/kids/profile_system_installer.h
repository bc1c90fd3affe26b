// Makes what keeps the children of a family: who they are, how each of them plays, and how they
// stay in step with the publisher's servers. A game derives its own, which knows its progress.
#pragma once

#include "accounts/profiles/profile_session_commands.h"
#include "app/profiles/profile_service.h"
#include "cloudsync/storage/cloud_storage_service_stub.h"
#include "cloudsync/synchronization/cloud_storage_synchronizer.h"
#include "cloudsync/synchronization/synchronizer_manager.h"
#include "family/core/test_settings.h"
#include "family/core/wumba_family_manager.h"
#include "family/kids/profile_auto_state_transferor.h"
#include "family/kids/profile_manager_storer.h"

namespace family::kids {

class ProfileSystemInstaller : public engine::Object {
 public:
  using CommandPtr = std::shared_ptr<app::CommandScriptableObject>;
  using StorePtr = std::shared_ptr<app::storage::IDataStorage>;

  size_t capacity = 10;
  core::SyncMode syncMode = core::SyncMode::Synchronized;
  bool syncDebugEnabled = false;
  std::string profileManagerStorageKey = "Profiles";
  std::string cloudStorageProduction, cloudStorageDev, cloudStorageStaging;  // addresses
  CommandPtr startProfile, quitProfile, reloadProfile;
  CommandPtr tearDownProfile;  // there may be none
  // What stands for the cloud where there is no server.
  const std::shared_ptr<cloudsync::storage::CloudStorageStub> StorageStub =
      std::make_shared<cloudsync::storage::CloudStorageStub>();
  const std::shared_ptr<cloudsync::storage::NetworkStub> NetworkStub =
      std::make_shared<cloudsync::storage::NetworkStub>();

  /// Into the manager. The list of children comes from that storage, and goes into it.
  virtual void Install(core::WumbaFamilyManager& manager, StorePtr storage);

 protected:
  // Each is made at the first call.
  std::shared_ptr<app::IProfileManager> ResolveProfileManager();
  std::shared_ptr<app::IProfileSessionManager> ResolveProfileSessionManager();
  std::shared_ptr<app::IProfileService> ResolveProfileService();
  std::shared_ptr<cloudsync::synchronization::ISynchronizerManager>
  ResolveProfileSynchronizerManager();
  cloudsync::synchronization::CloudPtr ResolveProfileCloudStorageService();
  virtual std::shared_ptr<ProfileStateManagerFactory> ResolveProfileStateManagerFactory() = 0;

 private:
  const std::string& ResolveCloudStorageUrl() const;
  cloudsync::synchronization::SynchronizerPtr MakeSynchronizer(const app::ProfilePtr& profile);
  bool IsStub() const {
    return manager->BackendSettings().Environment() == core::BackendEnvironment::stub;
  }
  /// The program's, with those services that are the family's own.
  engine::Container& Services();

  core::WumbaFamilyManager* manager = nullptr;
  StorePtr storage;
  std::unique_ptr<engine::Container> services;
  std::shared_ptr<app::IProfileManager> profileManager;
  std::shared_ptr<app::IProfileSessionManager> profileSessionManager;
  std::shared_ptr<app::IProfileService> profileService;
  std::shared_ptr<cloudsync::synchronization::ISynchronizerManager> profileSynchronizerManager;
  cloudsync::synchronization::CloudPtr cloudStorageService;
  std::shared_ptr<ProfileManagerStorer> profileManagerStorer;
};

}  // namespace family::kids

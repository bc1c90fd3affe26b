// Keeps a child's progress the same on all devices.
#pragma once

#include "app/sync/profile_state_manager.h"
#include "cloudsync/profiles/cloud_synchronizer_factory.h"

namespace cloudsync::profiles {

class ProfileStateCloudSynchronizer : public synchronization::CloudStorageSynchronizer {
 public:
  ProfileStateCloudSynchronizer(app::ProfilePtr profile,
                                std::shared_ptr<app::IProfileStateManager> stateManager,
                                synchronization::CloudPtr cloud, synchronization::Triggers triggers,
                                Settings settings,
                                std::optional<std::string> remoteResourcePath = {});

  /// The profile leaves this device. Its progress stays for the day on which it comes back, unless
  /// the loss is allowed.
  void Dispose() override;
  void AllowLoss() override { isLossAllowed = true; }

  const std::shared_ptr<app::IProfileStateManager> StateManager;

 private:
  app::CommitPtr GetLocal() override { return StateManager->GetState(); }
  /// Not while the child plays: then the next request tries again.
  void SetLocal(app::CommitPtr commit) override;

  bool isLossAllowed = false;
};

class ProfileStateSynchronizerFactory : public CloudSynchronizerFactory {
 public:
  using StorageFactory = app::IFactory<std::shared_ptr<app::IProfileStateManager>, app::ProfilePtr>;

  ProfileStateSynchronizerFactory(synchronization::CloudPtr cloud,
                                  std::shared_ptr<TriggerFactory> triggerFactory,
                                  std::shared_ptr<StorageFactory> storageFactory,
                                  std::shared_ptr<SettingsFactory> settingsFactory)
      : CloudSynchronizerFactory(std::move(cloud), std::move(triggerFactory),
                                 std::move(settingsFactory)),
        storageFactory(std::move(storageFactory)) {}
  synchronization::SynchronizerPtr Create(app::ProfilePtr profile) override {
    return Make<ProfileStateCloudSynchronizer>(profile, storageFactory->Create(profile));
  }

 private:
  const std::shared_ptr<StorageFactory> storageFactory;
};

}  // namespace cloudsync::profiles

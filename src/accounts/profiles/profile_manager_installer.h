// Binds the profiles of the accounts, with all that keeps them: derived for each way of keeping.
#pragma once

#include "accounts/profiles/profile_manager_storer.h"
#include "accounts/profiles/profile_session_commands.h"
#include "cloudsync/profiles/sync_profile_manager.h"

namespace accounts::profiles {

struct ProfileManagementSettings {
  bool localProfilesEnabled = false;  // children can be made on the device
};

class ProfileManagerScriptableInstaller : public engine::Object {
 public:
  size_t profileCapacity = 40;  // a whole class may share a device
  ProfileManagementSettings managementSettings;

  void InstallBindings(engine::Container& container);

 protected:
  /// Binds an IProfileService and an ISynchronizerManager.
  virtual void InstallSynchronization(engine::Container& container) = 0;
};

/// On this device alone.
class ProfileOfflineManagerInstaller : public ProfileManagerScriptableInstaller {
 public:
  ProfileOfflineManagerInstaller() { managementSettings.localProfilesEnabled = true; }

 private:
  void InstallSynchronization(engine::Container& container) override;
};

}  // namespace accounts::profiles

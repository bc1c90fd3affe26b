// Opens the container of a profile: all that hangs below it works on that one.
#pragma once

#include "accounts/profiles/profile_avatar_bundle.h"
#include "app/profiles/profile_session_manager.h"
#include "cloudsync/profiles/sync_profile_manager.h"
#include "engine/container.h"

namespace accounts::profiles {

/// Takes the profile that is bound, or whoever plays, was chosen last, or is made up. It has a
/// session that plays from then on.
class ProfileSessionInstaller : public engine::Object {
 public:
  void InstallBindings(engine::Container& container);

 private:
  app::ProfilePtr FindProfile() const;

  engine::InjectOptional<app::IProfile> profile;
  engine::Inject<cloudsync::profiles::ISyncProfileManager> profiles;
  engine::Inject<app::IProfileSessionManager> profileSessionManager;
  engine::Inject<ProfileAvatarBundle> profileAvatarBundle;
};

/// Binds what screens show of the profile, and what tells them of its changes.
class ProfileViewerInstaller : public engine::Object {
 public:
  void InstallBindings(engine::Container& container);

 private:
  engine::Inject<app::IProfile> profile;
  engine::Inject<ProfileAvatarBundle> profileAvatarBundle;
};

/// Binds what keeps the views of another screen up to date: with whoever is chosen, if it
/// `refreshOnSelected`, or with the profile that is bound, or else with whichever changes.
class ProfileViewRefresherInstaller : public engine::Object {
 public:
  explicit ProfileViewRefresherInstaller(bool refreshOnSelected = false)
      : refreshOnSelected(refreshOnSelected) {}
  void InstallBindings(engine::Container& container);

 private:
  const bool refreshOnSelected;
  engine::InjectOptional<app::IProfile> profile;
};

}  // namespace accounts::profiles

#include "accounts/profiles/profile_session_installer.h"

#include "accounts/profiles/profile_records.h"
#include "accounts/profiles/profile_view_refreshers.h"

namespace accounts::profiles {
using app::ProfilePtr;

ProfilePtr ProfileSessionInstaller::FindProfile() const {
  if (profile) {
    if (const auto known = profiles->Get(profile->Id())) return known;
    // The session stays when the container has ended.
    return std::make_shared<app::Profile>(profile->Id(), profile->Nickname(), profile->Metadata());
  }
  if (const auto playing = profileSessionManager->GetCurrent()) return playing->GetProfile();
  if (const auto chosen = profiles->Current()) return chosen;
  const auto madeUp = std::make_shared<app::Profile>(app::Profile::DefaultId, "Auto");
  AddLocalGroup(*madeUp);
  SetAvatar(*madeUp, profileAvatarBundle->GetRandomAvatar().name);
  return madeUp;
}

void ProfileSessionInstaller::InstallBindings(engine::Container& container) {
  engine::Log("Installing profile context");
  const ProfilePtr found = FindProfile();
  if (!profileSessionManager->GetCurrent()) profileSessionManager->GetOrCreate(found)->Setup();
  if (!profile) container.Bind(found);
  container.Bind(profileSessionManager->GetCurrent());
}

void ProfileViewerInstaller::InstallBindings(engine::Container& container) {
  container.Bind(
      std::make_shared<ProfileViewData>(ToViewData(*profile, *profileAvatarBundle, false)));
  container.BindNew<ProfileViewRefresher, engine::IInitialize>();
}

void ProfileViewRefresherInstaller::InstallBindings(engine::Container& container) {
  if (refreshOnSelected)
    container.BindNew<CurrentProfileSelectedViewRefresher, engine::IInitialize>();
  else if (profile)
    container.BindNew<ProfileViewRefresher, engine::IInitialize>();
  else
    container.BindNew<CurrentProfileViewRefresher, engine::IInitialize>();
}

}  // namespace accounts::profiles

#include "accounts/profiles/profile_manager_installer.h"
#include "accounts/session/login_access_mode.h"
#include "app/installer.h"

namespace accounts::profiles {
namespace {

void Bind(engine::Container& container) {
  if (container.Need<session::LoginAccessMode>().IsOffline())
    container.Install<ProfileOfflineManagerInstaller>();
}

}  // namespace

app::Installer DescribeOfflineProfiles() { return {.after = {"Accounts"}, .application = Bind}; }

}  // namespace accounts::profiles

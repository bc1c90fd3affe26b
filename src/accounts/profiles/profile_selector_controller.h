// Lets people choose among the profiles of a device; the one in front is the current one.
#pragma once

#include "accounts/profiles/profile_avatar_bundle.h"
#include "accounts/profiles/profile_selector_view.h"
#include "app/profiles/profile_manager.h"
#include "backend/loginaccess/i_login_access_controller.h"
#include "engine/container.h"

namespace accounts::profiles {

class ProfileSelectorController : public engine::Component {
 public:
  ProfileSelectorView* profileSelectorView = nullptr;

  void Start() override;
  /// In the order of their names.
  void RefreshPopulation();

 private:
  void OnCurrentUserChanged(backend::loginaccess::UserPtr) { RefreshPopulation(); }
  void OnProfileSelected(const std::string& id);
  void OnProfileUpdated(app::IProfile& profile);

  engine::InjectOptional<backend::loginaccess::ILoginAccessController> loginAccess;
  engine::Inject<app::IProfileManager> profileManager;
  engine::Inject<ProfileAvatarBundle> profileAvatarBundle;
};

}  // namespace accounts::profiles

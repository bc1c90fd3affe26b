// Services that keep views of profiles up to date: views know nothing of profiles themselves. Each
// fills those that are bound for its container.
#pragma once

#include "accounts/profiles/profile_avatar_bundle.h"
#include "accounts/profiles/profile_view_data.h"
#include "app/profiles/profile_manager.h"
#include "backend/loginaccess/i_login_access_controller.h"
#include "engine/container.h"

namespace accounts::profiles {

/// Shows the profile that is bound, whenever it changes.
class ProfileViewRefresher : public engine::Object, public engine::IInitialize {
 public:
  void Initialize() override;
  /// For views of scenes below: this one gets the profile at once, too.
  void Add(IProfileView& view);
  void Remove(IProfileView& view);

 private:
  void OnProfileRefreshed(app::IProfile& updated);

  engine::Inject<app::IProfileManager> profileManager;
  engine::Inject<app::IProfile> profile;
  engine::Inject<ProfileAvatarBundle> profileAvatarBundle;
  engine::InjectAll<IProfileView> bound;
  std::vector<engine::Ref<IProfileView>> views;
};

/// Shows the current profile, and then whichever changes.
class CurrentProfileViewRefresher : public engine::Object, public engine::IInitialize {
 public:
  void Initialize() override { Follow(profileManager->onUpdated); }

 protected:
  void Follow(engine::Event<app::IProfile&>& event);
  engine::Inject<app::IProfileManager> profileManager;

 private:
  void Show(app::IProfile& profile);

  engine::Inject<ProfileAvatarBundle> profileAvatarBundle;
  engine::InjectAll<IProfileView> views;
};

/// Shows the current profile, and then whichever takes its place.
class CurrentProfileSelectedViewRefresher : public CurrentProfileViewRefresher {
 public:
  void Initialize() override { Follow(profileManager->onSelected); }
};

/// Shows who is logged in.
class ProfileUserViewRefresher : public engine::Object, public engine::IInitialize {
 public:
  void Initialize() override;

 private:
  void OnUserChanged(backend::loginaccess::UserPtr user);

  engine::Inject<backend::loginaccess::ILoginAccessController> loginAccess;
  engine::InjectAll<IProfileView> views;
};

}  // namespace accounts::profiles

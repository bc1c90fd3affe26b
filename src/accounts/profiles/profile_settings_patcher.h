// Gives a picture and a language to all who lack one.
#pragma once

#include "accounts/profiles/profile_avatar_bundle.h"
#include "cloudsync/profiles/sync_profile_manager.h"
#include "services/localization/locale_manager.h"

namespace accounts::profiles {

/// When it starts, the list of profiles must be loaded.
class ProfileSettingsPatcher : public engine::Object, public engine::IInitialize {
 public:
  void Initialize() override;
  /// Does nothing where both are there.
  engine::Task<void> Patch(app::ProfilePtr profile);
  /// Servers write "none" for one who never chose.
  static bool HasAvatar(app::IProfile& profile);

 private:
  /// Whether something was missing.
  bool Complete(app::IProfile& profile) const;

  engine::Inject<cloudsync::profiles::ISyncProfileManager> profileManager;
  engine::Inject<ProfileAvatarBundle> profileAvatarBundle;
  engine::Inject<services::localization::LocaleManager> localeManager;
};

}  // namespace accounts::profiles

// Gives each profile a language of its own: the program follows the one who plays. Bound by whoever
// wants that in place of one language for a device.
#pragma once

#include "cloudsync/profiles/sync_profile_manager.h"
#include "services/localization/locale_manager.h"

namespace accounts::shell {

class ProfileLocaleManager : public engine::Object,
                             public services::localization::ILocaleHandler,
                             public engine::IInitialize {
 public:
  void Initialize() override;
  void OnLocaleSet(services::localization::Davuzar* locale,
                   services::localization::Davuzar* localeUI) override;

 private:
  void RefreshProfileLocale(app::IProfile& profile);

  engine::Inject<cloudsync::profiles::ISyncProfileManager> profileManager;
  engine::Inject<services::localization::LocaleManager> localeManager;
};

}  // namespace accounts::shell

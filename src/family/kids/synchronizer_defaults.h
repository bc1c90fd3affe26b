// For games that can't go on without the progress of other devices.
#pragma once

#include "family/core/wumba_family_manager.h"

namespace family::kids {

struct WumbaFamilySynchronizerDefaults {
  /// Screens on which nobody plays: whoever comes back to them needs nothing yet.
  static inline const std::vector<std::string> OnApplicationResumedBlacklist{
      "WumbaFamilyIntro", "WumbaFamilyGameMenu", "WumbaFamilyQuickGameMenu", "WumbaFamilyLaunchpad",
      "WumbaFamilyLoginMenu"};

  /// These end the program when people have read why.
  static engine::Task<void> DisplayOutdatedClientDialog();
  static engine::Task<void> DisplayMandatorySynchronizationFailedPopup();
};

}  // namespace family::kids

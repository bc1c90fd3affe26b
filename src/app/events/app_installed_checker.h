// Whether other apps are on the device.
#pragma once

#include <functional>
#include <string>

#include "app/build_env.h"

namespace app {

struct AppInstalledChecker {
  /// Asks a phone's package manager. A desktop has none: there, this program is all that's known.
  static inline std::function<bool(const std::string& bundleID)> packageQuery;

  /// What the package manager refuses to tell counts as not there.
  static bool IsAppInstalled(const std::string& bundleID) try {
    if (packageQuery) return packageQuery(bundleID);
    return bundleID == BuildEnv::Instance().GetPref("BUILD_BUNDLE_ID");
  } catch (const std::exception&) {
    return false;
  }
};

}  // namespace app

// Whether other apps are on the device.
#pragma once

#include <functional>
#include <string>

namespace app {

struct AppInstalledChecker {
  /// Asks a phone's package manager. A desktop has none.
  static inline std::function<bool(const std::string& bundleID)> packageQuery;

  /// What the package manager refuses to tell counts as not there.
  static bool IsAppInstalled(const std::string& bundleID) try {
    return packageQuery && packageQuery(bundleID);
  } catch (const std::exception&) {
    return false;
  }
};

}  // namespace app

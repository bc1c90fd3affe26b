// What testers choose before the program begins: see the scene "WumbaFamilyTestConfiguration".
#pragma once

#include "family/core/backend_settings.h"

namespace family::core {

/// Whether what is done for a child goes to the publisher's server, too.
enum class SyncMode { Synchronized = 0, Local = 1 };

struct TestSettings {
  enum class BrowserMode { None = -1, Default, Other, Fullscreen };

  bool TestEnvironment = false;  // the others count
  bool freshStart = false, useTestAnalytics = false;
  core::BackendEnvironment backendEnvironment = core::BackendEnvironment::production;
  SyncMode profileSystemInstallationSyncMode = SyncMode::Synchronized;
  BrowserMode iosBrowserSettings = BrowserMode::None, androidBrowserSettings = BrowserMode::None;
  // ---- these stay
  std::string amplitudeTestAPIKey;
  std::string sharedLoginJsonUsersList;  // who is logged in where there is no server
  std::string stubUserJsonResponse;

  void Reset() {
    *this = {.amplitudeTestAPIKey = amplitudeTestAPIKey,
             .sharedLoginJsonUsersList = sharedLoginJsonUsersList,
             .stubUserJsonResponse = stubUserJsonResponse};
  }
};
inline TestSettings testSettings;

}  // namespace family::core

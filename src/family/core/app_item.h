// One of the publisher's apps: how it is opened, and how the device knows it.
#pragma once

#include <string>

namespace family::core {

struct AppItem {
  std::string iOSBundleId, androidPackageName;
  std::string iOSAppId;  // in its store
  std::string path;      // of the link that opens it
  std::string deepLink;  // without one, that begins with its id

  const std::string& CurrentPlatformUri() const;
  std::string DeepLink() const;
  /// By which the device tells whether it is installed.
  std::string AppInstalledComparisonString() const;
};

}  // namespace family::core

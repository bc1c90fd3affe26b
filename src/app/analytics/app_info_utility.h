// Facts of this program, and how it was opened.
#pragma once

#include <functional>
#include <optional>

#include "app/analytics/analytics.h"
#include "engine/device.h"

namespace app {

struct AppInfoUtility {
#ifdef NDEBUG
  static constexpr bool isDebugBuild = false;
#else
  static constexpr bool isDebugBuild = true;
#endif

  static std::string GetBundleId();
  static std::string GetFullVersion();
  static std::string GetVersion();
  /// "linux". A NotSupportedException tells of a platform without releases.
  static std::string GetPlatformName(
      engine::Device::Platform platform = engine::Device::Present().platform);

  /// The link that opened the program, if one did.
  static inline std::string launchAddress;
  /// What an Android launcher gave besides. Other devices have none.
  static inline std::function<std::optional<std::string>(const std::string& name)> launchExtra;

  /// The name may also end a longer one, in any case.
  static bool IsLaunchParameterPresent(const std::string& parameterName);
  static std::optional<std::string> ExtractLaunchParameter(const std::string& parameterName);

  /// What analytics know of every user.
  static IAnalytics::Properties DefaultUserProperties(const std::string& appName);
};

}  // namespace app

#include "app/analytics/app_info_utility.h"

#include "app/build_env.h"
#include "engine/log.h"

namespace app {
namespace {

/// Where the value of a parameter begins in the launch address.
std::optional<size_t> ValueIn(const std::string& address, const std::string& parameterName) {
  const auto isSame = [](unsigned char one, unsigned char other) {
    return std::tolower(one) == std::tolower(other);
  };
  const auto found = std::ranges::search(address, parameterName + "=", isSame);
  if (found.empty()) return {};
  return found.end() - address.begin();
}

}  // namespace

std::string AppInfoUtility::GetBundleId() {
  return BuildEnv::Instance().GetPref("BUILD_BUNDLE_ID").value_or("");
}

std::string AppInfoUtility::GetFullVersion() { return BuildEnv::Instance().GetFullVersionNumber(); }
std::string AppInfoUtility::GetVersion() { return BuildEnv::Instance().GetBuildVersion(); }

std::string AppInfoUtility::GetPlatformName(engine::Device::Platform platform) {
  using enum engine::Device::Platform;
  switch (platform) {
    case Mac:
      return "mac";
    case Windows:
      return "windows";
    case IPhone:
    case AppleTv:
      return "ios";
    case Android:
      return "android";
    case Linux:
      return "linux";
    default:
      throw engine::NotSupportedException(engine::ToText(platform) +
                                          " is not a platform supported by the AppUpdateService");
  }
}

bool AppInfoUtility::IsLaunchParameterPresent(const std::string& parameterName) {
  return ValueIn(launchAddress, parameterName).has_value();
}

std::optional<std::string> AppInfoUtility::ExtractLaunchParameter(
    const std::string& parameterName) {
  if (const auto value = ValueIn(launchAddress, parameterName))
    return launchAddress.substr(*value, launchAddress.find_first_of("=?&", *value) - *value);
  if (!launchExtra) return {};
  const auto extra = launchExtra(parameterName);
  engine::Log(extra
                  ? "ExtractLaunchParameter try getting extra " + parameterName + " value:" + *extra
                  : "ExtractLaunchParameter no " + parameterName);
  return extra;
}

IAnalytics::Properties AppInfoUtility::DefaultUserProperties(const std::string& appName) {
  const engine::Device& device = engine::Device::Present();
  return {{"app_name", appName},
          {"app_version", GetVersion()},
          {"app_identifier", GetBundleId()},
          {"app_installer_name", device.appInstaller},
          {"app_install_mode", device.appInstallMode},
          {"app_bundle_id", GetBundleId()},
          {"app_full_version", GetFullVersion()},
          {"app_is_debug_build", isDebugBuild}};
}

}  // namespace app

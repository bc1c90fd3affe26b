#include "family/core/product_settings.h"

#include "app/build_env.h"
#include "engine/device.h"

namespace family::core {
namespace {

std::string PlatformName() {
  using enum engine::Device::Platform;
  const auto platform = engine::Device::Present().platform;
  return platform == Android ? "Android" : platform == IPhone ? "iOS" : "Editor";
}

}  // namespace

const std::string& WumbaFamilyProductSettings::AmplitudeAPIKey() const {
  const bool isProduction = backendSettings.Environment() == BackendEnvironment::production;
  return isProduction ? amplitudeProductionAPIKey : amplitudeExperimentalAPIKey;
}

const std::string& WumbaFamilyProductSettings::XWumbaTracking() {
  if (!xWumbaTracking.empty()) return xWumbaTracking;
  Pairs pairs = xWumbaTrackingParameters;
  pairs.insert(pairs.end(),
               {{"Platform", PlatformName()},
                {"AppVersion", app::BuildEnv::Instance().GetBuildVersion()},
                {"AppName", wumbaAppName},
                {"DeviceType", frame::ScreenOrientationUtility::IsTablet() ? "tablet" : "phone"}});
  for (auto& [key, value] : pairs)
    xWumbaTracking += (xWumbaTracking.empty() ? "" : ";") + key + "/" + value;
  return xWumbaTracking;
}

}  // namespace family::core

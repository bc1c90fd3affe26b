#include "family/core/app_item.h"

#include "engine/device.h"

namespace family::core {
namespace {

bool IsAndroid() { return engine::Device::Present().platform == engine::Device::Platform::Android; }

}  // namespace

const std::string& AppItem::CurrentPlatformUri() const {
  return IsAndroid() ? androidPackageName : iOSBundleId;
}

std::string AppItem::DeepLink() const {
  return deepLink.empty() ? CurrentPlatformUri() + "://" : deepLink;
}

std::string AppItem::AppInstalledComparisonString() const {
  const std::string link = DeepLink();
  return IsAndroid() ? androidPackageName : link.substr(0, link.find("://"));
}

}  // namespace family::core

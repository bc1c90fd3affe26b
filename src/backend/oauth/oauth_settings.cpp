#include "backend/oauth/oauth_settings.h"

#include "engine/device.h"

namespace backend::oauth {

bool OAuthSettings::IsFullscreen() const {
  switch (engine::Device::Present().platform) {
    case engine::Device::Platform::Android:
      return androidBrowserSettings == AndroidBrowserSettings::Fullscreen;
    case engine::Device::Platform::IPhone:
      return iOSBrowserSettings == IOSBrowserSettings::Fullscreen;
    default:
      return false;
  }
}

}  // namespace backend::oauth

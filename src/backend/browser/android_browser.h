// Pages on Android: in the device's own browser, or in a view over the game.
#pragma once

#include "backend/browser/android.h"
#include "backend/browser/browser.h"

namespace backend::browser {

class AndroidBrowser : public DesktopBrowser {
 public:
  explicit AndroidBrowser(std::shared_ptr<IAndroid> android) : android(std::move(android)) {}

  void OpenURL(const std::string& url, bool autoClose, bool fullscreen) override;
  void Dismiss() override;
  void ClearBrowsingData() override;
  void CallPluginMethod(const std::string& methodName, const IAndroidObject::Arguments& args = {});

 private:
  const std::shared_ptr<IAndroid> android;
  bool usingFullscreen = false;
};

}  // namespace backend::browser

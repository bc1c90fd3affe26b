// Login pages on Android in a tab of the browser that people know, for games that don't want them
// over their screen.
#pragma once

#include "backend/browser/android.h"
#include "backend/browser/browser.h"

namespace family::login {

class AndroidBrowserChromeCustomTabs : public backend::browser::IBrowser {
 public:
  explicit AndroidBrowserChromeCustomTabs(std::shared_ptr<backend::browser::IAndroid> android)
      : android(std::move(android)) {}
  void OpenURL(const std::string& url, bool autoClose, bool fullscreen) override;
  void Dismiss() override;
  void ClearBrowsingData() override {}  // it is the browser's own

 private:
  std::unique_ptr<backend::browser::IAndroidObject> Plugin() const;

  const std::shared_ptr<backend::browser::IAndroid> android;
};

}  // namespace family::login

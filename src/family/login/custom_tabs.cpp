#include "family/login/custom_tabs.h"

#include "engine/log.h"
#include "family/service/secrets.h"

namespace family::login {

std::unique_ptr<backend::browser::IAndroidObject> AndroidBrowserChromeCustomTabs::Plugin() const {
  return android->FindClass("com.wumba.wumbafamily.browser.AndroidChromeCustomTabs")
      ->Call("getInstance");
}

void AndroidBrowserChromeCustomTabs::OpenURL(const std::string& url, bool autoClose, bool) {
  engine::Log("AndroidBrowserChromeCustomTabs.OpenURL:" + service::WithoutSecrets(url));
  const auto activity = android->CurrentActivity();
  Plugin()->Call("showWebView", {activity.get(), url, autoClose});
}

void AndroidBrowserChromeCustomTabs::Dismiss() { Plugin()->Call("closeWebView"); }

}  // namespace family::login

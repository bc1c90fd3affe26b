/*
 * Shows a page in a plugin's view over the game, or leaves it to the desktop browser from which it
 * derives. The last OpenURL decides where Dismiss and ClearBrowsingData go: after a full screen
 * page to the plugin, otherwise nowhere.
 */
#include "backend/browser/android_browser.h"

namespace backend::browser {

void AndroidBrowser::OpenURL(const std::string& url, bool autoClose, bool fullscreen) {
  // Set before the plugin is called, so it stays true even if showWebView throws.
  usingFullscreen = fullscreen;
  if (fullscreen)
    CallPluginMethod("showWebView", {url, autoClose});
  else
    DesktopBrowser::OpenURL(url, autoClose, fullscreen);
}

void AndroidBrowser::Dismiss() {
  if (usingFullscreen) CallPluginMethod("closeWebView");
}

void AndroidBrowser::ClearBrowsingData() {
  if (usingFullscreen) CallPluginMethod("clearBrowsingData");
}

// Fetches the activity anew for each call, because it may change, and hands it to the class before
// asking for the instance.
void AndroidBrowser::CallPluginMethod(const std::string& methodName,
                                      const IAndroidObject::Arguments& args) {
  const auto plugin = android->FindClass("ferv.backend.browser.AndroidEmbeddedBrowser");
  const auto activity = android->CurrentActivity();
  plugin->Set("mainActivity", *activity);
  const auto instance = plugin->Call("getInstance");
  instance->Call(methodName, args);
}

}  // namespace backend::browser

#include "family/login/google_browser.h"

#include "engine/errors.h"
#include "engine/log.h"

namespace family::login {

void AndroidBrowserWithGoogleSignIn::OpenURL(const std::string& url, bool autoClose,
                                             bool fullscreen) {
  usingFullscreen = fullscreen;
  if (!fullscreen) return DesktopBrowser::OpenURL(url, autoClose, fullscreen);
  CallIfShown("showWebView", {url, autoClose});
}

void AndroidBrowserWithGoogleSignIn::NotifyGoogleAuthToken(std::string token, std::string email) {
  CallIfShown("notifyGoogleAuthToken", {token, email});
}

void AndroidBrowserWithGoogleSignIn::NotifyGoogleAuthError(std::string authError) {
  engine::Log("AndroidBrowserWithGoogleSignIn NotifyGoogleAuthError:" + authError);
  CallIfShown("notifyGoogleAuthError", {authError});
}

void AndroidBrowserWithGoogleSignIn::CallIfShown(const std::string& method,
                                                 const Arguments& arguments) {
  if (!usingFullscreen) return;
  const auto plugin =
      android->FindClass("com.wumba.wumbafamily.browser.AndroidBrowserWithGoogleSignIn");
  engine::Log("CallPluginMethod:" + method + "  --pluginClass:" + plugin->ToString());
  plugin->Set("mainActivity", *android->CurrentActivity());
  plugin->Call("getInstance")->Call(method, arguments);
}

engine::Task<void> GoogleSignInBridge::UserClickedSignInButton() {
  auto* const page = dynamic_cast<IBrowserWithGoogleSignIn*>(
      backend::browser::BrowserUtils::PlatformBrowser.get());
  if (!page) throw engine::InvalidCastException("The browser can't log in with such an account");
  if (!accounts) co_return page->NotifyGoogleAuthError("This device has no such accounts");
  const auto user = co_await engine::Outcome(accounts->SignIn(webClientId));
  if (user.WasCancelled()) co_return;
  if (user.Succeeded())
    page->NotifyGoogleAuthToken(user.Get().idToken, user.Get().email);
  else
    page->NotifyGoogleAuthError(engine::ErrorText(user.result->error));
}

}  // namespace family::login

// How login pages are shown on Android.
#pragma once

#include "backend/browser/android.h"
#include "backend/browser/browser.h"
#include "engine/component.h"

namespace family::login {

struct IBrowserWithGoogleSignIn {
  virtual ~IBrowserWithGoogleSignIn() = default;
  /// The page goes on with them.
  virtual void NotifyGoogleAuthToken(std::string token, std::string email) = 0;
  virtual void NotifyGoogleAuthError(std::string authError) = 0;
};

/// In a view over the game, from which people can log in with the account of their device.
class AndroidBrowserWithGoogleSignIn : public backend::browser::DesktopBrowser,
                                       public IBrowserWithGoogleSignIn {
 public:
  explicit AndroidBrowserWithGoogleSignIn(std::shared_ptr<backend::browser::IAndroid> android)
      : android(std::move(android)) {}
  void OpenURL(const std::string& url, bool autoClose, bool fullscreen) override;
  void Dismiss() override { CallIfShown("closeWebView"); }
  void ClearBrowsingData() override { CallIfShown("clearBrowsingData"); }
  void NotifyGoogleAuthToken(std::string token, std::string email) override;
  void NotifyGoogleAuthError(std::string authError) override;
  /// Back to the page before, or out.
  void EscapeKeyPressed() { CallIfShown("escapeKeyPressed"); }

 private:
  using Arguments = backend::browser::IAndroidObject::Arguments;
  void CallIfShown(const std::string& method, const Arguments& arguments = {});

  const std::shared_ptr<backend::browser::IAndroid> android;
  bool usingFullscreen = false;
};

/// The accounts of the device itself.
struct IGoogleSignIn {
  struct User {
    std::string idToken, email;
  };
  virtual ~IGoogleSignIn() = default;
  /// People choose one. Cancelled where they choose none.
  virtual engine::Task<User> SignIn(std::string webClientId) = 0;
};

/// The view over the game calls it.
class GoogleSignInBridge : public engine::Component {
 public:
  std::shared_ptr<IGoogleSignIn> accounts;
  std::string webClientId;
  engine::Task<void> UserClickedSignInButton();
};

}  // namespace family::login

// How a login server is reached, and who the game is there.
#pragma once

#include "engine/record.h"

namespace backend::oauth {

struct OAuthSettings {
  struct AdditionalAuthorizationParameter {
    std::string key, value;
    template <class V>
    void Describe(V&& field) {
      field("key", key);
      field("value", value);
    }
  };
  // Full screen is a view inside the game, the others are browsers.
  enum class IOSBrowserSettings { VisibleStatusBars, Fullscreen };
  enum class AndroidBrowserSettings { ExternalBrowserApp, Fullscreen };

  std::string authorizationEndpoint, tokenEndpoint, revokeTokenEndpoint;
  std::vector<std::string> scope{"public"};
  std::vector<AdditionalAuthorizationParameter> additionalAuthorizationParameters;
  bool disablePKCE = false;
  std::string clientId, clientSecret;
  std::string redirectHtmlPage;
  std::string redirectUri;
  std::string customUriScheme, redirectPath;  // older settings have these in its place
  std::string sessionDestructionEndpoint;
  IOSBrowserSettings iOSBrowserSettings = IOSBrowserSettings::VisibleStatusBars;
  AndroidBrowserSettings androidBrowserSettings = AndroidBrowserSettings::ExternalBrowserApp;

  /// Whether this device shows the login page in a view inside the game.
  bool IsFullscreen() const;

  template <class V>
  void Describe(V&& field) {
    field("authorizationEndpoint", authorizationEndpoint);
    field("tokenEndpoint", tokenEndpoint);
    field("revokeTokenEndpoint", revokeTokenEndpoint);
    field("scope", scope);
    field("additionalAuthorizationParameters", additionalAuthorizationParameters);
    field("disablePKCE", disablePKCE);
    field("clientId", clientId);
    field("clientSecret", clientSecret);
    field("redirectHtmlPage", redirectHtmlPage);
    field("redirectUri", redirectUri);
    field("customUriScheme", customUriScheme);
    field("redirectPath", redirectPath);
    field("sessionDestructionEndpoint", sessionDestructionEndpoint);
    field("iOSBrowserSettings", iOSBrowserSettings);
    field("androidBrowserSettings", androidBrowserSettings);
  }
  void BeforeWrite() {
    if (!redirectUri.empty()) customUriScheme = redirectPath = "";
  }
  void AfterRead() {
    if (customUriScheme.empty() || redirectPath.empty() || !redirectUri.empty()) return;
    redirectUri = customUriScheme + "://" + redirectPath;
    customUriScheme = redirectPath = "";
  }
};

}  // namespace backend::oauth

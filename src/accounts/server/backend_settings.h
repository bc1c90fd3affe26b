// Where the server of the accounts is, and who the game is there: the resource
// "AccountServer.json".
#pragma once

#include "accounts/server/teacher_web.h"
#include "backend/oauth/oauth_settings.h"

namespace accounts::server {

/// One file serves all builds. Where something stands here, it takes the place of the login's own.
struct OAuthOverrideSettings {
  std::string desktopRedirectUri;                        // where the game itself listens
  std::string devMobileClientId, devMobileClientSecret;  // for testers' phones

  template <class V>
  void Describe(V&& field) {
    field("desktopRedirectUri", desktopRedirectUri);
    field("devMobileClientId", devMobileClientId);
    field("devMobileClientSecret", devMobileClientSecret);
  }
};

struct BackendSettings {
  std::string host;                     // of users and classes, and of the pages about them
  std::string releaseHost;              // "releases.example.org" tells which versions there are
  std::string analytics, analyticsKey;  // where they go; without a key, only the log gets them
  std::string connectionCheck;          // the address that tells whether there is a connection
  std::string cloudStorage;
  int cloudStorageVersion = 2;  // 0: a server without signed addresses
  backend::oauth::OAuthSettings oauthSettings;
  OAuthOverrideSettings oAuthOverrideSettings;
  TeacherWeb::Settings teacherWeb;

  template <class V>
  void Describe(V&& field) {
    field("host", host);
    field("releaseHost", releaseHost);
    field("analytics", analytics);
    field("analyticsKey", analyticsKey);
    field("connectionCheck", connectionCheck);
    field("cloudStorage", cloudStorage);
    field("cloudStorageVersion", cloudStorageVersion);
    field("oauthSettings", oauthSettings);
    field("oAuthOverrideSettings", oAuthOverrideSettings);
    field("teacherWeb", teacherWeb);
  }
};

/// Computers and testers' phones log in otherwise than the phones of everybody else: a test build
/// stands beside the game, and each has its own links.
void OverrideOAuthSettings(BackendSettings& settings);

/// Those of this build. An InvalidOperationException names what is missing.
std::shared_ptr<BackendSettings> ReadBackendSettings();

}  // namespace accounts::server

// Where the publisher's servers are.
#pragma once

#include "backend/publisher_oauth/authorization_token.h"

namespace family::core {

/// Their names stand in addresses, in stored logins and in links.
enum class BackendEnvironment {
  production = 0,
  experimental = 1,
  stage = 2,
  qa = 3,
  stub = 4,  // no server: doubles stand in for all of them
};
/// By its name, or its number. None for anything else.
std::optional<BackendEnvironment> FindEnvironment(const std::string& name);

/// Written for production.
struct BackendSettings {
  std::string loginEndPoint, signupEndPoint, deleteAccountEndpoint;  // pages
  std::string publicWebSite;  // of the publisher: what parents may read there
  std::string authenticateEndPoint, userDataEndPoint, usernameAvailableEndPoint;
  std::string familyServiceRoute;  // children, and what is kept for them
  std::string splitToolEndPoint, wumbaEventEndPoint;
  std::string cdnEndpoint;  // pictures, by their names
  std::string apiAddress;   // what a login is for: the same in every environment
  std::shared_ptr<backend::publisher_oauth::OAuthSettings> oauthSettings =
      std::make_shared<backend::publisher_oauth::OAuthSettings>();
  bool useAnalytics = false;

  /// Addresses outside of this domain are the same everywhere.
  std::string productionDomain;

  const std::string& TokenEndPoint() const { return oauthSettings->tokenEndpoint; }
  core::BackendEnvironment Environment() const { return backendEnvironment; }
  /// Addresses change to those of that environment; none leads back to production.
  void SetEnvironment(core::BackendEnvironment to);
  /// Whether logins are shown inside the game.
  bool UseFullScreenBrowser() const { return true; }
  /// Shares nothing with this one.
  BackendSettings Copy() const;

 private:
  core::BackendEnvironment backendEnvironment = core::BackendEnvironment::production;
};

}  // namespace family::core

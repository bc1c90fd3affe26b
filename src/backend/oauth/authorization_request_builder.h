// The address of a login page.
#pragma once

#include "backend/oauth/oauth_settings.h"

namespace backend::oauth {

struct AuthorizationRequestBuilder {
  /// Without parameters. People type passwords there: one that others can read along is refused.
  static const std::string& LoginPage(const OAuthSettings& settings);
  /// Only the scopes are escaped. The page leads back with the same state.
  static std::string Build(const OAuthSettings& settings, const std::string& state,
                           const std::string& codeChallenge);
  /// "openid%20profile"
  static std::string ScopeText(const OAuthSettings& settings);
};

}  // namespace backend::oauth

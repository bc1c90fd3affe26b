// What the game and a login server say to each other (RFC 6749, 7636 and 7009).
#pragma once

#include "backend/oauth/authorization_token.h"
#include "backend/oauth/oauth_exception.h"
#include "backend/oauth/oauth_settings.h"
#include "backend/oauth/pkce.h"
#include "engine/component.h"
#include "engine/web_request.h"

namespace backend::oauth {

/// One login, renewal or revocation. Requests go out on a component and end with it; those that
/// ask for a token fail with an OAuthException.
class OAuthAuthentication {
 public:
  explicit OAuthAuthentication(OAuthSettings settings,
                               engine::WebHeaders additionalHeadersParameters = {})
      : settings(std::move(settings)),
        additionalHeadersParameters(std::move(additionalHeadersParameters)) {}

  /// Opens the login page, which asks who it is: others use this device, too.
  void SendAuthorizationRequest();
  /// Whether a redirect answers that request. It can be asked once: later, all of them do.
  bool VerifyAndResetState(const std::string& authorizationState);

  engine::Task<AuthorizationToken> DoTokenRequest(engine::Component& on, const std::string& code,
                                                  engine::Token token) const;
  engine::Task<AuthorizationToken> DoRefreshRequest(engine::Component& on,
                                                    const std::string& refreshToken) const;
  /// The server forgets both tokens. If it refuses one, the other is sent all the same.
  engine::Task<void> DoRevokeToken(engine::Component& on, const AuthorizationToken& token) const;

 private:
  std::string AddressWithPkce();
  std::string AddressWithoutPkce();
  engine::WebRequest Request(const std::string& endpoint, engine::FormFields form) const;

  const OAuthSettings settings;
  const engine::WebHeaders additionalHeadersParameters;
  std::string codeVerifier;
  std::optional<std::string> state;
  CryptoRandom secureRandom;
};

}  // namespace backend::oauth

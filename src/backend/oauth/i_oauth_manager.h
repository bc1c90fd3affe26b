// Who is logged in at the studio's server.
#pragma once

#include "backend/oauth/authorization_token.h"
#include "backend/oauth/oauth_settings.h"

namespace backend::oauth {

class IOAuthManager {
 public:
  virtual ~IOAuthManager() = default;

  AuthorizationTokenEvent AuthorizationTokenReady;  // after a login or its renewal, with its token
  AuthorizationErrorEvent AuthorizationError;
  AuthenticationEvent AuthenticationCancelled;

  virtual OAuthSettings Settings() const = 0;
  virtual TokenPtr CurrentToken() const = 0;
  virtual void SetCurrentToken(TokenPtr to) = 0;
  /// Opens the login page, unless a login is on its way: then it gives that one.
  virtual engine::Task<TokenPtr> Authenticate() = 0;
  virtual void CancelAuthentication() = 0;
  /// Renews the present token, which stays the same object. Fails with a LoginException where there
  /// is none to renew.
  virtual engine::Task<TokenPtr> RefreshToken() = 0;
  virtual void RevokeToken() = 0;
};

/// The same for who may lose interest. They end cancelled then, with the login, but not with the
/// renewal: the server may have replaced the token already.
engine::Task<TokenPtr> AuthenticateAsync(IOAuthManager& oAuth, engine::Token cancellationToken);
engine::Task<TokenPtr> RefreshTokenAsync(IOAuthManager& oAuth, engine::Token cancellationToken);

}  // namespace backend::oauth

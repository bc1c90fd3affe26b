// Logs in without a server.
#pragma once

#include "backend/oauth/i_oauth_manager.h"
#include "engine/object.h"

namespace backend::oauth {

/// Can be over before its time, for who asks it under this name.
struct AuthorizationTokenStub : AuthorizationToken {
  bool expired = false;
  bool Expired() const { return expired || AuthorizationToken::Expired(); }
};

class OAuthManagerStub : public engine::Object, public IOAuthManager {
 public:
  TokenPtr authorizationToken;
  bool simulateError = false;

  explicit OAuthManagerStub(TokenPtr authorizationToken = nullptr)
      : authorizationToken(std::move(authorizationToken)) {}

  OAuthSettings Settings() const override { return {}; }
  TokenPtr CurrentToken() const override { return authorizationToken; }
  void SetCurrentToken(TokenPtr to) override { authorizationToken = std::move(to); }
  engine::Task<TokenPtr> Authenticate() override;
  void CancelAuthentication() override { AuthenticationCancelled(); }
  engine::Task<TokenPtr> RefreshToken() override { return Authenticate(); }
  void RevokeToken() override { throw engine::NotImplementedException("RevokeToken"); }
};

}  // namespace backend::oauth

// Logs in through the browser, and keeps the token that comes of it.
#pragma once

#include "backend/oauth/deep_link_listener.h"
#include "backend/oauth/i_oauth_manager.h"
#include "backend/oauth/oauth_authentication.h"

namespace backend::oauth {

class OAuthManager : public engine::Component, public IOAuthManager {
 public:
  RevokeTokenEvent TokenRevokeComplete;
  RevokeTokenErrorEvent TokenRevokeError;
  engine::WebHeaders AdditionalHeadersParameters;  // go with every request

  explicit OAuthManager(DeepLinkListener& deepLinkListener) : deepLinkListener(deepLinkListener) {}

  OAuthSettings Settings() const override { return settings; }
  void OverrideSettings(OAuthSettings to) { settings = std::move(to); }
  TokenPtr CurrentToken() const override { return authorizationToken; }
  void SetCurrentToken(TokenPtr to) override { authorizationToken = std::move(to); }
  engine::Task<TokenPtr> Authenticate() override;
  void CancelAuthentication() override;
  void RestartAuthentication();
  engine::Task<TokenPtr> RefreshToken() override;
  /// The token stays here.
  void RevokeToken() override;

 private:
  using TokenTask = std::optional<engine::Task<TokenPtr>>;

  bool IsAuthenticating() const;
  engine::Task<TokenPtr> RunAuthentication(TokenTask previous, engine::Token cancellation);
  engine::Task<TokenPtr> Renew(TokenPtr token);
  engine::Task<void> Revoke(AuthorizationToken token);

  DeepLinkListener& deepLinkListener;
  OAuthSettings settings;
  TokenPtr authorizationToken;
  TokenTask authentication;
  engine::CancellationSource authenticationEnd;
  TokenTask renewal;
  TokenPtr renewing;  // what the renewal is for
};

/// With the component that hears the browser's answer, on a node of their own.
OAuthManager& BuildOAuthManager(engine::Node& parent);

}  // namespace backend::oauth

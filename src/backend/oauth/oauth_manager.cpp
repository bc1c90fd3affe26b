#include "backend/oauth/oauth_manager.h"

#include "backend/browser/browser.h"
#include "backend/oauth/login_exception.h"
#include "backend/oauth/oauth_http_listener.h"
#include "engine/node.h"

namespace backend::oauth {
using engine::Task;

bool OAuthManager::IsAuthenticating() const {
  return authentication && !authentication->Ended() && !authenticationEnd.Requested();
}

Task<TokenPtr> OAuthManager::Authenticate() {
  if (IsAuthenticating()) return *authentication;
  authenticationEnd = engine::CancellationSource();
  authentication = RunAuthentication(std::move(authentication), authenticationEnd);
  authentication->Ignore();  // an event tells of its errors
  return *authentication;
}

void OAuthManager::CancelAuthentication() {
  engine::Log("Cancelling OAuth process");
  if (!IsAuthenticating()) return;
  authenticationEnd.Cancel();
  AuthenticationCancelled();
  browser::BrowserUtils::PlatformBrowser->Dismiss();
}

void OAuthManager::RestartAuthentication() {
  CancelAuthentication();
  Authenticate();
}

Task<TokenPtr> OAuthManager::RunAuthentication(TokenTask previous, engine::Token cancellation) {
  if (previous) {
    co_await engine::Outcome(*previous);  // it may still listen where this one will
    if (cancellation.Requested()) std::rethrow_exception(engine::cancelled);
  }
  engine::Log("Starting OAuth process");
  try {
    struct Redirect {
      std::string code, state, error;
    };
    const engine::CompletionSource<Redirect> redirect;
    const auto cancelling = cancellation.OnCancel([redirect] { redirect.Cancel(); });
    const auto ear = std::make_shared<engine::Living>();
    deepLinkListener.AuthorizationCodeReceived.Add(
        ear.get(), [redirect](const std::string& code, const std::string& state) {
          redirect.Complete(Redirect{.code = code, .state = state});
        });
    deepLinkListener.AuthorizationRefused.Add(
        ear.get(), [redirect](const std::string& error, const std::string& state) {
          redirect.Complete(Redirect{.state = state, .error = error});
        });
    const OAuthHttpListener listener(settings.redirectUri);
    OAuthAuthentication exchange(settings, AdditionalHeadersParameters);
    exchange.SendAuthorizationRequest();
    co_await engine::Outcome(redirect);
    if (!redirect.WasCancelled()) browser::BrowserUtils::PlatformBrowser->Dismiss();
    const auto [code, state, error] = redirect.Get();
    if (!exchange.VerifyAndResetState(state))
      throw OAuthException("failed authentication status check");
    if (!error.empty()) throw OAuthException(error);
    const AuthorizationToken received = co_await exchange.DoTokenRequest(*this, code, cancellation);
    if (cancellation.Requested()) std::rethrow_exception(engine::cancelled);
    authorizationToken = std::make_shared<AuthorizationToken>(received);
  } catch (const std::exception& error) {
    AuthorizationError(error.what());
    throw;
  }
  AuthorizationTokenReady(authorizationToken);
  co_return authorizationToken;
}

Task<TokenPtr> OAuthManager::RefreshToken() {
  engine::Log("Refreshing OAuth token");
  if (!authorizationToken)
    throw LoginException(
        "Refresh token can only be done if a valid access token has already been received.");
  if (authorizationToken->refresh_token.empty())
    throw LoginException("Refresh token is null or not granted");
  // A second one would show the server a token that the first has used up.
  if (renewal && !renewal->Ended() && renewing == authorizationToken) return *renewal;
  renewing = authorizationToken;
  renewal = Renew(authorizationToken);
  renewal->Ignore();
  return *renewal;
}

Task<TokenPtr> OAuthManager::Renew(TokenPtr token) {
  try {
    const OAuthAuthentication exchange(settings, AdditionalHeadersParameters);
    AuthorizationToken renewed = co_await exchange.DoRefreshRequest(*this, token->refresh_token);
    if (renewed.refresh_token.empty()) renewed.refresh_token = token->refresh_token;
    token->Refresh(renewed);
  } catch (const std::exception& error) {
    // Whoever has logged in meanwhile has nothing to do with it.
    if (token == authorizationToken) AuthorizationError(error.what());
    throw;
  }
  AuthorizationTokenReady(token);
  co_return token;
}

void OAuthManager::RevokeToken() {
  if (settings.revokeTokenEndpoint.empty()) return engine::LogError("revokeToken endpoint is null");
  if (!authorizationToken) return engine::Log("no token to revoke");
  Revoke(*authorizationToken);
}

Task<void> OAuthManager::Revoke(AuthorizationToken token) {
  try {
    const OAuthAuthentication exchange(settings, AdditionalHeadersParameters);
    co_await exchange.DoRevokeToken(*this, token);
  } catch (const OAuthException& error) {
    TokenRevokeError(error.what());
    co_return;
  }
  engine::Log("RevokeToken complete");
  TokenRevokeComplete();
}

OAuthManager& BuildOAuthManager(engine::Node& parent) {
  engine::Node& node = parent.AddChild("OAuthManager");
  return node.Add<OAuthManager>(node.Add<DeepLinkListener>());
}

}  // namespace backend::oauth

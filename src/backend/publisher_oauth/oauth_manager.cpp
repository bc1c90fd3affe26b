#include "backend/publisher_oauth/oauth_manager.h"

#include "backend/publisher_oauth/oauth_authentication.h"

namespace backend::publisher_oauth {
using engine::Task;
using engine::Token;

Task<AuthorizationToken> OAuthManager::LoginWithOAuth(Headers additionalHeadersParameters,
                                                      Token cancellationToken) {
  return NewAuthentication()->PerformBrowserAuthentication(std::move(additionalHeadersParameters),
                                                           UntilGone(cancellationToken));
}

Task<AuthorizationToken> OAuthManager::RefreshToken(std::string refreshToken,
                                                    Headers additionalHeadersParameters,
                                                    Token cancellationToken) {
  return NewAuthentication()->RefreshAccessToken(std::move(refreshToken),
                                                 std::move(additionalHeadersParameters),
                                                 UntilGone(cancellationToken));
}

Task<void> OAuthManager::RevokeToken(std::optional<AuthorizationToken> authorizationToken,
                                     Headers additionalHeadersParameters, Token cancellationToken) {
  return NewAuthentication()->RevokeAuthorizationTokens(std::move(authorizationToken),
                                                        std::move(additionalHeadersParameters),
                                                        UntilGone(cancellationToken));
}

std::shared_ptr<OAuthAuthentication> OAuthManager::NewAuthentication() const {
  return engine::Object::Make<OAuthAuthentication>(settings, timeout);
}

Token OAuthManager::UntilGone(const Token& cancellationToken) const {
  return engine::CancellationSource({cancellationToken, Gone()});
}

}  // namespace backend::publisher_oauth

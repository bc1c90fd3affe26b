// What the game and the publisher's login server say to each other.
#pragma once

#include "backend/oauth/crypto_random.h"
#include "backend/publisher_oauth/oauth_manager.h"

namespace backend::publisher_oauth {

/// One login, one renewal, or the end of one login.
class OAuthAuthentication : public engine::Object {
 public:
  using Headers = IOAuthManager::Headers;

  /// Each request ends within so many seconds.
  OAuthAuthentication(std::shared_ptr<const OAuthSettings> settings, int timeout)
      : settings(std::move(settings)), timeout(timeout) {}

  engine::Task<AuthorizationToken> PerformBrowserAuthentication(Headers additionalHeaders,
                                                                engine::Token cancellationToken);
  engine::Task<AuthorizationToken> RefreshAccessToken(std::string refreshToken,
                                                      Headers additionalHeaders,
                                                      engine::Token cancellationToken);
  engine::Task<void> RevokeAuthorizationTokens(std::optional<AuthorizationToken> authorizationToken,
                                               Headers additionalHeaders,
                                               engine::Token cancellationToken);

 private:
  /// Shows the login page and waits until it leads back, however long that takes.
  engine::Task<std::string> RequestAuthorizationCode(std::string codeChallenge,
                                                     engine::Token cancellationToken);
  engine::Task<AuthorizationToken> ExchangeAuthorizationCodeForAccessToken(
      std::string authorizationCode, std::string codeVerifier, Headers additionalHeaders,
      engine::Token cancellationToken);
  engine::Task<AuthorizationToken> RequestAuthorizationToken(engine::FormFields form,
                                                             Headers additionalHeaders,
                                                             engine::Token cancellationToken);
  engine::Task<void> RevokeToken(std::string token, std::string tokenTypeHint, Headers headers,
                                 engine::Token cancellationToken);
  /// Who asks. Servers want to know it with every request.
  void AddClient(engine::FormFields& form) const;
  engine::Task<engine::WebReply> Post(std::string endpoint, engine::FormFields form,
                                      Headers headers, engine::Token cancellationToken);

  const std::shared_ptr<const OAuthSettings> settings;
  const int timeout;
  oauth::CryptoRandom secureRandom;
};

}  // namespace backend::publisher_oauth

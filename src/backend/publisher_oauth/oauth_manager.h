// Logs in at the publisher, in the browser.
#pragma once

#include "backend/publisher_oauth/authorization_token.h"
#include "backend/publisher_oauth/oauth_exception.h"
#include "engine/object.h"

namespace backend::publisher_oauth {

struct IOAuthManager {
  /// Sent with every request; there may be none. A request for a token sets "Accept" and
  /// "Content-Type" in them, and these stay.
  using Headers = std::shared_ptr<engine::WebHeaders>;

  virtual ~IOAuthManager() = default;
  /// Opens the login page and waits until it leads back to the game. To give up, cancel it.
  virtual engine::Task<AuthorizationToken> LoginWithOAuth(Headers additionalHeadersParameters,
                                                          engine::Token cancellationToken) = 0;
  virtual engine::Task<AuthorizationToken> RefreshToken(std::string refreshToken,
                                                        Headers additionalHeadersParameters,
                                                        engine::Token cancellationToken) = 0;
  /// Ends the login on the server.
  virtual engine::Task<void> RevokeToken(std::optional<AuthorizationToken> authorizationToken,
                                         Headers additionalHeadersParameters,
                                         engine::Token cancellationToken) = 0;
};

class OAuthAuthentication;

/// Fails with an OAuthException. A reply that can't be read is an error of its own.
class OAuthManager : public engine::Object, public IOAuthManager {
 public:
  /// The settings are read anew for each call.
  explicit OAuthManager(std::shared_ptr<const OAuthSettings> settings, int timeout = 10)
      : settings(std::move(settings)), timeout(timeout) {}

  engine::Task<AuthorizationToken> LoginWithOAuth(Headers additionalHeadersParameters,
                                                  engine::Token cancellationToken) override;
  engine::Task<AuthorizationToken> RefreshToken(std::string refreshToken,
                                                Headers additionalHeadersParameters,
                                                engine::Token cancellationToken) override;
  engine::Task<void> RevokeToken(std::optional<AuthorizationToken> authorizationToken,
                                 Headers additionalHeadersParameters,
                                 engine::Token cancellationToken) override;

 private:
  std::shared_ptr<OAuthAuthentication> NewAuthentication() const;
  /// Ends what nobody can await any more.
  engine::Token UntilGone(const engine::Token& cancellationToken) const;

  const std::shared_ptr<const OAuthSettings> settings;
  const int timeout;
};

}  // namespace backend::publisher_oauth

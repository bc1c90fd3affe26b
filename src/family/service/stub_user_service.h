// Accounts for families that haven't registered.
#pragma once

#include "backend/oauth/crypto_random.h"
#include "family/service/wumba_family_service.h"

namespace family::service {

/// What nobody ever types. It needs no escapes anywhere.
std::string GeneratePassword(backend::oauth::CryptoRandom& random, size_t length);

class StubUserService : public engine::Living {
 public:
  /// Each request ends within so many seconds.
  StubUserService(std::string oAuthClientId, std::string redirectUri, std::string userDataEndPoint,
                  std::string tokenEndPoint, int timeout)
      : oAuthClientId(std::move(oAuthClientId)),
        redirectUri(std::move(redirectUri)),
        userDataEndPoint(std::move(userDataEndPoint)),
        tokenEndPoint(std::move(tokenEndPoint)),
        timeout(timeout) {}

  engine::Task<AuthorizationToken> CreateStubUser(engine::Token cancellation);
  engine::Task<void> MigrateStubUser(std::string sourceUserId, std::string sourceUserAccessToken,
                                     std::string destinationUserId, engine::Token cancellation);

 private:
  const std::string oAuthClientId, redirectUri, userDataEndPoint, tokenEndPoint;
  const int timeout;
  backend::oauth::CryptoRandom random;
};

}  // namespace family::service

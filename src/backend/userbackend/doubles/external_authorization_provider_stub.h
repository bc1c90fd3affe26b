// Lets profiles into a cloud without a server: those for whom there is a token.
#pragma once

#include "backend/userbackend/backend_exceptions.h"
#include "backend/userbackend/services.h"

namespace backend::userbackend::doubles {

class ExternalAuthorizationProviderStub : public engine::Object,
                                          public IExternalAuthorizationProviderService {
 public:
  std::map<std::string, std::string> tokens;  // by profile

  std::shared_ptr<app::IAuthenticator> Authenticator() const override { return authenticator; }
  void SetAuthenticator(std::shared_ptr<app::IAuthenticator> to) override {
    authenticator = std::move(to);
  }
  engine::Task<std::string> GetAuthorizationToken(std::string profileId, engine::Token) override {
    const auto found = tokens.find(profileId);
    if (found == tokens.end()) throw BackendException(404, "UserId " + profileId + " is not known");
    co_return found->second;
  }

 private:
  std::shared_ptr<app::IAuthenticator> authenticator;
};

}  // namespace backend::userbackend::doubles

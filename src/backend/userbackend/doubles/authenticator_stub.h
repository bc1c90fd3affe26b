// Shows the back end's double who is logged in.
#pragma once

#include "app/authenticator.h"

namespace backend::userbackend::doubles {

struct AuthenticatorStub : app::IAuthenticator {
  bool canAuthenticate = true;
  std::string AuthToken;  // of a BackendUserStub

  bool CanAuthenticate() const override { return canAuthenticate; }
  void AuthenticateRequestHeaders(engine::WebHeaders& headers) override {
    if (!AuthToken.empty()) headers.Set("Authorization", "Bearer " + AuthToken);
  }
};

}  // namespace backend::userbackend::doubles

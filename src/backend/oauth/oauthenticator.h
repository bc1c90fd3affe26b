// Signs requests with the token of who is logged in.
#pragma once

#include "app/authenticator.h"
#include "backend/oauth/i_oauth_manager.h"
#include "engine/object.h"

namespace backend::oauth {

class OAuthenticator : public app::IAuthenticator {
 public:
  explicit OAuthenticator(IOAuthManager& oauthManager) : oauthManager(oauthManager) {}

  /// Also with one that has expired.
  bool CanAuthenticate() const override { return oauthManager && oauthManager->CurrentToken(); }
  void AuthenticateRequestHeaders(engine::WebHeaders& headers) override {
    headers.Set("Authorization",
                "Bearer " + engine::There(oauthManager->CurrentToken().get()).access_token);
  }

 private:
  const engine::Ref<IOAuthManager> oauthManager;
};

}  // namespace backend::oauth

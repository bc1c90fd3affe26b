// Shows the publisher's servers who is logged in.
#pragma once

#include "engine/object.h"
#include "family/login/login_access_controller.h"

namespace family::login {

class WumbaAuthenticator : public app::IAuthenticator {
 public:
  explicit WumbaAuthenticator(ILoginAccessController& controller) : controller(controller) {}

  bool CanAuthenticate() const override { return controller && controller->CurrentToken(); }
  /// Adds nothing without a token.
  void AuthenticateRequestHeaders(engine::WebHeaders& headers) override {
    const auto token = controller ? controller->CurrentToken() : nullptr;
    if (token && !token->access_token.empty())
      headers.Set("Authorization", "Bearer " + token->access_token);
  }

 private:
  const engine::Ref<ILoginAccessController> controller;
};

}  // namespace family::login

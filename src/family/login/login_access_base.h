// What all controllers of logins have.
#pragma once

#include "family/login/login_access_controller_proxy.h"

namespace family::login {

class LoginAccessBase : public engine::Object, public ILoginAccess {
 public:
  engine::Event<const Id&>& OnCurrentUserChanged() override { return onCurrentUserChanged; }
  engine::Event<const TokenPtr&>& OnSuccessfulAuthentication() override {
    return onSuccessfulAuthentication;
  }
  engine::Event<const std::string&>& OnFailedAuthentication() override {
    return onFailedAuthentication;
  }
  engine::Event<const AuthenticatorPtr&>& OnAuthenticatorSet() override {
    return onAuthenticatorSet;
  }
  bool PreviousUserWasStubUser() const override { return previousUserWasStubUser; }
  void SetPreviousUserWasStubUser(bool to) override { previousUserWasStubUser = to; }
  TokenPtr CurrentToken() const override { return currentToken; }
  void SetCurrentToken(TokenPtr to) override { currentToken = std::move(to); }
  Headers AdditionalHeadersParameters() const override { return additionalHeadersParameters; }

 protected:
  engine::Event<const Id&> onCurrentUserChanged;
  engine::Event<const TokenPtr&> onSuccessfulAuthentication;
  engine::Event<const std::string&> onFailedAuthentication;
  engine::Event<const AuthenticatorPtr&> onAuthenticatorSet;
  TokenPtr currentToken;

 private:
  const Headers additionalHeadersParameters = std::make_shared<engine::WebHeaders>();
  bool previousUserWasStubUser = false;
};

}  // namespace family::login

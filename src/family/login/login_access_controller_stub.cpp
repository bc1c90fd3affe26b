#include "family/login/login_access_controller_stub.h"

#include "family/service/secrets.h"
#include "family/service/test_token.h"

namespace family::login {
using engine::Task;

void LoginAccessControllerStub::NeedLogin() const {
  if (!loggedIn) throw engine::InvalidOperationException("No logged in");
}

TokenPtr LoginAccessControllerStub::Authenticated() {
  const auto token = std::make_shared<AuthorizationToken>(service::TestToken());
  onSuccessfulAuthentication(token);
  return token;
}

Task<TokenPtr> LoginAccessControllerStub::RefreshSession(engine::Token) {
  NeedLogin();
  co_return Authenticated();
}

Task<TokenPtr> LoginAccessControllerStub::Login(engine::Token) {
  if (loggedIn) throw engine::InvalidOperationException("Already logged in");
  loggedIn = true;
  co_return Authenticated();
}

Task<std::string> LoginAccessControllerStub::Logout(engine::Token, bool,
                                                    bool destroyLocalSavedata) {
  NeedLogin();
  loggedIn = false;
  if (destroyLocalSavedata) session->Data.userData.reset();
  co_return userId;
}

void LoginAccessControllerStub::LoadSession() {
  loggedIn = !session->Data.userId().value_or("").empty();
}

void LoginAccessControllerStub::SetTokenAndUser(TokenPtr token) {
  loggedIn = true;
  session->Data.token = *token;
  session->Data.deviceSecret = token->device_secret;
  session->Data.idToken = token->id_token;
}

SharedLoginUsersList LoginAccessControllerStub::GetUsersFromSharedKeystore(bool, bool,
                                                                           std::string) {
  const std::string text = sharedLoginStorage->GetUsersListJson().value_or("");
  if (text.empty()) return {};
  try {
    return engine::FromJson<SharedLoginUsersList>(text);
  } catch (const engine::ArgumentException& error) {
    engine::LogError("unable to parse TestSettings usersListJson:" + service::WithoutSecrets(text) +
                     "\n" + error.what());
    return {};
  }
}

}  // namespace family::login

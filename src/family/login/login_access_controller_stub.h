// Logs in without a server: for tests, and where there is no server.
#pragma once

#include "family/core/session.h"
#include "family/login/login_access_controller_proxy.h"
#include "family/login/shared_login_storage.h"

namespace family::login {

class LoginAccessControllerStub : public engine::Object, public ILoginAccess {
 public:
  LoginAccessControllerStub(std::shared_ptr<ISharedLoginStorage> sharedLoginStorage,
                            std::shared_ptr<core::Session> session)
      : sharedLoginStorage(std::move(sharedLoginStorage)), session(std::move(session)) {}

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

  Id CurrentUserID() const override { return userId; }
  Id LastLoggedInUserId() const override { return userId; }
  bool CurrentUserIsStubUser() const override { return false; }
  std::string PreviousUserID() const override { return ""; }
  bool PreviousUserWasStubUser() const override { return previousUserWasStubUser; }
  void SetPreviousUserWasStubUser(bool to) override { previousUserWasStubUser = to; }
  bool LoggedIn() const override { return loggedIn; }
  bool LoggingIn() const override { return false; }
  bool SessionExpired() const override { return false; }
  TokenPtr CurrentToken() const override { return currentToken; }
  void SetCurrentToken(TokenPtr to) override { currentToken = std::move(to); }
  Headers AdditionalHeadersParameters() const override { return additionalHeadersParameters; }

  engine::Task<TokenPtr> RefreshSession(engine::Token cancellation = {}) override;
  /// An InvalidOperationException tells that somebody is logged in already.
  engine::Task<TokenPtr> Login(engine::Token cancellation = {}) override;
  engine::Task<std::string> Logout(engine::Token cancellation = {}, bool forceLogout = false,
                                   bool destroyLocalSavedata = false) override;
  void LoadSession() override;
  void AttemptAuthenticate() override { Login().Get(); }
  void CancelAttempt() override {}
  void SetTokenAndUser(TokenPtr token) override;
  void PurgeUserProfiles() override {}  // there is one account

  SharedLoginUsersList GetUsersFromSharedKeystore(bool clearCache, bool validUsersOnly,
                                                  std::string backendEnvironment) override;
  void AddUserToSharedKeystore(SharedLoginUser, bool) override {}
  void RemoveUserFromSharedKeystore(std::string) override {}
  void ClearSharedKeystore() override {}

 private:
  TokenPtr Authenticated();
  void NeedLogin() const;

  const std::string userId = "UserStub";
  const std::shared_ptr<ISharedLoginStorage> sharedLoginStorage;
  const std::shared_ptr<core::Session> session;
  const Headers additionalHeadersParameters = std::make_shared<engine::WebHeaders>();
  engine::Event<const Id&> onCurrentUserChanged;
  engine::Event<const TokenPtr&> onSuccessfulAuthentication;
  engine::Event<const std::string&> onFailedAuthentication;
  engine::Event<const AuthenticatorPtr&> onAuthenticatorSet;
  TokenPtr currentToken;
  bool loggedIn = false, previousUserWasStubUser = false;
};

}  // namespace family::login

// Logs in without a server: for tests, and where there is no server.
#pragma once

#include "family/core/session.h"
#include "family/login/login_access_base.h"
#include "family/login/shared_login_storage.h"

namespace family::login {

class LoginAccessControllerStub : public LoginAccessBase {
 public:
  LoginAccessControllerStub(std::shared_ptr<ISharedLoginStorage> sharedLoginStorage,
                            std::shared_ptr<core::Session> session)
      : sharedLoginStorage(std::move(sharedLoginStorage)), session(std::move(session)) {}

  Id CurrentUserID() const override { return userId; }
  Id LastLoggedInUserId() const override { return userId; }
  bool CurrentUserIsStubUser() const override { return false; }
  std::string PreviousUserID() const override { return ""; }
  bool LoggedIn() const override { return loggedIn; }
  bool LoggingIn() const override { return false; }
  bool SessionExpired() const override { return false; }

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
  bool loggedIn = false;
};

}  // namespace family::login

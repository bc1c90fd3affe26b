// Everybody asks this one who is logged in, whichever controller it is that knows.
#pragma once

#include "engine/object.h"
#include "family/login/login_access_controller.h"
#include "family/login/shared_login_users.h"

namespace family::login {

/// Does all that can be asked of the proxy.
struct ILoginAccess : ILoginAccessController,
                      ILoginAccessWithSharedKeystoreController,
                      IAuthenticatorProvider {
  /// Children of another account than the one that has just logged in leave the list. What they
  /// have reached stays on the device.
  virtual void PurgeUserProfiles() = 0;
};

class LoginAccessControllerProxy : public engine::Object, public ILoginAccess {
 public:
  /// Comes after the services that listen to the proxy, and before the first question.
  void SetLoginAccessControllerImplementation(std::shared_ptr<ILoginAccess> to);
  void Dispose() { SetLoginAccessControllerImplementation(nullptr); }

  /// Whoever listens here hears of all authenticators that come from now on.
  engine::Event<const AuthenticatorPtr&>& OnAuthenticatorSet() override {
    return onAuthenticatorSet;
  }

  engine::Event<const Id&>& OnCurrentUserChanged() override {
    return Behind().OnCurrentUserChanged();
  }
  engine::Event<const TokenPtr&>& OnSuccessfulAuthentication() override {
    return Behind().OnSuccessfulAuthentication();
  }
  engine::Event<const std::string&>& OnFailedAuthentication() override {
    return Behind().OnFailedAuthentication();
  }
  Id CurrentUserID() const override { return Behind().CurrentUserID(); }
  Id LastLoggedInUserId() const override { return Behind().LastLoggedInUserId(); }
  bool CurrentUserIsStubUser() const override { return Behind().CurrentUserIsStubUser(); }
  std::string PreviousUserID() const override { return Behind().PreviousUserID(); }
  bool PreviousUserWasStubUser() const override { return Behind().PreviousUserWasStubUser(); }
  void SetPreviousUserWasStubUser(bool to) override { Behind().SetPreviousUserWasStubUser(to); }
  bool LoggedIn() const override { return Behind().LoggedIn(); }
  bool LoggingIn() const override { return Behind().LoggingIn(); }
  bool SessionExpired() const override { return Behind().SessionExpired(); }
  TokenPtr CurrentToken() const override { return Behind().CurrentToken(); }
  void SetCurrentToken(TokenPtr to) override { Behind().SetCurrentToken(std::move(to)); }
  Headers AdditionalHeadersParameters() const override {
    return Behind().AdditionalHeadersParameters();
  }
  engine::Task<TokenPtr> RefreshSession(engine::Token cancellation) override {
    return Behind().RefreshSession(std::move(cancellation));
  }
  engine::Task<TokenPtr> Login(engine::Token cancellation) override {
    return Behind().Login(std::move(cancellation));
  }
  engine::Task<std::string> Logout(engine::Token cancellation, bool forceLogout,
                                   bool destroyLocalSavedata) override {
    return Behind().Logout(std::move(cancellation), forceLogout, destroyLocalSavedata);
  }
  void LoadSession() override { Behind().LoadSession(); }
  void AttemptAuthenticate() override { Behind().AttemptAuthenticate(); }
  void CancelAttempt() override { Behind().CancelAttempt(); }
  void SetTokenAndUser(TokenPtr token) override { Behind().SetTokenAndUser(std::move(token)); }

  void PurgeUserProfiles() override { Behind().PurgeUserProfiles(); }

  SharedLoginUsersList GetUsersFromSharedKeystore(bool clearCache, bool validUsersOnly,
                                                  std::string backendEnvironment) override {
    return Behind().GetUsersFromSharedKeystore(clearCache, validUsersOnly,
                                               std::move(backendEnvironment));
  }
  void AddUserToSharedKeystore(SharedLoginUser userToAdd, bool skipValidation) override {
    Behind().AddUserToSharedKeystore(std::move(userToAdd), skipValidation);
  }
  void RemoveUserFromSharedKeystore(std::string uuid) override {
    Behind().RemoveUserFromSharedKeystore(std::move(uuid));
  }
  void ClearSharedKeystore() override { Behind().ClearSharedKeystore(); }

 private:
  ILoginAccess& Behind() const { return engine::There(implementation.get()); }

  std::shared_ptr<ILoginAccess> implementation;
  engine::Event<const AuthenticatorPtr&> onAuthenticatorSet;
};

}  // namespace family::login

// The family's login at the publisher, with the tokens that prove it.
#pragma once

#include "app/sync/profile_state_manager.h"
#include "cloudsync/profiles/sync_profile_manager.h"
#include "family/core/session.h"
#include "family/login/login_access_base.h"
#include "family/login/shared_keystore.h"

namespace family::login {

class LoginAccessController : public LoginAccessBase {
 public:
  using ProfileManagerPtr = std::shared_ptr<cloudsync::profiles::ISyncProfileManager>;

  engine::Event<const std::string&> OnFailedGetUserInfo;  // after OnFailedAuthentication
  engine::Event<> OnAttemptComplete;                      // somebody came in
  engine::Event<> OnCancelLogin;

  LoginAccessController(std::shared_ptr<const backend::publisher_oauth::OAuthSettings> settings,
                        std::shared_ptr<backend::publisher_oauth::IOAuthManager> oAuthManager,
                        SharedKeystore keystore, ProfileManagerPtr profileManager,
                        std::shared_ptr<core::Session> session)
      : settings(std::move(settings)),
        oAuthManager(std::move(oAuthManager)),
        keystore(std::move(keystore)),
        profileManager(std::move(profileManager)),
        session(std::move(session)) {}

  Id CurrentUserID() const override { return session->Data.userId(); }
  Id LastLoggedInUserId() const override { return lastLoggedInUserId; }
  bool CurrentUserIsStubUser() const override { return session->Data.IsStubUser(); }
  std::string PreviousUserID() const override { return previousUserID; }
  bool LoggedIn() const override { return !session->Data.userId().value_or("").empty(); }
  bool LoggingIn() const override { return attempt != nullptr; }
  bool SessionExpired() const override { return !currentToken || currentToken->Expired(); }

  /// Several who ask at once wait for the same answer. Who gives up doesn't end it: the old token
  /// may be spent already.
  engine::Task<TokenPtr> RefreshSession(engine::Token cancellation = {}) override;
  engine::Task<TokenPtr> Login(engine::Token cancellation = {}) override;
  engine::Task<std::string> Logout(engine::Token cancellation = {}, bool forceLogout = false,
                                   bool destroyLocalSavedata = false) override;
  void LoadSession() override;
  void AttemptAuthenticate() override;
  void CancelAttempt() override;
  void SetTokenAndUser(TokenPtr token) override;
  void PurgeUserProfiles() override;

  SharedLoginUsersList GetUsersFromSharedKeystore(bool clearCache, bool validUsersOnly,
                                                  std::string backendEnvironment) override {
    return keystore.GetUsersFromSharedKeystore(clearCache, validUsersOnly,
                                               std::move(backendEnvironment));
  }
  void AddUserToSharedKeystore(SharedLoginUser userToAdd, bool skipValidation) override {
    keystore.AddUserToSharedKeystore(std::move(userToAdd), skipValidation);
  }
  void RemoveUserFromSharedKeystore(std::string uuid) override {
    keystore.RemoveUserFromSharedKeystore(std::move(uuid));
  }
  void ClearSharedKeystore() override { keystore.ClearSharedKeystore(); }

 private:
  void SetAuthenticator();
  engine::Task<TokenPtr> Renew(TokenPtr old);
  engine::Task<void> SynchronizeBeforeLogout(std::vector<app::ProfilePtr> profiles,
                                             engine::Token cancellation);
  /// Ends the login on the server and in the browser.
  engine::Task<void> AttemptLogout(engine::Token cancellation);
  void ClearLocalLoginState();

  const std::shared_ptr<const backend::publisher_oauth::OAuthSettings> settings;
  const std::shared_ptr<backend::publisher_oauth::IOAuthManager> oAuthManager;
  SharedKeystore keystore;
  const ProfileManagerPtr profileManager;
  const std::shared_ptr<core::Session> session;
  Id lastLoggedInUserId;
  std::string previousUserID;
  std::shared_ptr<engine::CancellationSource> attempt;  // the login that is open in the browser
  std::optional<engine::Task<TokenPtr>> renewal;
  TokenPtr renewing;  // what the renewal is for
};

}  // namespace family::login

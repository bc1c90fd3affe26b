// Keeps the one user who is logged in on this device, also over a restart.
#pragma once

#include "app/storage/data_storage.h"
#include "app/storage/secure_key_store.h"
#include "app/storage/serializor.h"
#include "backend/loginaccess/login_state.h"
#include "backend/oauth/oauthenticator.h"
#include "backend/userbackend/services.h"
#include "engine/container.h"

namespace backend::loginaccess {

struct LoginAccessControllerSettings {
  bool sessionDestructionOnEditor = false;
};

class LoginAccessController : public engine::Object, public ILoginAccessController {
 public:
  using Settings = LoginAccessControllerSettings;
  using State = LoginState;

  engine::Inject<oauth::IOAuthManager> oAuthManager;
  engine::Inject<userbackend::IUserService<userbackend::IUserInfo>> userService;
  engine::Inject<app::storage::IFullDataStorage, "App"> dataStorage;
  engine::Inject<app::storage::ISecureKeyStore> keys;
  engine::InjectOr<Settings> settings;

  /// Tests set it: a tool for developers shows no page at each logout.
  static inline bool isInEditor = false;

  LoginAccessUserCallback& OnCurrentUserChanged() override { return onCurrentUserChanged; }
  UserPtr CurrentUser() const override { return currentUser; }
  bool LoggedIn() const override { return currentUser != nullptr; }
  bool LoggingIn() const override { return runningLogin; }
  bool SessionExpired() const override;
  oauth::TokenPtr AuthorizationToken() const { return oAuthManager->CurrentToken(); }

  engine::Task<UserPtr> RefreshSession(engine::Token cancellationToken) override;
  engine::Task<UserPtr> Login(engine::Token cancellationToken) override;
  engine::Task<UserPtr> Logout(engine::Token cancellationToken, bool forceLogout) override;
  /// Fails where the record can't be read. It is still there then, and nobody is logged in.
  void LoadSession() override;
  void SetUser(UserPtr userInfo);

 private:
  void InstallAuthenticator();
  engine::Task<UserPtr> ReadUser(oauth::TokenPtr token, engine::Token end);
  void SetCurrentUser(UserPtr to);
  void SaveRenewed(oauth::TokenPtr token);
  void SaveRecord();
  void SaveStorage();
  void EndBrowserSession();

  app::storage::JsonSerializor serializer;
  LoginAccessUserCallback onCurrentUserChanged;
  UserPtr currentUser;
  oauth::TokenPtr sessionToken;  // the user's: a login that fails leaves another one behind
  std::shared_ptr<oauth::OAuthenticator> oAuthenticator;  // while the user service has it from here
  size_t runningLogin = 0, lastLogin = 0;
  engine::CancellationSource loggedOut;  // breaks off what was asked for before
};

}  // namespace backend::loginaccess

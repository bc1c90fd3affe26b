// Who is logged in, for all others: it does what the kind of account and the build ask for.
#pragma once

#include "accounts/login/force_logout.h"
#include "accounts/login/login_access_controllers.h"
#include "accounts/server/connection_checker.h"
#include "accounts/session/login_access_mode.h"

namespace accounts::login {

class LoginAccessControllerMultiplexer : public DelegatingLoginAccessController,
                                         public ILoginAccessForceLogoutController,
                                         public engine::IInitialize {
 public:
  /// A LoginAccessException with a BackendNetworkException in it tells that there is no connection.
  engine::Task<UserPtr> Login(engine::Token cancellation) override;
  engine::Task<UserPtr> ForceLogout() override;
  /// Takes up the login of an earlier start.
  void Initialize() override;

 private:
  ILoginAccessController& Select() const override;

  engine::Inject<app::storage::IFullDataStorage, "App"> storage;
  engine::Inject<session::LoginAccessMode> loginAccessMode;
  engine::Inject<session::IUserTypeManager> userTypeManager;
  engine::Inject<server::IConnectionChecker> connectionChecker;
  engine::Inject<StudentLoginAccessController> studentController;
  engine::Inject<TeacherLoginAccessController> teacherController;
  engine::Inject<backend::loginaccess::LoginAccessController> fallbackController;
  engine::Inject<cloudsync::profiles::ISyncProfileManager> profileManager;
  engine::Inject<app::storage::IDataStorageManager> dataStorageManager;
  engine::Inject<session::IUserPlaySessionManager> userPlaySessionManager;
};

}  // namespace accounts::login

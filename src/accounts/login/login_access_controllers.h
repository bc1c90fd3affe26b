// What else a login and a log-out do: a student's one profile, or all that a grown-up manages, is
// brought into the cloud before it leaves the device.
#pragma once

#include "accounts/session/multiplexer.h"
#include "accounts/session/user_play_session.h"
#include "accounts/teacher/teacher_mode.h"
#include "app/storage/data_storage_manager.h"
#include "backend/loginaccess/login_access_controller.h"
#include "cloudsync/profiles/sync_profile_manager.h"

namespace accounts::login {

using backend::loginaccess::ILoginAccessController;
using backend::loginaccess::LoginAccessUserCallback;
using backend::loginaccess::UserPtr;

/// Leaves to another one what a class derived from it doesn't do itself.
class DelegatingLoginAccessController : public engine::Object,
                                        public ILoginAccessController,
                                        public session::Multiplexer<ILoginAccessController> {
 public:
  LoginAccessUserCallback& OnCurrentUserChanged() override {
    return Delegate().OnCurrentUserChanged();
  }
  UserPtr CurrentUser() const override { return Delegate().CurrentUser(); }
  bool LoggedIn() const override { return Delegate().LoggedIn(); }
  bool LoggingIn() const override { return Delegate().LoggingIn(); }
  bool SessionExpired() const override { return Delegate().SessionExpired(); }
  engine::Task<UserPtr> RefreshSession(engine::Token cancellation) override {
    return Delegate().RefreshSession(cancellation);
  }
  engine::Task<UserPtr> Login(engine::Token cancellation) override {
    return Delegate().Login(cancellation);
  }
  engine::Task<UserPtr> Logout(engine::Token cancellation, bool forceLogout) override {
    return Delegate().Logout(cancellation, forceLogout);
  }
  void LoadSession() override { Delegate().LoadSession(); }
};

/// What students, teachers and parents have in common.
class UserLoginAccessController : public DelegatingLoginAccessController {
 protected:
  ILoginAccessController& Select() const override { return *loginAccessController; }
  /// The id of whose profiles are here: of who is logged in, or whose session the server has ended.
  std::string Owner() const;
  /// Those of an earlier account, which is none if the same one comes back: it goes on with all
  /// that is here, also where the cloud is out of reach.
  void RemoveUnwantedProfiles(const std::string& owner, const UserPtr& user);

  engine::Inject<backend::loginaccess::LoginAccessController> loginAccessController;
  engine::Inject<cloudsync::profiles::ISyncProfileManager> profileManager;
  engine::Inject<teacher::TeacherMode> teacherMode;
  engine::Inject<app::storage::IFullDataStorage, "App"> storage;
  engine::Inject<app::storage::IDataStorageManager> dataStorageManager;
  engine::Inject<session::IUserPlaySessionManager> userPlaySessionManager;
};

class StudentLoginAccessController : public UserLoginAccessController {
 public:
  engine::Task<UserPtr> Login(engine::Token cancellation) override;
  /// A LoginAccessException tells that the profile isn't in the cloud. Then the student stays.
  engine::Task<UserPtr> Logout(engine::Token cancellation, bool forceLogout) override;
  engine::Task<void> SynchronizeBeforeLogout(engine::Token cancellation);
};

class TeacherLoginAccessController : public UserLoginAccessController {
 public:
  engine::Task<UserPtr> Login(engine::Token cancellation) override;
  /// A LoginAccessException tells that a profile isn't in the cloud. Then all stay. Forced, the
  /// list waits for the same teacher.
  engine::Task<UserPtr> Logout(engine::Token cancellation, bool forceLogout) override;
  virtual engine::Task<void> SynchronizeBeforeLogout(std::vector<app::ProfilePtr> profiles,
                                                     engine::Token cancellation);
};

/// Those that a server knows, too. Nobody else has the others, so no login or log-out removes them.
std::vector<app::ProfilePtr> OnlineProfiles(const app::IProfileManager& profileManager);

}  // namespace accounts::login

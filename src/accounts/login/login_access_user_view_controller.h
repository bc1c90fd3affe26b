// Who is logged in, and whether all is in the cloud: in the menu of the account. Only grown-ups log
// out there: others could not come back.
#pragma once

#include "accounts/session/login_access_mode.h"
#include "accounts/session/user_play_session.h"
#include "accounts/shell/choice_dialog.h"
#include "accounts/shell/status_menu.h"
#include "accounts/teacher/teacher_mode_view_controller.h"
#include "app/profiles/profile_manager.h"
#include "app/storage/data_storage_manager.h"
#include "backend/loginaccess/i_login_access_controller.h"
#include "backend/userbackend/services.h"
#include "cloudsync/synchronization/synchronizer_manager.h"

namespace accounts::login {

class LoginAccessUserViewController : public engine::Component {
 public:
  shell::StatusMenu* menu = nullptr;

  void Start() override;
  void Update() override;

 private:
  void OnProfileUpdated(app::IProfile& updated);
  void OnFocus(bool hasFocus);
  engine::Task<void> LoadClasses();
  void OnLogOut() { LogOut(); }
  engine::Task<void> LogOut();
  void MakeRoom();
  /// None without a server.
  std::optional<Connection> Connected() const;
  using Class = profiles::ProfileViewData::Group;
  void SetClasses(std::vector<Class> classes);

  engine::Inject<backend::loginaccess::ILoginAccessController> loginAccess;
  engine::Inject<session::LoginAccessMode> loginAccessMode;
  engine::Inject<cloudsync::synchronization::ISynchronizerManager> profileSynchronizerManager;
  engine::Inject<backend::userbackend::IGroupService> groupService;
  engine::Inject<app::IProfileManager> profileManager;
  engine::InjectOptional<app::IProfile> profile;  // of the child who plays
  engine::Inject<teacher::TeacherModeViewController> teacherAccess;
  engine::Inject<shell::UserDialogManager> userDialog;
  engine::Inject<teacher::TeacherMode> teacherMode;
  engine::Inject<app::storage::IDataStorageManager> dataStorageManager;
  engine::Inject<session::IUserPlaySessionManager> userPlaySessionManager;
  bool isLeaving = false;
};
LoginAccessUserViewController& AddLoggedUser(shell::StatusMenu& menu);

}  // namespace accounts::login

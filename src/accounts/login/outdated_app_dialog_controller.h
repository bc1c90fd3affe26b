// This version of the program may no longer be used: people are told, and grown-ups are led to the
// newer one.
#pragma once

#include "accounts/server/teacher_web.h"
#include "accounts/shell/choice_dialog.h"
#include "accounts/teacher/teacher_mode_view_controller.h"
#include "accounts/versions/app_version_manager.h"

namespace accounts::login {

class OutdatedAppDialogController : public engine::Component {
 public:
  engine::Task<void> DisplayDialog();

 private:
  engine::Inject<versions::AppVersionManager> appVersionManager;
  engine::Inject<shell::UserDialogManager> userDialog;
  engine::Inject<teacher::TeacherMode> teacherMode;
  engine::Inject<teacher::TeacherModeViewController> teacherAccess;
  engine::InjectOptional<server::TeacherWeb::Settings> teacherWeb;
};

}  // namespace accounts::login

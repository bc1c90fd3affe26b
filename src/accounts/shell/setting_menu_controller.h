// Lets grown-ups make the child who plays begin anew. Who does it must read what is lost, and hold
// the button.
#pragma once

#include "accounts/profiles/profile_view_data.h"
#include "accounts/shell/reset_progression_command.h"
#include "accounts/teacher/teacher_mode_view_controller.h"

namespace accounts::shell {

class SettingMenuController : public engine::Component {
 public:
  void OnClick() { Open(); }

 private:
  engine::Task<void> Open();

  engine::Inject<teacher::TeacherModeViewController> teacherAccess;
  // Only where a child plays.
  engine::InjectOptional<IResetProgressionCommand> resetProgressionCommand;
  engine::InjectOptional<profiles::ProfileViewData> profile;
};

}  // namespace accounts::shell

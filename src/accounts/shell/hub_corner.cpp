#include "accounts/shell/hub_corner.h"

#include "accounts/login/login_access_user_view_controller.h"
#include "accounts/profiles/player_window.h"
#include "accounts/shell/mode_components.h"
#include "accounts/teacher/teacher_mode_toggle.h"
#include "engine/layout.h"

namespace accounts::shell {

void BuildHubCorner(engine::Node& corner) {
  profiles::BuildPlayerWindow(corner);
  engine::Node& row = engine::AddWidget(corner, "Menu", {0, .5f}, {-14, 0}, {1, 64}).node;
  row.Need<engine::Widget>().pivot = {1, .5f};
  row.Add<engine::Row>();
  login::AddLoggedUser(AddStatusMenu(row, true));

  // Parents who have unlocked the device find theirs where they choose who plays.
  auto& locked = row.Add<teacher::TeacherModeComponent>();
  locked.shouldDisableWithTeacherMode = true;
  auto& others = row.Add<UserTypeModeComponent>();
  others.enableMask = {session::UserType::Student, session::UserType::Teacher};
  locked.shouldFulfillAllConditions = others.shouldFulfillAllConditions = false;
}

}  // namespace accounts::shell

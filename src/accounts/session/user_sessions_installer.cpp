#include "accounts/session/login_access_mode.h"
#include "accounts/session/user_play_session.h"
#include "app/installer.h"

namespace accounts::session {
namespace {

void Bind(engine::Container& container) {
  container.BindNew<UserTypeManager, IUserTypeManager, engine::IInitialize>();
  if (container.Need<LoginAccessMode>().IsOffline()) {
    container.BindNew<UserTeacherPlaySessionManager, IUserPlaySessionManager>();
    return;
  }
  container.BindNew<UserStudentPlaySessionManager>();
  container.BindNew<UserTeacherPlaySessionManager>();
  container.BindNew<UserPlaySessionManager, IUserPlaySessionManager>();
}

}  // namespace

app::Installer DescribeUserSessions() { return {.after = {"Accounts"}, .application = Bind}; }

}  // namespace accounts::session

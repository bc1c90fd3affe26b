#include "accounts/login/login_access_mode.h"
#include "accounts/session/user_play_session.h"
#include "app/installer.h"

namespace accounts::session {

app::Installer DescribeUserSessions() {
  return {.after = {"Accounts"}, .application = [](engine::Container& container) {
            container.BindNew<UserTypeManager, IUserTypeManager, engine::IInitialize>();
            if (container.Need<login::LoginAccessMode>().IsOffline()) {
              container.BindNew<UserTeacherPlaySessionManager, IUserPlaySessionManager>();
              return;
            }
            container.BindNew<UserStudentPlaySessionManager>();
            container.BindNew<UserTeacherPlaySessionManager>();
            container.BindNew<UserPlaySessionManager, IUserPlaySessionManager>();
          }};
}

}  // namespace accounts::session

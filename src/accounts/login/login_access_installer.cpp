#include "accounts/login/login_access_controller_multiplexer.h"
#include "accounts/login/login_refresh_controller.h"
#include "accounts/login/user_service_adapter.h"
#include "app/installer.h"

namespace accounts::login {
namespace {

void Bind(engine::Container& container) {
  using backend::loginaccess::LoginAccessController;
  using backend::userbackend::IUserInfo;
  container.BindNew<UserServiceAdapter, backend::userbackend::IUserService<IUserInfo>>()
      .OnlyFor<LoginAccessController>();
  container.BindNew<LoginAccessController>();
  container.BindNew<StudentLoginAccessController>();
  container.BindNew<TeacherLoginAccessController>();
  container.BindNew<LoginAccessControllerMultiplexer, ILoginAccessController,
                    ILoginAccessForceLogoutController, engine::IInitialize>();
  container.BindNew<LoginRefreshController, engine::IInitialize, engine::IDispose,
                    app::IApplicationEventHandler>();
}

}  // namespace

/// Whoever hears who is logged in asks which kind of account that is.
app::Installer DescribeLoginAccess() {
  return {.after = {"Accounts", "UserSessions"}, .application = Bind};
}

}  // namespace accounts::login

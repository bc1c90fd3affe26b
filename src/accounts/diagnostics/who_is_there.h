// Who uses the program, by their ids: for logs and reports.
#pragma once

#include "accounts/session/user_type.h"
#include "app/profiles/profile_session_manager.h"
#include "backend/loginaccess/i_login_access_controller.h"

namespace accounts::diagnostics {

/// Who is logged in, and who plays. Where there is none, it is "none".
class WhoIsThere : public engine::Object {
 public:
  std::string UserId() const;
  std::string UserType() const { return engine::ToText(userTypeManager->GetUserType()); }
  std::string CurrentProfile() const;

 private:
  engine::InjectOptional<backend::loginaccess::ILoginAccessController> loginAccessController;
  engine::Inject<session::IUserTypeManager> userTypeManager;
  engine::InjectOptional<app::IProfileSessionManager> profileSessionManager;
};

}  // namespace accounts::diagnostics

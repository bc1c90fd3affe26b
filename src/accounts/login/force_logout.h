// Logs out whoever isn't at the device, also where nothing can be synchronised first.
#pragma once

#include "backend/loginaccess/i_login_access_controller.h"

namespace accounts::login {

struct ILoginAccessForceLogoutController {
  virtual ~ILoginAccessForceLogoutController() = default;
  /// Gives who was logged in.
  virtual engine::Task<backend::loginaccess::UserPtr> ForceLogout() = 0;
};

}  // namespace accounts::login

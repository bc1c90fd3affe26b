#include "family/login/login_access_controller.h"

#include "engine/log.h"

namespace family::login {

bool LoggedInAndSessionNotExpired(const ILoginAccessController* controller) {
  if (!controller) engine::LogError("LoggedInAndSessionValid null controller");
  return controller && controller->LoggedIn() && !controller->SessionExpired();
}

}  // namespace family::login

#include "backend/loginaccess/i_login_access_controller.h"

#include "backend/oauth/login_exception.h"

namespace backend::loginaccess {

bool LoggedInAndSessionValid(const ILoginAccessController& controller) {
  return controller.LoggedIn() && !controller.SessionExpired();
}

engine::Task<UserPtr> CheckOrRefreshSession(ILoginAccessController& controller,
                                            engine::Token cancellationToken) {
  if (!controller.LoggedIn()) throw oauth::LoginException("No session to refresh");
  if (LoggedInAndSessionValid(controller)) co_return controller.CurrentUser();
  co_return co_await controller.RefreshSession(cancellationToken);
}

}  // namespace backend::loginaccess

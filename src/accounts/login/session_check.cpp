#include "accounts/login/session_check.h"

#include "backend/oauth/oauth_exception.h"
#include "engine/cause.h"

namespace accounts::login {
using namespace backend::loginaccess;

bool WasRefused(const std::exception_ptr& error) {
  const auto* answer = engine::FindCause<backend::oauth::OAuthException>(error);
  return answer && answer->WasRefused();
}

engine::Task<bool> CheckSession(ILoginAccessController& controller, engine::Token cancellation) {
  if (!controller.LoggedIn()) co_return false;
  const auto check = co_await engine::Outcome(CheckOrRefreshSession(controller, cancellation));
  if (check.Succeeded()) co_return true;
  if (check.WasCancelled()) check.Get();
  const auto error = check.result->error;
  engine::LogWarning("The session could not be renewed. " + engine::ErrorText(error));
  co_return !WasRefused(error);
}

}  // namespace accounts::login

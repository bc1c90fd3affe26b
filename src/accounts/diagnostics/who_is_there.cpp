#include "accounts/diagnostics/who_is_there.h"

namespace accounts::diagnostics {

std::string WhoIsThere::UserId() const {
  const auto user = loginAccessController ? loginAccessController->CurrentUser() : nullptr;
  return user ? user->Id() : "none";
}

std::string WhoIsThere::CurrentProfile() const {
  const auto session = profileSessionManager ? profileSessionManager->GetCurrent() : nullptr;
  return session ? session->GetProfile()->Id() : "none";
}

}  // namespace accounts::diagnostics

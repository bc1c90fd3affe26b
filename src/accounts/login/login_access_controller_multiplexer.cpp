#include "accounts/login/login_access_controller_multiplexer.h"

#include "accounts/login/login_dialogs.h"
#include "accounts/profiles/save_all.h"
#include "backend/userbackend/backend_exceptions.h"

namespace accounts::login {
using backend::userbackend::BackendNetworkException;
using engine::Task;
using session::UserType;

ILoginAccessController& LoginAccessControllerMultiplexer::Select() const {
  if (loginAccessMode->IsOffline()) return *fallbackController;
  if (userTypeManager->GetUserType() == UserType::Student) return *studentController;
  return *teacherController;
}

Task<UserPtr> LoginAccessControllerMultiplexer::Login(engine::Token cancellation) {
  if (!co_await connectionChecker->Ping(cancellation))
    throw backend::loginaccess::LoginAccessException(
        "Ping to " + connectionChecker->Endpoint() + " failed: No internet connection",
        std::make_exception_ptr(BackendNetworkException("No internet connection")));
  co_return co_await Delegate().Login(cancellation);
}

Task<UserPtr> LoginAccessControllerMultiplexer::ForceLogout() {
  if (const auto user = CurrentUser()) engine::Log("===> Forcing logout for user " + user->Id());
  profiles::SaveAll(*dataStorageManager);
  for (auto& profile : OnlineProfiles(*profileManager))
    engine::Guarded([&] { profileManager->Remove(*profile); });
  const auto user = co_await fallbackController->Logout({}, false);
  co_await userPlaySessionManager->Quit();
  co_return user;
}

void LoginAccessControllerMultiplexer::Initialize() { LoadSessionSafely(*this, *storage); }

}  // namespace accounts::login

#include "family/login/first_account.h"

#include "app/patience.h"
#include "family/login/login_access_controller_proxy.h"
#include "family/login/login_service.h"
#include "family/service/requests.h"

namespace family::login {
using engine::Task;
using engine::Token;

SharedLoginUsersList KnownUsers(const core::WumbaFamilyManager& manager) {
  return manager.LoginAccessController->GetUsersFromSharedKeystore(
      true, true, engine::ToText(manager.BackendSettings().Environment()));
}

Task<void> LoginWithStubUserFromSharedLogin(core::WumbaFamilyManager& manager, SharedLoginUser user,
                                            Token cancellation) {
  engine::Log("LoginWithStubUserFromSharedLogin");
  return manager.LoginService->LoginWithSharedLoginUser(std::move(user), std::move(cancellation),
                                                        LoginService::Failures::Quiet);
}

Task<void> LoadOrCreateStubUser(core::WumbaFamilyManager& manager, Token cancellation,
                                bool bypassLoginCheck) {
  engine::Log("LoadOrCreateStubUser");
  if (const auto known = KnownUsers(manager).stubUsers; !known.empty()) {
    engine::Log("Stub user found in shared login. Try login with the shared stub user.");
    return LoginWithStubUserFromSharedLogin(manager, known.front(), cancellation);
  }
  engine::Log("No stub users found in shared login. We create a new one instead.");
  return manager.LoginService->CreateStubUser(cancellation, bypassLoginCheck,
                                              LoginService::Failures::Quiet);
}

Task<void> EnsureAccount(core::WumbaFamilyManager& manager) {
  if (manager.LoginAccessController->LoggedIn()) co_return;
  engine::CancellationSource tired;
  const auto login = LoadOrCreateStubUser(manager, tired);
  co_await app::AwaitServer(login, service::HasAnswered());
  tired.Cancel();
  co_await engine::Outcome(login);
}

}  // namespace family::login

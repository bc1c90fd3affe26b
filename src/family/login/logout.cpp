#include "family/login/logout.h"

#include "cloudsync/network_error.h"
#include "engine/cause.h"
#include "engine/loop.h"
#include "family/core/wait_for.h"
#include "family/login/login_access_controller_proxy.h"

namespace family::login {
using core::WumbaFamilyManager;
using engine::Task;
using engine::TextOf;
using engine::Token;

namespace {

Task<bool> Ask(WumbaFamilyManager& manager, core::DialogParameters question, Token cancellation) {
  const auto answer = manager.UserDialogManager->RequestChoice(std::move(question));
  co_await engine::Until([&] { return answer.Ended(); }, cancellation);
  co_return answer.Get();
}

[[noreturn]] void GiveUp(int step) {
  engine::Log("The user cancelled the logout process " + std::to_string(step));
  std::rethrow_exception(engine::cancelled);
}

/// Whether people want to try it again.
Task<bool> DisplayLoginAccessErrorMessage(WumbaFamilyManager& manager, std::string title,
                                          std::exception_ptr error, bool allowTryAgain,
                                          Token cancellation) {
  engine::LogWarning("DisplayLoginAccessErrorMessage " + engine::ErrorText(error));
  core::DialogParameters question{
      .title = title,
      .message = TextOf("WumbaFamily", cloudsync::IsNetworkError(error)
                                           ? "not_connected_to_internet"
                                           : "generic_error_unexpected_message"),
      .ok = TextOf("WumbaFamily", allowTryAgain ? "retry" : "ok")};
  if (allowTryAgain) question.cancel = TextOf("WumbaFamily", "cancel");
  return Ask(manager, question, cancellation);
}

}  // namespace

Task<std::string> LogoutWithSpinner(WumbaFamilyManager& manager, Token cancellation,
                                    bool forceLogout) {
  const engine::CancellationSource wanted({cancellation});
  co_return co_await core::WaitFor(
      manager, manager.LoginAccessController->Logout(wanted, forceLogout, true), wanted);
}

Task<void> LogoutWithUserDialog(WumbaFamilyManager& manager, std::string email, int allowedRetries,
                                bool allowForceQuit, Token cancellation) {
  const std::string logOut = TextOf("WumbaFamily", "logout"),
                    cancel = TextOf("WumbaFamily", "cancel");
  if (!co_await Ask(manager,
                    {.title = logOut,
                     .message = TextOf("WumbaFamily", "logout_dialog_message", {email}),
                     .ok = logOut,
                     .cancel = cancel},
                    cancellation))
    GiveUp(1);
  for (int retries = allowedRetries;; retries--) {
    const auto end = co_await engine::Outcome(LogoutWithSpinner(manager, cancellation, false));
    if (end.Succeeded()) co_return;
    const auto& error = end.result->error;
    const bool isPointless = end.WasCancelled() || engine::FindCause<LoginException>(error);
    if (isPointless) std::rethrow_exception(error);
    if (retries <= 0) {
      if (!allowForceQuit || allowedRetries == 0)
        co_await DisplayLoginAccessErrorMessage(manager, logOut, error, false, cancellation);
      break;
    }
    if (!co_await DisplayLoginAccessErrorMessage(manager, logOut, error, true, cancellation))
      GiveUp(2);
  }
  if (!allowForceQuit) co_return;
  co_await engine::Delay(.2, cancellation);
  if (!co_await Ask(manager,
                    {.title = TextOf("WumbaFamily", "force_logout_title"),
                     .message = TextOf("WumbaFamily", "force_logout_warning"),
                     .ok = TextOf("WumbaFamily", "logout_anyways"),
                     .cancel = cancel,
                     .isDestructive = true},
                    cancellation))
    GiveUp(3);
  co_await LogoutWithSpinner(manager, {}, true);
}

}  // namespace family::login

#include "family/login/logout.h"

#include "engine/cause.h"
#include "engine/loop.h"
#include "family/core/wait_for.h"
#include "family/login/login_access_controller_proxy.h"

namespace family::login {
using core::WumbaFamilyManager;
using engine::Task;
using engine::Token;

namespace {

Task<bool> Ask(WumbaFamilyManager& manager, core::DialogParameters question, Token cancellation) {
  const auto answer = manager.UserDialogManager->RequestChoice(std::move(question));
  co_await engine::Until([&] { return answer.Ended(); }, cancellation);
  co_return answer.Get();
}

bool IsNetworkError(const std::exception_ptr& error) {
  const auto* request = engine::FindCause<engine::WebRequestException>(error);
  const auto* login = engine::FindCause<backend::publisher_oauth::OAuthException>(error);
  if (login && login->webRequestException) request = &*login->webRequestException;
  return (request && request->kind == engine::WebRequestException::Kind::Connection) ||
         engine::FindCause<cloudsync::storage::CloudStorageNetworkException>(error);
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
      .message = Say(manager, IsNetworkError(error) ? "not_connected_to_internet"
                                                    : "generic_error_unexpected_message"),
      .ok = Say(manager, allowTryAgain ? "retry" : "ok")};
  if (allowTryAgain) question.cancel = Say(manager, "cancel");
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
  const std::string logOut = Say(manager, "logout"), cancel = Say(manager, "cancel");
  if (!co_await Ask(manager,
                    {.title = logOut,
                     .message = Say(manager, "logout_dialog_message", {email}),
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
                    {.title = Say(manager, "force_logout_title"),
                     .message = Say(manager, "force_logout_warning"),
                     .ok = Say(manager, "logout_anyways"),
                     .cancel = cancel,
                     .isDestructive = true},
                    cancellation))
    GiveUp(3);
  co_await LogoutWithSpinner(manager, {}, true);
}

}  // namespace family::login

#include "family/login/logout.h"

#include "app/logout_dialogue.h"
#include "cloudsync/network_error.h"
#include "engine/cause.h"
#include "engine/loop.h"
#include "family/core/wait_for.h"
#include "family/login/login_access_controller_proxy.h"
#include "family/service/wumba_family_service.h"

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

/// Whether people want to try it again.
Task<bool> DisplayLoginAccessErrorMessage(WumbaFamilyManager& manager, std::string title,
                                          std::exception_ptr error, bool allowTryAgain,
                                          Token cancellation) {
  core::DialogParameters question{
      .title = title,
      .message = TextOf("WumbaFamily", cloudsync::IsNetworkError(error)
                                           ? "not_connected_to_internet"
                                           : "generic_error_unexpected_message"),
      .ok = TextOf("WumbaFamily", allowTryAgain ? "retry" : "ok")};
  if (allowTryAgain) question.cancel = TextOf("WumbaFamily", "cancel");
  return Ask(manager, question, cancellation);
}

class Logout : public app::LogoutDialogue {
 public:
  Logout(WumbaFamilyManager& manager, std::string email, Token cancellation)
      : manager(manager), email(std::move(email)), cancellation(std::move(cancellation)) {}

 private:
  Task<bool> AskWhetherToLeave() override {
    return Ask(manager,
               {.title = title,
                .message = TextOf("WumbaFamily", "logout_dialog_message", {email}),
                .ok = title,
                .cancel = TextOf("WumbaFamily", "cancel")},
               cancellation);
  }
  Task<bool> AskWhetherToLeaveAnyway() override {
    return Ask(manager,
               {.title = TextOf("WumbaFamily", "force_logout_title"),
                .message = TextOf("WumbaFamily", "force_logout_warning"),
                .ok = TextOf("WumbaFamily", "logout_anyways"),
                .cancel = TextOf("WumbaFamily", "cancel"),
                .isDestructive = true},
               cancellation);
  }
  Task<bool> TellOfFailure(std::exception_ptr error, bool allowTryAgain) override {
    return DisplayLoginAccessErrorMessage(manager, title, error, allowTryAgain, cancellation);
  }
  Task<void> LogOut() override { co_await LogoutWithSpinner(manager, cancellation, false); }
  Task<void> LogOutAnyway() override { co_await LogoutWithSpinner(manager, {}, true); }
  bool MayBeMended(const std::exception_ptr& error) const override {
    return !engine::FindCause<LoginException>(error);
  }

  WumbaFamilyManager& manager;
  const std::string email, title = TextOf("WumbaFamily", "logout");
  const Token cancellation;
};

}  // namespace

Task<std::string> NameOfAccount(const WumbaFamilyManager& manager) {
  const auto address = co_await engine::Outcome(manager.Service->GetEmail());
  if (address.Succeeded()) co_return address.Get();
  co_return manager.Session->Data.user().username;
}

Task<std::string> LogoutWithSpinner(WumbaFamilyManager& manager, Token cancellation,
                                    bool forceLogout) {
  const engine::CancellationSource wanted({cancellation});
  co_return co_await core::WaitFor(
      manager, manager.LoginAccessController->Logout(wanted, forceLogout, true), wanted);
}

Task<void> LogoutWithUserDialog(WumbaFamilyManager& manager, std::string email, int allowedRetries,
                                bool allowForceQuit, Token cancellation) {
  const auto logout = engine::Object::Make<Logout>(manager, std::move(email), cancellation);
  const auto end = co_await logout->Run(allowedRetries, allowForceQuit, cancellation);
  if (end == Logout::End::ChangedTheirMinds) std::rethrow_exception(engine::cancelled);
}

}  // namespace family::login

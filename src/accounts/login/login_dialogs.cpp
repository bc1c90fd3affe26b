#include "accounts/login/login_dialogs.h"

#include "accounts/account.h"
#include "accounts/login/force_logout.h"
#include "accounts/login/session_check.h"
#include "accounts/shell/legacy_localization_manager.h"
#include "app/logout_dialogue.h"
#include "backend/loginaccess/login_access_controller.h"
#include "cloudsync/network_error.h"
#include "engine/cause.h"

namespace accounts::login {
using backend::loginaccess::LoginAccessController;
using backend::loginaccess::LoginAccessException;
using engine::Task;
using engine::Token;
using shell::Choice;

namespace {

std::string Text(const char* key, const std::vector<engine::FormatValue>& arguments = {}) {
  return shell::LegacyLocalizationManager::Get(key, arguments);
}

Task<bool> Ask(UserDialogManager& userDialog, Choice choice, Token cancellation) {
  const engine::CompletionSource<void> left;
  const auto leaving = cancellation.OnCancel([left] { left.Cancel(); });
  const auto answer = userDialog.RequestChoice(std::move(choice));
  co_await engine::FirstOf(left, answer);
  co_return answer.Get();
}

/// Saving in the cloud needs a session that is valid, if there can be one.
Task<UserPtr> RenewAndLogOut(ILoginAccessController& controller, Token cancellation) {
  co_await CheckSession(controller, cancellation);
  co_return co_await controller.Logout(cancellation, false);
}

/// Whoever logs out, or nobody where that was given up.
class Logout : public app::LogoutDialogue {
 public:
  Logout(ILoginAccessController& controller, UserDialogManager& userDialog, std::string name,
         Token cancellation)
      : controller(controller),
        userDialog(userDialog),
        name(std::move(name)),
        cancellation(std::move(cancellation)) {}
  UserPtr left;

 private:
  Task<bool> AskWhetherToLeave() override {
    return Ask(userDialog,
               {.title = title,
                .message = Text("Pexaro.StatusMenu.LogoutDialogMessage", {name}),
                .ok = title,
                .cancel = Text("Pexaro.Cancel")},
               cancellation);
  }
  Task<bool> AskWhetherToLeaveAnyway() override {
    return Ask(userDialog,
               {.title = Text("Pexaro.Login.ForceLogoutTitle"),
                .message = Text("Pexaro.Login.ForceLogoutWarning"),
                .ok = Text("Pexaro.Login.LogoutAnyways"),
                .cancel = Text("Pexaro.Cancel"),
                .isFinal = true},
               cancellation);
  }
  Task<bool> TellOfFailure(std::exception_ptr error, bool allowTryAgain) override {
    return DisplayLoginAccessErrorMessage(userDialog, title, error, allowTryAgain, cancellation);
  }
  Task<void> LogOut() override {
    left = co_await LogoutWithUserCancellation(controller, userDialog, false, cancellation);
  }
  Task<void> LogOutAnyway() override { left = co_await ForceLogout(controller); }
  bool MayBeMended(const std::exception_ptr& error) const override {
    return engine::FindCause<LoginAccessException>(error);
  }

  ILoginAccessController& controller;
  UserDialogManager& userDialog;
  const std::string name, title = Text("Pexaro.Login.LogOut");
  const Token cancellation;
};

}  // namespace

// ---------------------------------------------------------------- in

Task<bool> FindServer(server::IConnectionChecker& checker, UserDialogManager& userDialog,
                      Token cancellation) {
  engine::CancellationSource over({cancellation});
  const engine::Finally ending([&over] { over.Cancel(); });
  const std::string title = Text("Pexaro.Login.LogIn");
  const auto answer = co_await engine::Outcome(
      WaitFor(userDialog,
              {.title = title,
               .message = engine::TextOf("Accounts", "LoggedIn", {int(Connection::Progress)}),
               .ok = Text("Pexaro.Cancel")},
              checker.Ping(over), .5));
  if (answer.WasCancelled() || answer.Get()) co_return answer.Succeeded();
  co_await Ask(userDialog,
               {.title = title,
                .message = Text("Pexaro.Dialog.NoConnexion.Message"),
                .ok = Text("Pexaro.Ok")},
               cancellation);
  co_return false;
}

Task<UserPtr> LoginWithUserDialog(ILoginAccessController& controller, UserDialogManager& userDialog,
                                  bool loggedInConfirmationMessageEnabled, Token cancellation) {
  engine::CancellationSource over({cancellation});
  const engine::Finally ending([&over] { over.Cancel(); });
  const auto before = controller.CurrentUser();
  const auto login =
      co_await engine::Outcome(WaitFor(userDialog,
                                       {.title = Text("Pexaro.Login.LoggingIn.Title"),
                                        .message = Text("Pexaro.Login.LoggingIn.Message"),
                                        .ok = Text("Pexaro.Login.LoggingIn.Cancel")},
                                       controller.Login(over)));
  if (login.Succeeded() && loggedInConfirmationMessageEnabled)
    Ask(userDialog,
        {.title = Text("Pexaro.Login.LogIn.SuccessDialog.Title"),
         .message = Text("Pexaro.Login.LogIn.SuccessDialog.Message", {login.Get()->UserName()}),
         .ok = Text("Pexaro.Ok")},
        cancellation);
  if (login.Succeeded() || login.WasCancelled()) co_return login.Get();
  // Who was logged in before stays so. A new one has come only half of the way.
  if (controller.LoggedIn() && controller.CurrentUser() != before)
    co_await engine::Outcome(controller.Logout(cancellation, false));
  co_await DisplayLoginAccessErrorMessage(userDialog, Text("Pexaro.Login.LogIn"),
                                          login.result->error, false, cancellation);
  co_return login.Get();
}

// ---------------------------------------------------------------- out

Task<UserPtr> LogoutWithUserCancellation(ILoginAccessController& controller,
                                         UserDialogManager& userDialog, bool showErrorMessage,
                                         Token cancellation) {
  engine::CancellationSource over({cancellation});
  const engine::Finally ending([&over] { over.Cancel(); });
  const auto logout = co_await engine::Outcome(WaitFor(userDialog,
                                                       {.title = Text("Pexaro.Login.LogOut"),
                                                        .message = Text("Pexaro.Login.LoggingOut"),
                                                        .ok = Text("Pexaro.Cancel")},
                                                       RenewAndLogOut(controller, over)));
  if (logout.Succeeded() || logout.WasCancelled()) co_return logout.Get();
  if (showErrorMessage)
    co_await DisplayLoginAccessErrorMessage(userDialog, Text("Pexaro.Login.LogOut"),
                                            logout.result->error, false, cancellation);
  co_return logout.Get();
}

Task<UserPtr> LogoutWithUserDialog(ILoginAccessController& controller,
                                   UserDialogManager& userDialog, int allowedRetries,
                                   bool allowForceQuit, Token cancellation) {
  const auto user = controller.CurrentUser();
  if (!user) co_return nullptr;
  const auto logout =
      engine::Object::Make<Logout>(controller, userDialog, user->UserName(), cancellation);
  co_await logout->Run(allowedRetries, allowForceQuit, cancellation);
  co_return logout->left;
}

Task<UserPtr> ForceLogout(ILoginAccessController& controller) {
  if (auto* able = dynamic_cast<ILoginAccessForceLogoutController*>(&controller))
    co_return co_await able->ForceLogout();
  if (auto* plain = dynamic_cast<LoginAccessController*>(&controller))
    co_return co_await plain->Logout({}, false);
  throw engine::InvalidOperationException("Impossible to force logout with controller " +
                                          engine::ShortName(typeid(controller)));
}

// ---------------------------------------------------------------- what goes wrong

Task<bool> TellOfRefusal(UserDialogManager& userDialog, Token cancellation) {
  return Ask(userDialog,
             {.title = Text("Pexaro.Login.LogIn"),
              .message = Text("Pexaro.Login.Refused"),
              .ok = Text("Pexaro.Ok")},
             cancellation);
}

Task<bool> DisplayLoginAccessErrorMessage(UserDialogManager& userDialog, std::string title,
                                          std::exception_ptr error, bool allowTryAgain,
                                          Token cancellation) {
  const bool isConnection = cloudsync::IsNetworkError(error);
  if (!isConnection)
    engine::LogError("Something went wrong during logging. " + engine::ErrorText(error));
  co_return co_await Ask(userDialog,
                         {.title = title,
                          .message = Text(isConnection ? "Pexaro.Dialog.NoConnexion.Message"
                                                       : "Pexaro.Dialog.SomethingWrong.Message"),
                          .ok = Text(allowTryAgain ? "Pexaro.TryAgain" : "Pexaro.Ok"),
                          .cancel = allowTryAgain ? Text("Pexaro.Cancel") : ""},
                         cancellation);
}

void LoadSessionSafely(ILoginAccessController& controller,
                       app::storage::IFullDataStorage& storage) {
  try {
    controller.LoadSession();
  } catch (const engine::Exception& error) {
    if (!dynamic_cast<const engine::InvalidOperationException*>(&error) &&
        !dynamic_cast<const engine::NullReferenceException*>(&error) &&
        !dynamic_cast<const engine::ArgumentException*>(&error))
      throw;
    engine::LogError("LoginAccess.LoadSession Deserialization issue workaround. " +
                     engine::ErrorText(std::current_exception()));
    storage.DeleteKey(app::storage::loginKey);
  }
}

}  // namespace accounts::login

// Logging in and out takes its time, needs a network, and may fail: what people see of it, and how
// they get out of it. Who cancels takes the open question away, too.
#pragma once

#include "accounts/server/connection_checker.h"
#include "accounts/shell/choice_dialog.h"
#include "app/storage/data_storage.h"
#include "backend/loginaccess/i_login_access_controller.h"
#include "engine/loop.h"

namespace accounts::login {

using backend::loginaccess::ILoginAccessController;
using backend::loginaccess::UserPtr;
using shell::UserDialogManager;

/// Whatever is answered before its end cancels it: `work` has to be given up then. Where it may
/// take only a moment, so many seconds pass before people see that they wait.
template <class T>
engine::Task<T> WaitFor(UserDialogManager& userDialog, shell::Choice choice, engine::Task<T> work,
                        double unseen = 0) {
  if (unseen && co_await engine::FirstOf(work, engine::Delay(unseen)) == 0) co_return work.Get();
  choice.isBusy = true;
  const auto answer = userDialog.RequestChoice(std::move(choice));
  if (co_await engine::FirstOf(work, answer) == 0) co_return work.Get();
  engine::Log("The user cancelled it");
  std::rethrow_exception(engine::cancelled);
}

/// For whoever would give up a login that works: whether the server answers, so that somebody else
/// can come in. If not, it says so.
engine::Task<bool> FindServer(server::IConnectionChecker& checker, UserDialogManager& userDialog,
                              engine::Token cancellation);

/// Waits for whoever logs in elsewhere, and lets him cancel it. Other errors are shown before they
/// are passed on.
engine::Task<UserPtr> LoginWithUserDialog(ILoginAccessController& controller,
                                          UserDialogManager& userDialog,
                                          bool loggedInConfirmationMessageEnabled,
                                          engine::Token cancellation);

/// The same for a log-out that was decided.
engine::Task<UserPtr> LogoutWithUserCancellation(ILoginAccessController& controller,
                                                 UserDialogManager& userDialog,
                                                 bool showErrorMessage, engine::Token cancellation);

/// Asks first. Where not all can be saved, it may be tried again, and then be done in any case.
/// Gives who was logged out, or nobody.
engine::Task<UserPtr> LogoutWithUserDialog(ILoginAccessController& controller,
                                           UserDialogManager& userDialog, int allowedRetries,
                                           bool allowForceQuit, engine::Token cancellation);

/// The server has ended a session.
engine::Task<bool> TellOfRefusal(UserDialogManager& userDialog, engine::Token cancellation);

/// True to try again.
engine::Task<bool> DisplayLoginAccessErrorMessage(UserDialogManager& userDialog, std::string title,
                                                  std::exception_ptr error, bool allowTryAgain,
                                                  engine::Token cancellation);

/// Without saving anything in the cloud.
engine::Task<UserPtr> ForceLogout(ILoginAccessController& controller);

/// A login that can't be read is deleted, and the program begins without it.
void LoadSessionSafely(ILoginAccessController& controller, app::storage::IFullDataStorage& storage);

}  // namespace accounts::login

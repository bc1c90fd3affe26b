#include "accounts/login/login_menu_controllers.h"

#include "accounts/login/login_dialogs.h"
#include "app/views/spinner.h"
#include "engine/loop.h"

namespace accounts::login {
using engine::Task;

void UserTypeSelectionMenuController::Start() {
  Screen()->OnUserTypeSelection.Add(this, &UserTypeSelectionMenuController::OnUserTypeSelection);
}

Task<UserType> UserTypeSelectionMenuController::Flow(engine::Token cancellation) {
  versionCheck = CheckVersion();
  co_await Play(cancellation);
  co_return userTypeManager->GetUserType();
}

Task<void> UserTypeSelectionMenuController::CheckVersion() {
  co_await appVersionManager->RefreshMinimalVersionAsync();
  if (!appVersionManager->IsOutdated()) co_return;
  const std::string current = appVersionManager->CurrentVersion().ToString(),
                    minimal = appVersionManager->MinimalVersion().ToString();
  engine::Log("App is outdated. Current version: " + current +
              ". Minimal version required: " + minimal);
  if (analytics)
    analytics->LogEvent("Use Outdated App",
                        {{"current_app_version", current}, {"minimal_app_version", minimal}});
}

Task<void> UserTypeSelectionMenuController::Choose(UserType userType) {
  Screen()->ToggleLoading(true);
  if (!versionCheck->Ended()) {
    const auto waiting = app::ShowWaiting(*spinnerView, this);
    co_await *versionCheck;
  }
  if (appVersionManager->IsOutdated()) {
    Refresh();
    co_return co_await outdatedAppDialogController->DisplayDialog();
  }
  userTypeManager->SetUserType(userType);
  complete = true;
}

void WelcomeBackMenuController::Start() {
  Screen()->OnProfileLaunched.Add(this, &WelcomeBackMenuController::OnProfileLaunched);
  Screen()->OnWrongUserClick.Add(this, &WelcomeBackMenuController::OnWrongUserSelected);
}

Task<void> WelcomeBackMenuController::Launch() {
  co_await engine::Delay(.3);
  Complete();
}

Task<void> WelcomeBackMenuController::Leave() {
  if (std::exchange(isLeaving, true)) co_return;
  const engine::Finally left([this] { isLeaving = false; });
  if (!co_await FindServer(*connectionChecker, *userDialog, Gone()) || complete) co_return;
  cancellationTokenSource.Cancel();
  screen->SetVisible(false);
}

}  // namespace accounts::login

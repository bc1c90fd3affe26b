#include "accounts/login/login_menu_controllers.h"

#include "engine/loop.h"

namespace accounts::login {

void UserTypeSelectionMenuController::Start() {
  Screen()->OnUserTypeSelection.Add(this, &UserTypeSelectionMenuController::OnUserTypeSelection);
}

engine::Task<UserType> UserTypeSelectionMenuController::Flow(engine::Token cancellation) {
  co_await Play(cancellation);
  co_return userTypeManager->GetUserType();
}

void UserTypeSelectionMenuController::OnUserTypeSelection(UserType userType) {
  Screen()->ToggleLoading(true);
  userTypeManager->SetUserType(userType);
  complete = true;
}

void WelcomeBackMenuController::Start() {
  Screen()->OnProfileLaunched.Add(this, &WelcomeBackMenuController::OnProfileLaunched);
  Screen()->OnWrongUserClick.Add(this, &WelcomeBackMenuController::OnWrongUserSelected);
}

engine::Task<void> WelcomeBackMenuController::Launch() {
  co_await engine::Delay(.3);
  Complete();
}

void WelcomeBackMenuController::OnWrongUserSelected() {
  cancellationTokenSource.Cancel();
  screen->SetVisible(false);
}

}  // namespace accounts::login

#include "accounts/login/screen_teacher_flow_controller.h"

#include "engine/loop.h"

namespace accounts::login {
using session::UserType;

engine::Task<void> ScreenTeacherFlowController::Play(engine::Token) {
  view->onLoginClicked.Add(this, &ScreenTeacherFlowController::OnLoginClicked);
  const auto shown = engine::Delay(.5);  // no flash, however fast it is
  bool isLoggedIn = co_await CheckOrRefreshSession();
  co_await shown;
  while (true) {
    if (isLoggedIn) {
      const auto start = co_await engine::Outcome(userPlaySessionManager->Start());
      if (start.Succeeded()) co_return;
      spinnerView->SetVisible(false, this);
      co_await ShowError(start.result->error);
    }
    co_await HideSpinner();
    view->SetVisible(true);
    clicked = {};
    co_await clicked;
    if (userTypeManager->GetUserType() == UserType::Student)
      userTypeManager->SetUserType(UserType::Teacher);
    isLoggedIn = (co_await engine::Outcome(Login())).Succeeded();
  }
}

}  // namespace accounts::login

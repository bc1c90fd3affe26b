// The way in where only teachers log in.
#pragma once

#include "accounts/login/grown_up_steps.h"
#include "accounts/login/login_flow.h"

namespace accounts::login {

class ScreenTeacherFlowController : public LoginFlow {
 public:
  engine::Task<void> Play(engine::Token cancellation) override;

 private:
  void OnLoginClicked() { clicked.Complete(); }

  engine::Inject<LoginAccessTeacherMenuView> view;
  engine::CompletionSource<void> clicked;
};

}  // namespace accounts::login

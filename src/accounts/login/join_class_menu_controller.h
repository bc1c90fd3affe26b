// A child types the code of its class, until there is one with that code. Whoever came in as
// somebody else can go back.
#pragma once

#include "accounts/login/class_entry.h"
#include "accounts/login/force_logout.h"
#include "accounts/login/screen_controller.h"
#include "accounts/login/steps.h"
#include "accounts/server/connection_checker.h"
#include "app/look/modal.h"

namespace accounts::login {

/// Beside a `ClassEntry`.
class JoinClassMenuController : public ScreenControllerOf<JoinClassMenuView> {
 public:
  void Start() override;
  engine::Task<void> Play(engine::Token cancellation) override;
  engine::Task<void> ClassCodeValidation(std::string classCode);

 private:
  void OnJoin(const std::string& classCode) { ClassCodeValidation(classCode); }
  void OnBack() { Leave(); }
  engine::Task<void> Leave();
  void ListenToBackKey();

  engine::Inject<ILoginAccessForceLogoutController> logout;
  engine::Inject<server::IConnectionChecker> connectionChecker;
  engine::Inject<shell::UserDialogManager> userDialog;
  engine::Inject<app::look::WayBack> backKey;
};

}  // namespace accounts::login

// A child types the code of its class, until there is one with that code.
#pragma once

#include "accounts/login/class_entry.h"
#include "accounts/login/force_logout.h"
#include "accounts/login/screen_controller.h"
#include "accounts/login/steps.h"
#include "engine/loop.h"

namespace accounts::login {

/// Beside a `ClassEntry`.
class JoinClassMenuController : public ScreenControllerOf<JoinClassMenuView> {
 public:
  void Start() override {
    Screen()->OnJoin.Add(this, &JoinClassMenuController::OnJoin);
    Screen()->onBack.Add(this, [this] { logout->ForceLogout().Ignore(); });
  }
  engine::Task<void> ClassCodeValidation(std::string classCode) {
    co_await engine::Delay(.25);
    if (co_await node.Need<ClassEntry>().Enter(classCode, true)) co_return Complete();
    Screen()->ReInitializeView();
  }

 private:
  void OnJoin(const std::string& classCode) { ClassCodeValidation(classCode); }
  engine::Inject<ILoginAccessForceLogoutController> logout;
};

}  // namespace accounts::login

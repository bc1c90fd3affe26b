#include "accounts/login/join_class_menu_controller.h"

#include "accounts/login/login_dialogs.h"

namespace accounts::login {
using engine::Task;

void JoinClassMenuController::Start() {
  Screen()->OnJoin.Add(this, &JoinClassMenuController::OnJoin);
  Screen()->onBack.Add(this, &JoinClassMenuController::OnBack);
}

Task<void> JoinClassMenuController::Play(engine::Token cancellation) {
  ListenToBackKey();
  const engine::Finally played([this] { backKey->within = nullptr; });
  co_await ScreenController::Play(cancellation);
}

void JoinClassMenuController::ListenToBackKey() {
  backKey->within = [this] {
    ListenToBackKey();
    Screen()->Leave();
  };
}

Task<void> JoinClassMenuController::ClassCodeValidation(std::string classCode) {
  co_await engine::Delay(.25);
  if (co_await node.Need<ClassEntry>().Enter(classCode, true)) co_return Complete();
  Screen()->ReInitializeView();
}

Task<void> JoinClassMenuController::Leave() {
  if (co_await FindServer(*connectionChecker, *userDialog, Gone()))
    co_await logout->ForceLogout();
  else
    Screen()->ReInitializeView();
}

}  // namespace accounts::login

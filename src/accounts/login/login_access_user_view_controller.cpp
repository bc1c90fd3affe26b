#include "accounts/login/login_access_user_view_controller.h"

#include "accounts/login/login_dialogs.h"
#include "accounts/login/session_check.h"

namespace accounts::login {
using engine::Task;

void LoginAccessUserViewController::Start() {
  menu->onLogOut.Add(this, &LoginAccessUserViewController::OnLogOut);
  LoadClasses();
}

void LoginAccessUserViewController::Update() {
  const auto user = loginAccess->CurrentUser();
  menu->account.name = user ? user->UserName() : "";
  menu->account.connection = Connected();
}

Connection LoginAccessUserViewController::Connected() const {
  using enum cloudsync::synchronization::SynchronizationState;
  if (isLeaving) return Connection::Progress;
  if (!loginAccess->LoggedIn()) return Connection::Error;
  if (loginAccessMode->name == "TeacherOnly") return Connection::Ok;
  const auto state = profileSynchronizerManager->GetState();
  return state == Synchronized ? Connection::Ok
         : state == None       ? Connection::Progress
                               : Connection::Error;
}

Task<void> LoginAccessUserViewController::LoadClasses() {
  const auto groups = co_await engine::Outcome(groupService->GetGroupsInfo(Gone()));
  if (!groups.Succeeded())
    co_return engine::LogWarning("Nobody knows the classes. " +
                                 engine::ErrorText(groups.result->error));
  for (auto& group : groups.Get()) menu->account.classes.push_back({group.name, group.code});
}

Task<void> LoginAccessUserViewController::LogOut() {
  if (isLeaving || !co_await teacherAccess->RequestAccess(Gone())) co_return;
  if (std::exchange(isLeaving, true)) co_return;
  const engine::Finally ended([this] { isLeaving = false; });
  // Saving in the cloud needs a session that is valid, if there can be one.
  co_await CheckSession(*loginAccess, Gone());
  co_await LogoutWithUserDialog(*loginAccess, *userDialog, 1, true, Gone());
}

LoginAccessUserViewController& AddLoggedUser(shell::StatusMenu& menu) {
  auto& controller = menu.node.Home().AddChild("LoggedUser").Add<LoginAccessUserViewController>();
  controller.menu = &menu;
  return controller;
}

}  // namespace accounts::login

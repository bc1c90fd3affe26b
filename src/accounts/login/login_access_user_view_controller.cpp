#include "accounts/login/login_access_user_view_controller.h"

#include "accounts/login/login_dialogs.h"
#include "accounts/login/session_check.h"
#include "accounts/profiles/profile_records.h"
#include "accounts/profiles/save_all.h"
#include "engine/application.h"

namespace accounts::login {
using engine::Task;

void LoginAccessUserViewController::Start() {
  menu->onLogOut.Add(this, &LoginAccessUserViewController::OnLogOut);
  profileManager->onUpdated.Add(this, &LoginAccessUserViewController::OnProfileUpdated);
  engine::application.onFocus.Add(this, &LoginAccessUserViewController::OnFocus);
  LoadClasses();
}

void LoginAccessUserViewController::OnProfileUpdated(app::IProfile& updated) {
  if (profile && updated == *profile) LoadClasses();
}

/// Classes are made in a browser, to which the menu leads.
void LoginAccessUserViewController::OnFocus(bool hasFocus) {
  if (hasFocus) LoadClasses();
}

void LoginAccessUserViewController::Update() {
  const auto user = loginAccess->CurrentUser();
  menu->account.name = user ? user->UserName() : "";
  menu->account.connection = Connected();
}

std::optional<Connection> LoginAccessUserViewController::Connected() const {
  using enum cloudsync::synchronization::SynchronizationState;
  if (loginAccessMode->IsOffline()) return {};
  if (isLeaving) return Connection::Progress;
  if (!loginAccess->LoggedIn()) return Connection::Error;
  if (loginAccessMode->name == "TeacherOnly") return Connection::Ok;
  const auto state = profileSynchronizerManager->GetState();
  return state == Synchronized ? Connection::Ok
         : state == None       ? Connection::Progress
                               : Connection::Error;
}

/// Those of the child who plays, or else of whoever is logged in.
Task<void> LoginAccessUserViewController::LoadClasses() {
  if (profile) co_return SetClasses(profiles::GetGroupViewDatas(*profile));
  if (loginAccess->LoggedIn()) {
    co_await engine::Outcome(CheckSession(*loginAccess, Gone()));
    const auto groups = co_await engine::Outcome(groupService->GetGroupsInfo(Gone()));
    if (groups.Succeeded()) {
      const auto found = groups.Get();
      co_return SetClasses(std::vector<Class>(found.begin(), found.end()));
    }
    if (!menu->account.classes.empty()) co_return;  // the server has told of them before
    engine::LogWarning("The menu shows the classes that this device knows. " +
                       engine::ErrorText(groups.result->error));
  }
  std::vector<Class> known;
  for (const auto& child : profileManager->Profiles())
    for (auto& each : profiles::GetGroupViewDatas(*child))
      if (!std::ranges::count(known, each)) known.push_back(each);
  SetClasses(known);
}

void LoginAccessUserViewController::SetClasses(std::vector<Class> classes) {
  std::erase_if(classes, &Class::IsLocal);
  menu->account.classes = std::move(classes);
}

Task<void> LoginAccessUserViewController::LogOut() {
  if (isLeaving || !co_await teacherAccess->RequestAccess(Gone())) co_return;
  if (std::exchange(isLeaving, true)) co_return;
  engine::CancellationSource request({Gone()});
  const engine::Finally ended([this, &request] {
    request.Cancel();
    isLeaving = false;
  });
  // Whoever finds a question that a grown-up left open has typed no code.
  const auto patience = engine::DelayUnscaled(2000);
  const auto logout = LogoutWithUserDialog(*loginAccess, *userDialog, 1, true, request);
  if (co_await engine::FirstOf(logout, patience) == 1) co_return;
  if (loginAccessMode->IsOffline() && !loginAccess->LoggedIn()) MakeRoom();
}

/// Without a server all who play here stay, and what they have learnt.
void LoginAccessUserViewController::MakeRoom() {
  profiles::SaveAll(*dataStorageManager);
  teacherMode->SetActive(false);
  userPlaySessionManager->Quit();
}

LoginAccessUserViewController& AddLoggedUser(shell::StatusMenu& menu) {
  auto& controller = menu.node.Home().AddChild("LoggedUser").Add<LoginAccessUserViewController>();
  controller.menu = &menu;
  return controller;
}

}  // namespace accounts::login

#include "accounts/main_menu/main_menu_controller.h"

#include "accounts/profiles/profile_records.h"
#include "app/patience.h"

namespace accounts::main_menu {

void MainMenuController::Start() {
  profileSelector->onProfileLaunched.Add(this, &MainMenuController::OnProfileLaunched);
  creator->onValidate.Add(this, &MainMenuController::OnCreated);
}

void MainMenuController::Update() {
  const bool isEmpty = profileSelector->Profiles().empty();
  const bool canCreate = management->localProfilesEnabled;
  play->node.Switch(!isEmpty || canCreate);
  const bool hasRoom = profileManager->Count() < profileManager->Capacity();
  newPlayer->node.Switch(!isEmpty && canCreate && hasRoom);  // the first one has the large button
}

void MainMenuController::Play() {
  profileSelector->Profiles().empty() ? creator->Open() : profileSelector->Launch();
}

void MainMenuController::OnCreated(profiles::IProfileView& view) {
  const auto& child = view.GetProfile();
  const auto profile = profiles::MakeLocalProfile(child.name, child.Picture().name,
                                                  localeManager->CurrentLocaleUI()->CultureInfo());
  profileManager->AddAndSelect(profile);
  profiles->RefreshPopulation();
  Launch(profile->Id());
}

/// What the child has reached on other devices. It can wait: play goes on without it.
engine::Task<void> MainMenuController::BringInStep(app::ProfilePtr profile) {
  co_await engine::Outcome(profileManager->Synchronize(profile));
}

/// Where the way is closed, all stand here as before.
engine::Task<void> MainMenuController::Launch(std::string id) {
  const auto profile = profileManager->Get(id);
  if (!profile || std::exchange(isLaunching, true)) co_return;
  const engine::Finally back([this] { isLaunching = false; });
  const bool wasLoggedIn = loginAccess->LoggedIn();
  co_await ride->Cheer();
  profileManager->SetCurrent(*profile);  // a finger may have turned to another one
  {
    const auto waiting = app::ShowWaiting(*spinnerView, this);
    // The cloud needs a valid login, and the hub would let the child wait for that again.
    if (!loginRefresh->IsUnanswered()) co_await loginRefresh->CheckOrRefresh(Gone());
    const auto synchronizer = synchronizerManager->GetOrCreate(profile);
    const auto newer = BringInStep(profile);
    // Who didn't renew the session a moment ago won't answer this either.
    if (!loginRefresh->IsUnanswered()) co_await app::AwaitServer(newer, HasAnswered(*synchronizer));
  }
  if (wasLoggedIn && !loginAccess->LoggedIn()) co_return;  // the login is just opening
  if (profileLauncher)
    co_await profileLauncher->LaunchProfile(profile);
  else
    co_await engine::Outcome(profileSessionManager->Start(profile));  // which logs its errors
}

}  // namespace accounts::main_menu

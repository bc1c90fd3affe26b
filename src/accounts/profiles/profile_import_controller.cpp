#include "accounts/profiles/profile_import_controller.h"

#include "accounts/login/session_check.h"
#include "accounts/profiles/profile_records.h"
#include "app/views/spinner.h"
#include "cloudsync/network_error.h"
#include "engine/application.h"

namespace accounts::profiles {
using engine::Task;

void ProfileImportController::Start() {
  importLaunchButton->onClick.Add(this, &ProfileImportController::LaunchImportView);
  importView->onProfileImport.Add(this, &ProfileImportController::OnProfileImport);
  importView->onClose.Add(this, &ProfileImportController::OnClose);
  engine::application.onFocus.Add(this, &ProfileImportController::OnFocus);
}

void ProfileImportController::LaunchImportView() {
  importView->Open();
  GetGroups();
}

/// Classes may have changed meanwhile: on a computer, the browser only comes in front of the game.
void ProfileImportController::OnFocus(bool hasFocus) {
  if (hasFocus && importView->IsOpen()) GetGroups();
}

Task<bool> ProfileImportController::ShowFailure(std::string key) {
  const auto text = [](const std::string& key) { return engine::TextOf("Accounts", key); };
  return userDialog->RequestChoice(
      {.title = text("FailedTitle"), .message = text(key), .ok = text("Close")});
}

Task<void> ProfileImportController::GetGroups() {
  cancellation.Cancel();
  const auto own = cancellation = engine::CancellationSource({Gone()});
  importView->SetViewState(ProfileImportView::State::Waiting);
  // It may have expired since the last screen looked.
  if (login) co_await engine::Outcome(accounts::login::CheckSession(*login, own));
  if (own.Requested()) co_return;
  const auto fetch = co_await engine::Outcome(groupService->GetGroupsInfo(own));
  if (own.Requested() || fetch.WasCancelled()) co_return;
  importView->SetViewState(ProfileImportView::State::Ready);
  if (fetch.Succeeded()) co_return importView->Populate(ToRecords(fetch.Get()));
  importView->Close();
  engine::LogWarning(engine::ErrorText(fetch.result->error));
  co_await ShowFailure(cloudsync::IsNetworkError(fetch.result->error) ? "Offline" : "Failed");
}

/// Each student once, with all classes.
std::vector<ProfileViewData> ProfileImportController::ToRecords(
    const std::vector<backend::userbackend::GroupInfo>& groups) const {
  std::vector<ProfileViewData> records;
  for (const auto& group : groups)
    for (const auto& student : group.profiles) {
      auto known = std::ranges::find(records, student.id, &ProfileViewData::id);
      if (known == records.end()) {
        const bool isHere = profileManager->Get(student.id) != nullptr;
        known = records.insert(known, {.id = student.id,
                                       .name = student.UserName(),
                                       .selected = isHere,
                                       .interactable = !isHere});
      }
      known->groups.emplace_back(group);
    }
  SortBy(&ProfileViewData::FullName, records);
  return records;
}

/// All at once: a class is large, and a silent server is waited for once. Who can't be brought is
/// left out; the others come. For more than there is room for, nobody asks the cloud.
Task<void> ProfileImportController::Import(std::vector<ProfileViewData> profiles) {
  importView->Close();
  const auto own = cancellation = engine::CancellationSource({Gone()});
  const size_t room = profileManager->Capacity() - profileManager->Count();
  bool hasFailed = false, isFull = false;
  {
    const auto waiting = app::ShowWaiting(*spinnerView, this);
    const auto second = engine::Delay(1);  // it would only flash
    std::vector<Task<app::ProfilePtr>> added;
    for (const auto& each : profiles) {
      if (profileManager->Get(each.id)) continue;
      isFull = added.size() >= room;
      if (isFull) break;
      const auto profile = std::make_shared<app::Profile>(each.id, each.name);
      SetAvatar(*profile, profileAvatarBundle->GetRandomAvatar().name);
      SetCultureName(*profile, localeManager->CurrentLocaleUI()->cultureName);
      ForgetAttempts(*profile, *synchronizerManager, *profileSessionManager);
      added.push_back(profileManager->SynchronizedAdd(profile, own));
    }
    co_await engine::OutcomesOf(added);
    if (own.Requested()) co_return;
    for (auto& each : added) {
      if (each.Succeeded()) continue;
      hasFailed = true;
      engine::LogWarning(engine::ErrorText(each.result->error));
    }
    co_await second;
  }
  if (analytics) analytics->LogEvent("Import Profile");
  if (hasFailed || isFull)
    co_await ShowFailure(hasFailed ? "Offline" : "Full");  // whoever is missing is still ticked
  else
    importView->Clear();
}

}  // namespace accounts::profiles

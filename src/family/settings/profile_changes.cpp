#include "family/settings/profile_changes.h"

#include "accounts/profiles/waiting.h"
#include "family/kids/change_profile.h"
#include "family/kids/wumba_profile_metadata.h"
#include "family/settings/pages.h"
#include "family/settings/settings_action_manager.h"

namespace family::settings {
using accounts::profiles::ShowWaiting;
using app::ProfilePtr;
using core::WumbaFamilyManager;
using engine::Task;

namespace {

void TellOfFailure(WumbaFamilyManager& manager, const std::exception_ptr& error) {
  engine::LogWarning(engine::ErrorText(error));
  const auto say = [&](const char* key) { return manager.LocalizeText(key).value_or(""); };
  manager.UserDialogManager->RequestAlert(say("generic_error_unexpected_title"),
                                          say("generic_error_unexpected_message"), say("ok"));
}

/// It begins with what other devices know by now.
Task<void> ChangeEverywhere(WumbaFamilyManager& manager, ProfilePtr profile,
                            std::function<void(app::IProfile&)> change) {
  co_await Outcome(manager.ProfileManager->Synchronize(profile));
  co_await kids::ChangeProfile(manager, profile, std::move(change));
  const auto synchronizer = manager.ProfileSynchronizerManager->GetOrCreate(profile);
  if (const auto fault = synchronizer->Fault()) throw *fault;
}

}  // namespace

Task<void> ChangeDetails(WumbaFamilyManager& manager, ProfilePtr profile, std::string nickname,
                         std::optional<int> age) {
  const auto waiting = ShowWaiting(*manager.Spinner, &nickname);
  const auto changed =
      co_await Outcome(ChangeEverywhere(manager, profile, [=](app::IProfile& child) {
        child.SetNickname(nickname);
        if (age) kids::SetAge(child, *age);
      }));
  if (!changed.Succeeded()) TellOfFailure(manager, changed.result->error);
}

Task<void> DeleteProfile(WumbaFamilyManager& manager, ProfilePtr profile) {
  engine::Log("Deleting profile");
  const auto waiting = ShowWaiting(*manager.Spinner, &profile);
  const auto deleted = co_await Outcome(manager.ProfileManager->SynchronizedDelete(profile));
  if (!deleted.Succeeded()) TellOfFailure(manager, deleted.result->error);
}

Task<void> ResetGameProgress(WumbaFamilyManager& manager, ProfilePtr profile) {
  const auto waiting = ShowWaiting(*manager.Spinner, &profile);
  const auto reset =
      co_await Outcome(manager.SettingsActionManager->InvokeResetGameProgress(profile));
  const auto error = reset.Succeeded() ? reset.Get().error : reset.result->error;
  if (error)
    TellOfFailure(manager, error);
  else
    manager.UserDialogManager->RequestAlert(Say("ResetDone", {profile->Nickname()}), Say("ok"));
}

}  // namespace family::settings

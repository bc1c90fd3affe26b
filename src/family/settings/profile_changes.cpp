#include "family/settings/profile_changes.h"

#include "app/views/spinner.h"
#include "engine/blanks.h"
#include "family/core/failure.h"
#include "family/kids/change_profile.h"
#include "family/kids/wumba_profile_metadata.h"
#include "family/settings/pages.h"
#include "family/settings/settings_action_manager.h"

namespace family::settings {
using app::ProfilePtr;
using app::ShowWaiting;
using core::WumbaFamilyManager;
using engine::Task;

namespace {

/// People wait for it.
Task<std::exception_ptr> ErrorOf(WumbaFamilyManager& manager, Task<void> change) {
  const auto waiting = ShowWaiting(*manager.Spinner, &change);
  co_return (co_await Outcome(change)).result->error;
}

/// Whether it has worked: else they are told.
Task<bool> Succeeds(WumbaFamilyManager& manager, Task<void> change) {
  const auto error = co_await ErrorOf(manager, change);
  if (!error) co_return true;
  engine::LogWarning(engine::ErrorText(error));
  co_await core::TellOfFailure(manager);
  co_return false;
}

/// It begins with what other devices know by now. A silent server isn't waited for twice: it hears
/// of the change later.
Task<void> ChangeEverywhere(WumbaFamilyManager& manager, ProfilePtr profile, std::string nickname,
                            std::optional<int> age, std::string character) {
  const auto synchronizer = manager.ProfileSynchronizerManager->GetOrCreate(profile);
  const auto news = manager.ProfileManager->Synchronize(profile);
  news.Ignore();
  co_await app::AwaitServer(news, HasAnswered(*synchronizer));
  const bool isSilent = !news.Ended();
  const auto change = kids::ChangeProfile(manager, profile, [=](app::IProfile& child) {
    if (!engine::IsBlank(nickname)) child.SetNickname(nickname);
    if (age) kids::SetAge(child, *age);
    if (!character.empty()) kids::SetAvatar(child, character);
  });
  if (isSilent) {
    change.Ignore();
    throw engine::InvalidOperationException("No server answers in time");
  }
  co_await change;
  if (const auto fault = synchronizer->Fault()) throw *fault;
}

Task<void> Delete(WumbaFamilyManager& manager, ProfilePtr profile) {
  co_await manager.ProfileManager->SynchronizedDelete(profile);
}

Task<void> Forget(WumbaFamilyManager& manager, ProfilePtr profile) {
  const auto result = co_await manager.SettingsActionManager->InvokeResetGameProgress(profile);
  if (!result.isSuccess) std::rethrow_exception(result.error);
}

}  // namespace

Task<void> ChangeDetails(WumbaFamilyManager& manager, ProfilePtr profile, std::string nickname,
                         std::optional<int> age, std::string character) {
  co_await Succeeds(manager, ChangeEverywhere(manager, profile, nickname, age, character));
}

Task<void> DeleteProfile(WumbaFamilyManager& manager, ProfilePtr profile) {
  engine::Log("Deleting profile");
  co_await Succeeds(manager, Delete(manager, profile));
}

Task<void> ResetGameProgress(WumbaFamilyManager& manager, ProfilePtr profile) {
  if (co_await Succeeds(manager, Forget(manager, profile)))
    co_await manager.UserDialogManager->RequestAlert(
        engine::TextOf("Parents", "ResetDone", {profile->Nickname()}),
        engine::TextOf("WumbaFamily", "ok"));
}

}  // namespace family::settings

#include "accounts/profiles/profile_management_controller.h"

#include "accounts/profiles/profile_records.h"
#include "app/audio/sounds.h"
#include "app/profiles/profile_file.h"
#include "app/views/spinner.h"
#include "cloudsync/network_error.h"
#include "engine/earlier_file.h"

namespace accounts::profiles {
using cloudsync::synchronization::ISafeguard;
using engine::Task;
using engine::TextOf;

namespace {

std::string FirstClass(const ProfileViewData& profile) {
  std::string first;
  for (const auto& group : profile.groups)
    if (first.empty() || group.name < first) first = group.name;
  return first;
}

/// It can't be pressed until what this gives goes.
auto Suspend(ProfileListItemView& item, std::string_view action) {
  auto& view = *item.GetAction(action);
  view.SetEnabled(false);
  return engine::Finally([&view] { view.SetEnabled(true); });
}

}  // namespace

void ProfileManagementController::Start() {
  createProfileButton->node.Switch(settings->localProfilesEnabled);
  createProfileButton->onClick.Add(editor, [this] { editor->Open(); });
  editor->onValidate.Add(this, &ProfileManagementController::OnValidate);
  profileList->onProfileAction.Add(this, &ProfileManagementController::OnProfileAction);
  if (loginAccess)
    loginAccess->OnCurrentUserChanged().Add(this,
                                            &ProfileManagementController::OnCurrentUserChanged);
  for (auto* event :
       {&profileManager->onAdded, &profileManager->onRemoved, &profileManager->onUpdated})
    event->Add(this, &ProfileManagementController::OnProfilesChanged);
  RefreshList();
}

void ProfileManagementController::RefreshList() {
  std::vector<ProfileViewData> profiles;
  for (const auto& profile : profileManager->Profiles())
    profiles.push_back(ToViewData(*profile, *profileAvatarBundle, true));
  SortBy(&ProfileViewData::FullName, profiles);
  SortBy(FirstClass, profiles);
  profileList->Populate(profiles);
}

void ProfileManagementController::Update() {
  const bool hasRoom = profileManager->Count() < profileManager->Capacity();
  createProfileButton->isInteractable = hasRoom;
  importController->SetEnabled(hasRoom);
}

void ProfileManagementController::OnProfileAction(Item& item, const std::string& action) {
  if (action == "edit") editor->Open(&item.GetProfile());
  if (action == "delete") Delete(item);
  if (action == "synchronize") Synchronize(item);
}

void ProfileManagementController::OnValidate(IProfileView& view) {
  const auto& profile = view.GetProfile();
  if (profile.id.empty())
    Create(profile);
  else
    Edit(profile);
}

void ProfileManagementController::Create(const ProfileViewData& profile) {
  const auto made = MakeLocalProfile(profile.name, profile.Picture().name,
                                     localeManager->CurrentLocaleUI()->CultureInfo());
  profileManager->Add(made);
  profileList->ScrollTo(made->Id());
}

/// All stays as it was where the others can't hear of it.
Task<void> ProfileManagementController::Edit(ProfileViewData to) {
  const auto profile = profileManager->Get(to.id);
  if (!profile) co_return;
  const std::string oldName = profile->Nickname(), oldAvatar = GetAvatar(*profile).value_or("");
  const auto change = [&](const std::string& name, const std::string& avatar) {
    profile->SetNickname(name);
    SetAvatar(*profile, avatar);
  };
  std::exception_ptr error;
  {
    const auto waiting = app::ShowWaiting(*spinner, this);
    change(to.name, to.Picture().name);
    const auto update =
        co_await engine::Outcome(profileManager->SynchronizedUpdate(profile, Gone()));
    if (update.Succeeded()) co_return;
    error = update.result->error;
    change(oldName, oldAvatar);
    profile->InternalUpdate();
    profileManager->Update(*profile);
  }
  if (error == engine::cancelled) co_return;
  co_await userDialog->RequestChoice(
      {.title = TextOf("Accounts", "EditPlayer"),
       .message = TextOf("Accounts", cloudsync::IsNetworkError(error) ? "Offline" : "Failed"),
       .ok = TextOf("Accounts", "Close")});
}

Task<void> ProfileManagementController::Delete(Item& item) {
  const auto profile = profileManager->Get(item.GetProfile().id);
  if (!profile) co_return;
  const auto action = Suspend(item, "delete");
  const bool isOnline = IsOnline(*profile);
  const std::string name = profile->Nickname();
  if (!co_await userDialog->RequestChoice(
          {.title = TextOf("Accounts", "DeleteTitle", {name}),
           .message = TextOf("Accounts",
                             !isOnline                      ? "DeleteMessage"
                             : loginAccessMode->IsOffline() ? "StaysHereMessage"
                                                            : "RemoveMessage",
                             {name}),
           .ok = TextOf("Accounts", "Delete"),
           .cancel = TextOf("Accounts", "Keep"),
           .isFinal = true}))
    co_return;
  if (isOnline && !co_await SaveBeforeRemoval(profile)) co_return;
  if (profileManager->Contains(*profile)) Remove(*profile);
}

Task<bool> ProfileManagementController::SaveBeforeRemoval(app::ProfilePtr profile) {
  {
    const auto waiting = app::ShowWaiting(*spinner, this);
    const auto second = engine::Delay(1);  // it would only flash
    const auto saving = co_await engine::Outcome(profileManager->Synchronize(profile, Gone()));
    if (saving.WasCancelled()) co_return false;
    co_await second;
    if (saving.Succeeded()) co_return true;
  }
  const std::string name = profile->Nickname();
  co_return co_await userDialog->RequestChoice(
      {.title = TextOf("Accounts", "LoseTitle", {name}),
       .message = TextOf("Accounts", "LoseMessage", {name}),
       .ok = TextOf("Accounts", "Delete"),
       .cancel = TextOf("Accounts", "Keep"),
       .isFinal = true});
}

/// What the child has learnt goes from here, too.
void ProfileManagementController::Remove(app::IProfile& profile) {
  const bool isOnline = IsOnline(profile);
  const auto synchronizer = profileSynchronizerManager->TryGet(profile);
  if (auto* safeguard = dynamic_cast<ISafeguard*>(synchronizer.get())) safeguard->AllowLoss();
  profileManager->Remove(profile);
  if (!profileManager->Current() && profileManager->Count())
    profileManager->SetCurrent(*profileManager->Profiles().front());
  if (audio) audio->Play(*app::GetSounds().whoosh);
  engine::Log(engine::Format("===> deleted {0} from menu", profile));
  if (!isOnline) engine::DeleteWithEarlier(app::ProfileFile(profile.Id()));
}

Task<void> ProfileManagementController::Synchronize(Item& item) {
  const auto profile = profileManager->Get(item.GetProfile().id);
  if (!profile) co_return;
  const auto action = Suspend(item, "synchronize");
  const auto saving = co_await engine::Outcome(profileManager->Synchronize(profile, Gone()));
  if (saving.Succeeded()) co_return profileManager->Update(*profile);
  if (!saving.WasCancelled())
    engine::Log("Problem while synchronizing a profile from menu: " +
                engine::ErrorText(saving.result->error));
}

}  // namespace accounts::profiles

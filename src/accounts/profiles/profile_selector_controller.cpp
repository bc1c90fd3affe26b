#include "accounts/profiles/profile_selector_controller.h"

#include "accounts/profiles/profile_records.h"

namespace accounts::profiles {

void ProfileSelectorController::Start() {
  if (loginAccess)
    loginAccess->OnCurrentUserChanged().Add(this, &ProfileSelectorController::OnCurrentUserChanged);
  profileSelectorView->onProfileSelected.Add(this, &ProfileSelectorController::OnProfileSelected);
  profileManager->onUpdated.Add(this, &ProfileSelectorController::OnProfileUpdated);
  RefreshPopulation();
}

void ProfileSelectorController::RefreshPopulation() {
  std::vector<ProfileViewData> profiles;
  for (const auto& profile : profileManager->Profiles())
    profiles.push_back(ToViewData(*profile, *profileAvatarBundle, false));
  SortBy(&ProfileViewData::FullName, profiles);
  if (!profileManager->Current() && !profiles.empty())
    profileManager->SetCurrent(*profileManager->Get(profiles.front().id));
  profileSelectorView->RemoveAllProfiles();
  profileSelectorView->Populate(profiles);
  if (const auto current = profileManager->Current())
    profileSelectorView->SelectProfile(current->Id());
}

/// News from the server come while people already choose: each stays where it is.
void ProfileSelectorController::OnProfileUpdated(app::IProfile& profile) {
  if (profileSelectorView->ContainsProfile(profile.Id()))
    profileSelectorView->Populate({ToViewData(profile, *profileAvatarBundle, false)});
}

/// Someone else may have removed it since the screen was filled.
void ProfileSelectorController::OnProfileSelected(const std::string& id) {
  if (const auto profile = profileManager->Get(id)) profileManager->SetCurrent(*profile);
}

}  // namespace accounts::profiles

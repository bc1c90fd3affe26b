#include "accounts/profiles/profile_settings_patcher.h"

#include "accounts/profiles/profile_records.h"

namespace accounts::profiles {

void ProfileSettingsPatcher::Initialize() {
  for (auto& profile : std::vector(profileManager->Profiles())) Patch(profile);
}

bool ProfileSettingsPatcher::HasAvatar(app::IProfile& profile) {
  const auto avatar = GetAvatar(profile).value_or("");
  return !avatar.empty() && avatar != "none";
}

bool ProfileSettingsPatcher::Complete(app::IProfile& profile) const {
  const bool hasAvatar = HasAvatar(profile);
  const bool hasCulture = !GetCultureName(profile).value_or("").empty();
  if (!hasAvatar) SetAvatar(profile, profileAvatarBundle->GetRandomAvatar().name);
  if (!hasCulture) SetCultureName(profile, localeManager->DefaultLocaleUI()->cultureName);
  return !hasAvatar || !hasCulture;
}

engine::Task<void> ProfileSettingsPatcher::Patch(app::ProfilePtr profile) {
  if (!Complete(*profile)) co_return;
  engine::Log(engine::Format("===> Setting default values for profile {0}", *profile));
  // What it has chosen on another device wins. Only what it lacks there, too, is news.
  co_await profileManager->Synchronize(profile, Gone());
  Complete(*profile);
  co_await profileManager->SynchronizedUpdate(profile, Gone());
}

}  // namespace accounts::profiles

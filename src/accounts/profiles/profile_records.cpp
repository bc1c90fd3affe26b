#include "accounts/profiles/profile_records.h"

#include "accounts/shell/legacy_localization_manager.h"
#include "engine/guid.h"

namespace accounts::profiles {
using app::IProfile;
using backend::userbackend::GroupInfo;

namespace {

ProfileSettings& SettingsOf(IProfile& profile) { return *profile.GetOrCreate<ProfileSettings>(); }

std::vector<GroupInfo>& GroupsOf(IProfile& profile) {
  return profile.GetOrCreate<ProfileGroupMetadata>()->groups;
}

template <class Record>
bool AreEqual(const Record& record, const app::IProfileMetadata& other) {
  const auto* same = dynamic_cast<const Record*>(&other);
  return same && *same == record;
}

}  // namespace

bool ProfileSettings::Equals(const app::IProfileMetadata& other) const {
  return AreEqual(*this, other);
}

bool ProfileGroupMetadata::Equals(const app::IProfileMetadata& other) const {
  return AreEqual(*this, other);
}

std::optional<std::string> GetCultureName(IProfile& profile) {
  return SettingsOf(profile).cultureName;
}

void SetCultureName(IProfile& profile, std::string cultureName) {
  SettingsOf(profile).cultureName = std::move(cultureName);
}

engine::Culture GetCulture(IProfile& profile) {
  const auto name = GetCultureName(profile);
  if (!name) throw engine::ArgumentException(ToText(profile) + " has no language");
  return {*name};
}

std::optional<std::string> GetAvatar(IProfile& profile) { return SettingsOf(profile).avatar; }

void SetAvatar(IProfile& profile, std::string avatar) {
  SettingsOf(profile).avatar = std::move(avatar);
}

std::optional<std::string> GetVersion(IProfile& profile) { return SettingsOf(profile).version; }

const std::vector<GroupInfo>& GetGroups(IProfile& profile) { return GroupsOf(profile); }

void SetGroups(IProfile& profile, std::vector<GroupInfo> groups) {
  GroupsOf(profile) = std::move(groups);
}

void AddGroup(IProfile& profile, GroupInfo group) { GroupsOf(profile).push_back(std::move(group)); }

std::vector<ProfileViewData::Group> GetGroupViewDatas(IProfile& profile) {
  return {GroupsOf(profile).begin(), GroupsOf(profile).end()};
}

void AddLocalGroup(IProfile& profile) {
  AddGroup(profile,
           {.id = ProfileViewData::Group::localId,
            .name = shell::LegacyLocalizationManager::Get("Pexaro.Profiles.LocalClassLabel", {})});
}

bool IsOnline(IProfile& profile) {
  return std::ranges::count(GroupsOf(profile), ProfileViewData::Group::localId, &GroupInfo::id) ==
         0;
}

ProfileViewData ToViewData(IProfile& profile, const ProfileAvatarBundle& avatarBundle,
                           bool interactable) {
  return {.id = profile.Id(),
          .name = profile.Nickname(),
          .avatar = avatarBundle.GetAvatar(GetAvatar(profile).value_or("")),
          .interactable = interactable,
          .groups = GetGroupViewDatas(profile)};
}

void SortBy(const std::function<std::string(const ProfileViewData&)>& text,
            std::vector<ProfileViewData>& profiles) {
  const engine::Culture language(engine::GetTexts().Selected());
  std::ranges::stable_sort(profiles, [&](auto& one, auto& other) {
    return language.Compare(text(one), text(other)) < 0;
  });
}

app::ProfilePtr MakeLocalProfile(std::string nickname, std::string avatar,
                                 const engine::Culture& culture) {
  const auto profile = std::make_shared<app::Profile>(engine::NewGuid(), std::move(nickname));
  SetAvatar(*profile, std::move(avatar));
  SetCultureName(*profile, culture.Name());
  AddLocalGroup(*profile);
  return profile;
}

}  // namespace accounts::profiles

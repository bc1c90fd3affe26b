// What accounts know of a profile beside its name: its language, its picture and its classes.
#pragma once

#include "accounts/profiles/profile_avatar_bundle.h"
#include "accounts/profiles/profile_view_data.h"
#include "cloudsync/profiles/profile_metadata_cloud_synchronizer.h"
#include "engine/culture.h"

namespace accounts::profiles {

struct ProfileSettings final
    : engine::Stored<ProfileSettings, cloudsync::profiles::IProfileCloudMetadata> {
  std::optional<std::string> cultureName, avatar, version;

  /// Whatever their versions.
  bool operator==(const ProfileSettings& other) const {
    return cultureName == other.cultureName && avatar == other.avatar;
  }
  bool Equals(const app::IProfileMetadata& other) const override;
  std::string Picture() const override { return avatar.value_or(""); }
  template <class V>
  void Describe(V&& field) {
    field("cultureName", cultureName);
    field("avatar", avatar);
    field("version", version);
  }
};

/// Stays on this device: the server tells each one.
struct ProfileGroupMetadata final : engine::Stored<ProfileGroupMetadata, app::IProfileMetadata> {
  std::vector<backend::userbackend::GroupInfo> groups;

  bool operator==(const ProfileGroupMetadata& other) const { return groups == other.groups; }
  bool Equals(const app::IProfileMetadata& other) const override;
  template <class V>
  void Describe(V&& field) {
    field("groups", groups);
  }
};

// Whoever changes something tells the profile's manager.

std::optional<std::string> GetCultureName(app::IProfile& profile);
void SetCultureName(app::IProfile& profile, std::string cultureName);
/// An ArgumentException tells that there is none.
engine::Culture GetCulture(app::IProfile& profile);
std::optional<std::string> GetAvatar(app::IProfile& profile);
void SetAvatar(app::IProfile& profile, std::string avatar);
std::optional<std::string> GetVersion(app::IProfile& profile);

const std::vector<backend::userbackend::GroupInfo>& GetGroups(app::IProfile& profile);
void SetGroups(app::IProfile& profile, std::vector<backend::userbackend::GroupInfo> groups);
void AddGroup(app::IProfile& profile, backend::userbackend::GroupInfo group);
std::vector<ProfileViewData::Group> GetGroupViewDatas(app::IProfile& profile);
/// Puts it into the class of those who are known on this device alone.
void AddLocalGroup(app::IProfile& profile);
/// Whether a server may know it, too.
bool IsOnline(app::IProfile& profile);

ProfileViewData ToViewData(app::IProfile& profile, const ProfileAvatarBundle& avatarBundle,
                           bool interactable);
/// As a dictionary does it, in the language that people are spoken to. Equal ones stay in their
/// order.
void SortBy(const std::function<std::string(const ProfileViewData&)>& text,
            std::vector<ProfileViewData>& profiles);
/// A child that is known on this device alone, for a manager to add. Nobody else has its id.
app::ProfilePtr MakeLocalProfile(std::string nickname, std::string avatar,
                                 const engine::Culture& culture);

}  // namespace accounts::profiles

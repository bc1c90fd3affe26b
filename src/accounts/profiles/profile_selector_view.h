// Whom a device can let play, one of them in front. How that looks is up to others.
#pragma once

#include "accounts/profiles/profile_view_data.h"
#include "engine/node.h"

namespace accounts::profiles {

class ProfileSelectorView : public engine::Component {
 public:
  engine::Event<const std::string&> onProfileSelected, onProfileLaunched;  // with its id

  const std::vector<ProfileViewData>& Profiles() const { return profiles; }
  /// -1 where there is nobody.
  int ProfileIndex() const { return profileIndex; }
  const ProfileViewData& InFront() const { return profiles[profileIndex]; }
  /// -1 for one that isn't here.
  int GetProfileIndex(const std::string& id) const;
  bool ContainsProfile(const std::string& id) const { return GetProfileIndex(id) >= 0; }

  /// New ones come last, those that are here stay where they are.
  void Populate(const std::vector<ProfileViewData>& with);
  void RemoveProfile(const std::string& id);
  void RemoveAllProfiles();
  /// An ArgumentException tells of one that isn't here.
  void SelectProfile(int index);
  void SelectProfile(const std::string& id);
  /// So many places on; after the last one comes the first.
  void Step(int by);
  void Launch();

 private:
  void Refresh();

  std::vector<ProfileViewData> profiles;
  int profileIndex = -1;
};

}  // namespace accounts::profiles

// What screens show of a profile: they never get the profile itself.
#pragma once

#include "accounts/avatars.h"
#include "backend/userbackend/group_info.h"
#include "engine/event.h"

namespace accounts::profiles {

struct ProfileViewData {
  struct Group {
    std::string id, name, code;

    Group() = default;
    explicit Group(const backend::userbackend::GroupInfo& group)
        : id(group.id), name(group.name), code(group.code) {}
    bool operator==(const Group&) const = default;
    /// That of those who are known on this device alone: no class has it.
    static constexpr char localId[] = "local";
    bool IsLocal() const { return id == localId; }
  };

  std::string id, name;
  const app::look::Avatar* avatar = nullptr;  // none for a name that nobody has
  bool selected = false;                      // ticked in a list
  bool interactable = false;
  std::vector<Group> groups;

  const std::string& FullName() const { return name; }
  /// The first one stands in for none.
  const app::look::Avatar& Picture() const { return avatar ? *avatar : FindAvatar(""); }
};

/// Of a view that shows one profile.
struct IProfileView {
  virtual ~IProfileView() = default;
  virtual const ProfileViewData& GetProfile() const = 0;
  /// Shows it.
  virtual void SetProfile(ProfileViewData to) = 0;
};
using ProfileViewEvent = engine::Event<IProfileView&>;

}  // namespace accounts::profiles

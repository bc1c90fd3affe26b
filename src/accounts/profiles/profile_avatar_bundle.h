// The pictures among which profiles choose.
#pragma once

#include "accounts/avatars.h"
#include "app/entity.h"

namespace accounts::profiles {

class ProfileAvatarBundle : public app::Asset {
 public:
  using Avatar = app::look::Avatar;

  app::look::Cast avatarSprites = accounts::Avatars();

  app::look::Cast Avatars() const { return avatarSprites; }
  const Avatar& AvatarDefault() const { return GetAvatarAt(0); }
  /// None for a name that nobody has.
  const Avatar* GetAvatar(std::string_view avatar) const;
  /// An ArgumentOutOfRangeException tells that there is none.
  const Avatar& GetAvatarAt(int index) const;
  /// 0 for a name that nobody has.
  int GetAvatarIndex(std::string_view avatar) const;
  const Avatar& GetRandomAvatar() const;
};

}  // namespace accounts::profiles

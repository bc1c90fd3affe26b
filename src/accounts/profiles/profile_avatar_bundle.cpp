#include "accounts/profiles/profile_avatar_bundle.h"

#include "engine/random.h"

namespace accounts::profiles {

const app::look::Avatar* ProfileAvatarBundle::GetAvatar(std::string_view avatar) const {
  const auto found = std::ranges::find(avatarSprites, avatar, &Avatar::name);
  return found == avatarSprites.end() ? nullptr : &*found;
}

const app::look::Avatar& ProfileAvatarBundle::GetAvatarAt(int index) const {
  if (index < 0 || index >= int(avatarSprites.size()))
    throw engine::ArgumentOutOfRangeException("There is no avatar " + std::to_string(index));
  return avatarSprites[index];
}

int ProfileAvatarBundle::GetAvatarIndex(std::string_view avatar) const {
  const auto* found = GetAvatar(avatar);
  return found ? int(found - avatarSprites.data()) : 0;
}

const app::look::Avatar& ProfileAvatarBundle::GetRandomAvatar() const {
  return engine::random.Element(avatarSprites);
}

}  // namespace accounts::profiles

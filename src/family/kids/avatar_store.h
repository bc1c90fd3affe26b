// Whom a child can be, by the names that profiles store.
#pragma once

#include "family/kids/characters.h"

namespace family::kids {

class AvatarStore {
 public:
  /// In the order in which they are offered.
  app::look::Cast Avatars() const { return Characters(); }
  /// Somebody who is nobody yet stands in for a name that none of them has.
  const app::look::Avatar& GetSprite(std::string_view emojiId) const {
    return FindCharacter(emojiId);
  }
};

}  // namespace family::kids

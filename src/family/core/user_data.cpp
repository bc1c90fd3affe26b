#include "family/core/user_data.h"

#include "engine/format.h"

namespace family::core {

std::string UserAvatar::ToString() const {
  return engine::Format(
      "UserAvatar  type:{0} \n id:{1} \n bitmojiAvatarId:{2} \n url:{3} \n contentType:{4} \n "
      "width:{5} \n height:{6}",
      type, id, bitmojiAvatarId, url, contentType, width, height);
}

}  // namespace family::core

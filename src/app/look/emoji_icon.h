// Emojis as icons of whatever is listed, unlocked or won.
#pragma once

#include <string>

#include "engine/picture.h"

namespace app::look {

/// One for each emoji, as long as the program runs.
const engine::Sprite* EmojiIcon(const std::string& emoji);

}  // namespace app::look

#include "app/look/emoji_icon.h"

#include "engine/painter.h"

namespace app::look {

const engine::Sprite* EmojiIcon(const std::string& emoji) {
  static std::map<std::string, engine::Sprite> icons;
  const auto [icon, isNew] = icons.try_emplace(emoji);
  if (isNew)
    icon->second = {emoji, {110, 110}, [emoji](engine::Painter& paint) {
                      paint.Emoji(emoji, {0, 0}, 104);
                    }};
  return &icon->second;
}

}  // namespace app::look

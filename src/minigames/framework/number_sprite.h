// Digits as children learn to write them, which differs from country to country.
#pragma once

#include "engine/bitmap.h"
#include "engine/picture.h"

namespace minigames::framework {

struct NumberSpriteUtils {
  /// What the last digit of a number looks like in the language of the device: "7" has a bar,
  /// "7bis" has none.
  static const std::string& GetSpriteName(int number);
};

struct NumberSpriteCollection {
  std::vector<engine::Sprite> sprites;
  /// A KeyNotFoundException tells of a missing one.
  const engine::Sprite& GetSprite(int number) const;
};

/// White ones for all countries, 140 high.
const NumberSpriteCollection& GetNumberSprites();
/// The same for whoever rubs it out, so many points high.
engine::Bitmap WriteDigit(const std::string& spriteName, int height);

}  // namespace minigames::framework

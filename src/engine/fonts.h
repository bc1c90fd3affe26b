// The fonts. For the painter and the typesetter only.
#pragma once

#include <SDL2/SDL_ttf.h>

#include <optional>
#include <string>

namespace engine {

/// Letters that the text font doesn't have come from the next ones, and then from fonts of the
/// device: those are numbered from `Device` on.
enum class Font { Bold, Regular, Symbols, Emoji, Device };

/// The only size of the emoji.
constexpr int emojiSize = 109;

/// Good until the next call for the same font. Throws a FileNotFoundException that says where to
/// get it.
TTF_Font* OpenFont(Font font, int size);
/// Ready for that text: Arabic runs from the right to the left, and joins its letters.
TTF_Font* OpenFont(Font font, int size, const std::string& text);

/// One of the device's that has this letter. It is looked for when the letter is first met.
std::optional<Font> FindDeviceFont(char32_t letter);

}  // namespace engine

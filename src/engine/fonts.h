// The fonts. For the painter and the typesetter only.
#pragma once

#include <SDL2/SDL_ttf.h>

namespace engine {

/// Letters that the text font doesn't have come from the next ones.
enum class Font { Bold, Regular, Symbols, Emoji };

/// The only size of the emoji.
constexpr int emojiSize = 109;

/// Good until the next call for the same font. Throws a FileNotFoundException that says where to
/// get it.
TTF_Font* OpenFont(Font font, int size);

}  // namespace engine

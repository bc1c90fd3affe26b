#include "engine/open_page.h"

#include <SDL2/SDL.h>

#include "engine/errors.h"
#include "engine/uri.h"

namespace engine {

void OpenPage(const std::string& address) {
  const std::string scheme = Uri::FromText(address).scheme;
  if (scheme != "http" && scheme != "https")
    throw ArgumentException("A page begins with http:// or https://");
  if (SDL_OpenURL(address.c_str()) != 0)
    throw InvalidOperationException(std::string("The page doesn't open: ") + SDL_GetError());
}

}  // namespace engine

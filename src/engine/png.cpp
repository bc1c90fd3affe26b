#include "engine/png.h"

#include <SDL2/SDL_image.h>

#include "engine/errors.h"

namespace engine {

Size SizeOfPng(std::string_view bytes) {
  SDL_Surface* picture =
      IMG_LoadTyped_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), true, "PNG");
  if (!picture) throw ArgumentException(std::string("This is no picture: ") + SDL_GetError());
  const Size size{float(picture->w), float(picture->h)};
  SDL_FreeSurface(picture);
  return size;
}

}  // namespace engine

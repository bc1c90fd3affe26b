#include "engine/awake_screen.h"

#include <SDL2/SDL.h>

namespace engine {

AwakeScreen::AwakeScreen() : mayHaveSlept(SDL_IsScreenSaverEnabled()) {
  count++;
  SDL_DisableScreenSaver();
}

AwakeScreen::~AwakeScreen() {
  count--;
  if (mayHaveSlept) SDL_EnableScreenSaver();
}

}  // namespace engine

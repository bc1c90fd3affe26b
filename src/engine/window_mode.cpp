#include "engine/window_mode.h"

#include <SDL2/SDL.h>

namespace engine {

void FillDisplay() {
  if (auto* window = SDL_GL_GetCurrentWindow())
    SDL_SetWindowFullscreen(window, SDL_WINDOW_FULLSCREEN_DESKTOP);
}

void ShowWindowed(Size pixels) {
  auto* window = SDL_GL_GetCurrentWindow();
  if (!window) return;
  SDL_SetWindowFullscreen(window, 0);
  SDL_SetWindowSize(window, int(pixels.width), int(pixels.height));
}

}  // namespace engine

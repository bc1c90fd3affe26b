#include "engine/window_mode.h"

#include <SDL2/SDL.h>

namespace engine {

void FillDisplay(bool to) {
  if (auto* window = SDL_GL_GetCurrentWindow())
    SDL_SetWindowFullscreen(window, to ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
}

bool FillsDisplay() {
  auto* window = SDL_GL_GetCurrentWindow();
  return window && SDL_GetWindowFlags(window) & SDL_WINDOW_FULLSCREEN;
}

void ShowWindowed(Size pixels) {
  FillDisplay(false);
  if (auto* window = SDL_GL_GetCurrentWindow())
    SDL_SetWindowSize(window, int(pixels.width), int(pixels.height));
}

}  // namespace engine

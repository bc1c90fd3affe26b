// The window, or the surface without any where no display is. It feeds the input and shows the
// painter's work.
#pragma once

#include <SDL2/SDL.h>

#include "engine/painter.h"

namespace engine {

class Window {
 public:
  /// Without a display it draws all the same, into a surface that nobody sees.
  Window(const std::string& title, Size pixels, bool isVisible);
  ~Window();
  Window(const Window&) = delete;

  /// Tells the input and the application what happened since the last frame.
  void ReadEvents();
  /// Sleeps until something happens, or the seconds are over.
  void Wait(double seconds);
  void Show();

 private:
  void Measure();
  void ReadTilt();
  void ShowKeys();

  SDL_Window* window = nullptr;
  SDL_Sensor* accelerometer = nullptr;  // open while somebody wants to know
  bool hasKeys = false;                 // on the screen, for somebody who types
  SDL_GLContext context = nullptr;
};

}  // namespace engine

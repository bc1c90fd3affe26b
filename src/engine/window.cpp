#include "engine/window.h"

#include <fcntl.h>
#include <unistd.h>

#include <csignal>

#include "engine/application.h"
#include "engine/display.h"
#include "engine/errors.h"
#include "engine/input.h"
#include "engine/loop.h"
#include "engine/screen.h"
#include "engine/text_field.h"
#include "engine/wheel.h"

namespace engine {
namespace {

template <class T>
T Need(T made, const char* what) {
  if (!made) throw InvalidOperationException(std::string(what) + ": " + SDL_GetError());
  return made;
}

constexpr int mouse = -1;  // as a finger

/// From the upper left corner to ours.
Vector2 Pixel(float x, float y) {
  return {x * screen.pixels.width, (1 - y) * screen.pixels.height};
}

/// What tells a phone where up is: its place in the system's list, or none.
int FindAccelerometer() {
  for (int i = 0; i < SDL_NumSensors(); i++)
    if (SDL_SensorGetDeviceType(i) == SDL_SENSOR_ACCEL) return i;
  return -1;
}

/// The system's codes run from 1 to 9, then 0.
Key Digit(Key zero, int place) { return Key(int(zero) + (place + 1) % 10); }

Key KeyOf(SDL_Keysym key) {
  // Digits count by their place: in France they would need Shift.
  if (key.scancode >= SDL_SCANCODE_1 && key.scancode <= SDL_SCANCODE_0)
    return Digit(Key('0'), key.scancode - SDL_SCANCODE_1);
  if (key.scancode >= SDL_SCANCODE_KP_1 && key.scancode <= SDL_SCANCODE_KP_0)
    return Digit(Key::Keypad0, key.scancode - SDL_SCANCODE_KP_1);
  switch (key.sym) {
    case SDLK_AC_BACK:
      return Key::Back;
    case SDLK_LEFT:
      return Key::Left;
    case SDLK_RIGHT:
      return Key::Right;
    case SDLK_UP:
      return Key::Up;
    case SDLK_DOWN:
      return Key::Down;
    case SDLK_HOME:
      return Key::Home;
    case SDLK_END:
      return Key::End;
    case SDLK_LSHIFT:
    case SDLK_RSHIFT:
      return Key::Shift;
    case SDLK_KP_ENTER:
      return Key::KeypadEnter;
    case SDLK_KP_PLUS:
      return Key::KeypadPlus;
    case SDLK_KP_MINUS:
      return Key::KeypadMinus;
    case SDLK_KP_PERIOD:
      return Key::KeypadPeriod;
    default:
      return Key(key.sym);  // the characters are the same
  }
}

bool IsPaste(SDL_Keysym key) { return key.sym == SDLK_v && key.mod & (KMOD_CTRL | KMOD_GUI); }

/// What is pasted comes as if it was typed.
void Paste() {
  char* text = SDL_GetClipboardText();
  input.Type(text);
  SDL_free(text);
}

/// Plays on when nobody reads its output any more, and saves and ends when its terminal closes.
void OutliveTerminal() {
  // What opens next would take the numbers of closed outputs, and the log would end up there.
  int opened = 0;
  while (opened >= 0 && opened <= STDERR_FILENO) opened = open("/dev/null", O_RDWR);
  close(opened);
  std::signal(SIGPIPE, SIG_IGN);
  std::signal(SIGXFSZ, SIG_IGN);  // a file that may not grow is an error like a full disk
  std::signal(SIGHUP, [](int) { std::raise(SIGTERM); });  // which arrives as SDL_QUIT
}

/// All of it, with its frame, fits the screen in the same shape.
Size Fitting(Size pixels) {
  SDL_Rect display;
  if (SDL_GetDisplayUsableBounds(0, &display) != 0) return pixels;
  constexpr float withoutFrame = .92f;
  return pixels * std::min({1.f, withoutFrame * display.w / pixels.width,
                            withoutFrame * display.h / pixels.height});
}

}  // namespace

Window::Window(const std::string& title, Size pixels, bool isVisible) {
  if (isVisible) OutliveTerminal();
  const std::string platform = SDL_GetPlatform();
  input.isMobile = platform == "Android" || platform == "iOS";
  if (!isVisible) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
  SDL_SetHint(SDL_HINT_OPENGL_ES_DRIVER, "1");
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  // A click that brings the window back to the front is a tap like any other.
  SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
  // Where nobody touches it, the screen turns off as everywhere on that device.
  SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
  Need(SDL_Init(SDL_INIT_VIDEO) == 0, "There is no display");
  if (input.isMobile) {
    SDL_InitSubSystem(SDL_INIT_SENSOR);
    input.canTilt = FindAccelerometer() >= 0;
  }
  // Where there is none, it would draw for nobody, unless somebody asked for that.
  if (!SDL_GetHint(SDL_HINT_VIDEODRIVER) && SDL_GetCurrentVideoDriver() == std::string("offscreen"))
    throw InvalidOperationException("There is no display");
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
  if (isVisible) pixels = Fitting(pixels);
  const int anywhere = SDL_WINDOWPOS_CENTERED;
  const int size = input.isMobile ? SDL_WINDOW_FULLSCREEN : SDL_WINDOW_RESIZABLE;
  window = Need(SDL_CreateWindow(title.c_str(), anywhere, anywhere, pixels.width, pixels.height,
                                 SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI | size),
                "The window doesn't open");
  float dots = 0;
  SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(window), &dots, nullptr, nullptr);
  if (dots > 0) display.dotsPerInch = dots;
  context = Need(SDL_GL_CreateContext(window), "There is no OpenGL ES 2");
  Measure();
}

Window::~Window() {
  SDL_GL_DeleteContext(context);
  SDL_DestroyWindow(window);
  SDL_Quit();
}

void Window::ReadEvents() {
  int width = 0, height = 0;
  SDL_GetWindowSize(window, &width, &height);
  for (SDL_Event event; SDL_PollEvent(&event);) {
    const auto& finger = event.tfinger;
    const auto& button = event.button;
    switch (event.type) {
      case SDL_QUIT:
        application.Quit();
        break;
      case SDL_APP_DIDENTERBACKGROUND:
        application.Pause(true);
        break;
      case SDL_APP_DIDENTERFOREGROUND:
        application.Pause(false);
        break;
      case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) application.Pause(true);
        if (event.window.event == SDL_WINDOWEVENT_RESTORED) application.Pause(false);
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) application.Focus(false);
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) application.Focus(true);
        if (event.window.event == SDL_WINDOWEVENT_EXPOSED && screen.painter)
          screen.painter->ShowAgain();
        break;
      case SDL_MOUSEBUTTONDOWN:
      case SDL_MOUSEBUTTONUP:
        if (button.button != SDL_BUTTON_LEFT) break;
        if (event.type == SDL_MOUSEBUTTONDOWN)
          input.Press(Pixel(float(button.x) / width, float(button.y) / height), mouse);
        else
          input.Release(Pixel(float(button.x) / width, float(button.y) / height), mouse);
        break;
      case SDL_MOUSEMOTION:
        input.Move(Pixel(float(event.motion.x) / width, float(event.motion.y) / height), mouse);
        break;
      case SDL_MOUSEWHEEL:  // already turned round where people want that
        wheel.Turn(Pixel(float(event.wheel.mouseX) / width, float(event.wheel.mouseY) / height),
                   {-event.wheel.preciseX, -event.wheel.preciseY});
        break;
      case SDL_FINGERDOWN:
        input.Press(Pixel(finger.x, finger.y), finger.fingerId);
        break;
      case SDL_FINGERMOTION:
        input.Move(Pixel(finger.x, finger.y), finger.fingerId);
        break;
      case SDL_FINGERUP:
        input.Release(Pixel(finger.x, finger.y), finger.fingerId);
        break;
      case SDL_KEYDOWN:
        if (!event.key.repeat) input.PressKey(KeyOf(event.key.keysym));
        if (IsPaste(event.key.keysym)) Paste();
        break;
      case SDL_KEYUP:
        input.ReleaseKey(KeyOf(event.key.keysym));
        break;
      case SDL_TEXTINPUT:
        input.Type(event.text.text);
        break;
    }
  }
  Measure();
  if (!input.isMobile) return input.TiltByKeys(loop.delta);
  ReadTilt();
  ShowKeys();
}

/// People may put them away, too.
void Window::ShowKeys() {
  if (hasKeys && !SDL_IsTextInputActive()) TextField::LeaveAll();
  const bool types = TextField::IsTyping();
  if (std::exchange(hasKeys, types) != types) types ? SDL_StartTextInput() : SDL_StopTextInput();
}

/// The sensor counts from the device held upright and narrow.
void Window::ReadTilt() {
  if (!input.WantsAttitude()) {
    if (accelerometer) SDL_SensorClose(std::exchange(accelerometer, nullptr));
    return;
  }
  if (!accelerometer) accelerometer = SDL_SensorOpen(FindAccelerometer());
  float up[3];
  if (!accelerometer || SDL_SensorGetData(accelerometer, up, 3) != 0) return;
  const bool isFlipped = SDL_GetDisplayOrientation(0) == SDL_ORIENTATION_LANDSCAPE_FLIPPED;
  input.Tilt(Quaternion::Euler(0, 0, std::atan2(up[0], up[1]) / radian + (isFlipped ? 180 : 0)));
}

void Window::Measure() {
  int width = 0, height = 0;
  SDL_GL_GetDrawableSize(window, &width, &height);
  screen.pixels = {float(width), float(height)};
}

void Window::Wait(double seconds) { SDL_WaitEventTimeout(nullptr, int(1000 * seconds)); }

void Window::Show() { SDL_GL_SwapWindow(window); }

}  // namespace engine

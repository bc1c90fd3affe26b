// What the device shows its screen on: how fine it is, and how it turns.
#pragma once

namespace engine {

enum class ScreenOrientation {
  Portrait = 1,
  PortraitUpsideDown,
  LandscapeLeft,
  LandscapeRight,
  AutoRotation  // however the device is held
};

/// Of a phone or a tablet.
class ITurningDisplay {
 public:
  virtual ~ITurningDisplay() = default;
  /// Whether the screen follows the device there by itself.
  virtual void AllowAutoRotation(ScreenOrientation to, bool isAllowed) = 0;
  virtual ScreenOrientation Orientation() const = 0;
  /// A request: the screen has its new shape some frames later.
  virtual void Turn(ScreenOrientation to) = 0;
};

struct Display {
  float dotsPerInch = 96;              // what is usual where the system doesn't know
  ITurningDisplay* turning = nullptr;  // a desktop has none
};
/// The window measures it. Tests may set it.
inline Display display;

}  // namespace engine

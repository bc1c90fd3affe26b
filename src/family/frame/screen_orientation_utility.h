// Turns the screen to how the family's pages are held, and back to how the game is.
#pragma once

#include "engine/display.h"
#include "engine/loop.h"

namespace family::frame {

struct ScreenOrientationSettings {
  bool autorotateToLandscapeLeft = true, autorotateToLandscapeRight = true;
  bool autorotateToPortrait = false, autorotateToPortraitUpsideDown = false;
  engine::ScreenOrientation orientation = engine::ScreenOrientation::AutoRotation;
};

enum class DeviceType { Phone, Tablet };

/// The flows end when the screen has its new shape, at once where it can't turn. One change follows
/// the other, and what goes wrong with them is only logged.
class ScreenOrientationUtility {
 public:
  using Orientation = engine::ScreenOrientation;

  /// How the game is held. Whoever starts the program sets it.
  static inline ScreenOrientationSettings product;

  static engine::Task<void> ForcePortrait();
  static engine::Task<void> ForceLandscape();
  /// The screen stays as it is until the device is turned.
  static engine::Task<void> AllowAny();
  static engine::Task<void> RestoreProductOrientation();
  static engine::Task<void> SetScreenOrientationSettings(ScreenOrientationSettings settings);

  /// An ArgumentException tells that there is none.
  static Orientation FirstAvailableNonAmbiguousOrientation(ScreenOrientationSettings settings);
  static bool IsPortraitOrientation(Orientation orientation);
  static bool IsLandscapeOrientation(Orientation orientation);
  /// Whether both are high, or both are wide.
  static bool ScreenOrientationMatch(Orientation one, Orientation other);

  static float DeviceDiagonalSizeInInches();
  static DeviceType GetDeviceType();
  static bool IsTablet() { return GetDeviceType() == DeviceType::Tablet; }
  static bool IsPhone() { return GetDeviceType() == DeviceType::Phone; }
};

}  // namespace family::frame

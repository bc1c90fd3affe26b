#include "family/frame/screen_orientation_utility.h"

#include "engine/errors.h"
#include "engine/screen.h"

namespace family::frame {
using engine::display;
using engine::loop;
using engine::screen;
using engine::Task;
using Orientation = engine::ScreenOrientation;
using Utility = ScreenOrientationUtility;

namespace {

constexpr double patience = 2;  // seconds until a screen that doesn't turn is left as it is

Task<void> Change(ScreenOrientationSettings settings) {
  auto& device = *display.turning;
  device.AllowAutoRotation(Orientation::LandscapeLeft, settings.autorotateToLandscapeLeft);
  device.AllowAutoRotation(Orientation::LandscapeRight, settings.autorotateToLandscapeRight);
  device.AllowAutoRotation(Orientation::Portrait, settings.autorotateToPortrait);
  device.AllowAutoRotation(Orientation::PortraitUpsideDown,
                           settings.autorotateToPortraitUpsideDown);
  const auto target = Utility::FirstAvailableNonAmbiguousOrientation(settings);
  if (Utility::ScreenOrientationMatch(device.Orientation(), target)) co_return;

  const auto [shorter, longer] = std::minmax({screen.pixels.width, screen.pixels.height});
  const float width = Utility::IsPortraitOrientation(target) ? shorter : longer;
  const auto hasTurned = [width] { return std::abs(screen.pixels.width - width) < .001f; };
  device.Turn(target);
  const double end = loop.unscaledTime + patience;
  co_await engine::Until([=] { return hasTurned() || loop.unscaledTime >= end; });
  if (!hasTurned()) throw engine::InvalidOperationException("The screen doesn't turn");
}

/// What is wanted is asked only then: the change before may have turned the screen.
Task<void> ChangeAfter(std::optional<Task<void>> before,
                       std::function<ScreenOrientationSettings()> wanted) {
  if (before) co_await Outcome(*before);
  if (!display.turning) co_return;
  const auto change = co_await Outcome(Change(wanted()));
  engine::Guarded([&] { change.Get(); });
}

Task<void> ChangeInTurn(std::function<ScreenOrientationSettings()> wanted) {
  static std::optional<Task<void>> last;
  last = ChangeAfter(last, std::move(wanted));
  return *last;
}

}  // namespace

Task<void> Utility::ForcePortrait() {
  return SetScreenOrientationSettings({false, false, true, true, Orientation::Portrait});
}

Task<void> Utility::ForceLandscape() {
  return SetScreenOrientationSettings({true, true, false, false, Orientation::LandscapeLeft});
}

Task<void> Utility::AllowAny() {
  return ChangeInTurn([]() -> ScreenOrientationSettings {
    return {true, true, true, true, display.turning->Orientation()};
  });
}

Task<void> Utility::RestoreProductOrientation() { return SetScreenOrientationSettings(product); }

Task<void> Utility::SetScreenOrientationSettings(ScreenOrientationSettings settings) {
  return ChangeInTurn([settings] { return settings; });
}

Orientation Utility::FirstAvailableNonAmbiguousOrientation(ScreenOrientationSettings settings) {
  const std::pair<Orientation, bool> allowed[] = {
      {Orientation::LandscapeLeft, settings.autorotateToLandscapeLeft},
      {Orientation::LandscapeRight, settings.autorotateToLandscapeRight},
      {Orientation::Portrait, settings.autorotateToPortrait},
      {Orientation::PortraitUpsideDown, settings.autorotateToPortraitUpsideDown}};
  const bool isAny = settings.orientation == Orientation::AutoRotation;
  if (!isAny && settings.orientation != Orientation::LandscapeLeft) return settings.orientation;
  for (auto [orientation, isAllowed] : allowed)
    if (isAllowed && (isAny || IsLandscapeOrientation(orientation))) return orientation;
  throw engine::ArgumentException("No screen rotation available.");
}

bool Utility::IsPortraitOrientation(Orientation orientation) {
  return orientation == Orientation::Portrait || orientation == Orientation::PortraitUpsideDown;
}

bool Utility::IsLandscapeOrientation(Orientation orientation) {
  return orientation == Orientation::LandscapeLeft || orientation == Orientation::LandscapeRight;
}

bool Utility::ScreenOrientationMatch(Orientation one, Orientation other) {
  return (IsPortraitOrientation(one) && IsPortraitOrientation(other)) ||
         (IsLandscapeOrientation(one) && IsLandscapeOrientation(other));
}

float Utility::DeviceDiagonalSizeInInches() {
  return std::hypot(screen.pixels.width, screen.pixels.height) / display.dotsPerInch;
}

DeviceType Utility::GetDeviceType() {
  const auto [shorter, longer] = std::minmax({screen.pixels.width, screen.pixels.height});
  const bool isTablet = DeviceDiagonalSizeInInches() > 6.5f && longer < 2 * shorter;
  return isTablet ? DeviceType::Tablet : DeviceType::Phone;
}

}  // namespace family::frame

#include "family/frame/view_supporting_orientation_change.h"

#include "engine/screen.h"

namespace family::frame {

bool ViewSupportingOrientationChange::HasTurned() {
  using enum engine::ScreenOrientation;
  const auto [width, height] = engine::screen.pixels;
  const auto present = width < height ? Portrait : LandscapeLeft;
  return std::exchange(orientation, present) != present;
}

void ViewSupportingOrientationChange::LateUpdate() {
  if (HasTurned()) ChangeOrientation();
}

engine::Routine ViewSupportingOrientationChange::SetVisibleAnimation(bool to) {
  if (to) {
    HasTurned();  // it may have been off meanwhile
    ChangeOrientation();
  }
  return View::SetVisibleAnimation(to);
}

}  // namespace family::frame

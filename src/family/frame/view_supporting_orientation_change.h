// Views that are laid out differently on an upright screen.
#pragma once

#include "app/views/view.h"
#include "engine/display.h"

namespace family::frame {

class ViewSupportingOrientationChange : public app::View {
 public:
  void LateUpdate() override;
  engine::Routine SetVisibleAnimation(bool to) override;

 protected:
  /// Portrait or LandscapeLeft.
  engine::ScreenOrientation orientation = engine::ScreenOrientation::LandscapeLeft;
  /// The screen has turned, or the view comes.
  virtual void ChangeOrientation() {}

 private:
  bool HasTurned();
};

}  // namespace family::frame

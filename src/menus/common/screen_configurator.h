// Chooses how large the window is.
#pragma once

#include "engine/choices.h"

namespace menus::common {

class ScreenConfigurator : public engine::Component {
 public:
  engine::Dropdown* resolutionDropDown = nullptr;  // set by the scene

  void Start() override {
    resolutionDropDown->onValueChanged.Add(this, &ScreenConfigurator::ChangeResolution);
  }
  /// The whole display, 1600 x 900, 1366 x 768 or 1280 x 720. Nothing else changes anything.
  void ChangeResolution(int index);
};

}  // namespace menus::common

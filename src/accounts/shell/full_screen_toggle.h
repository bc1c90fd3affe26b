// Fills the display of a desktop with the game, and puts it back into its window.
#pragma once

#include "engine/widgets.h"

namespace accounts::shell {

class FullScreenToggle : public engine::Component {
 public:
  // ---- set by the scene
  engine::Button* button = nullptr;
  std::vector<engine::Node*> corners;  // of its sign: they turn round while the game fills all

  /// Where the game has a window. Elsewhere its node is off.
  static bool IsSupported();
  void Start() override;
  void OnButtonClick();
  /// The window takes two frames to change.
  engine::Task<void> RefreshDisplay();
};

}  // namespace accounts::shell

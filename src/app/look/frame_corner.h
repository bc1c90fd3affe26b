// What the frame around the game puts into a corner of its hub: a way back to who plays. The menu
// of mini-games may have another one.
#pragma once

#include "engine/widgets.h"

namespace app::look {

/// Whoever starts a profile binds it.
struct FrameCorner {
  using Build = std::function<void(engine::Node& corner)>;
  Build build, buildInMiniGames = nullptr;

  /// In the upper right corner of what nothing covers.
  static void Add(engine::Node& safeArea, const Build& build) {
    if (build) build(AddWidget(safeArea, "Frame", {1, 1}, {-66, -66}, {88, 88}).node);
  }
};

}  // namespace app::look

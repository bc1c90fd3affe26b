// What the frame around the game puts into a corner of its hub: a way back to who plays.
#pragma once

#include "engine/node.h"

namespace app::look {

/// Whoever starts a profile binds it.
struct FrameCorner {
  std::function<void(engine::Node& corner)> build;
};

}  // namespace app::look

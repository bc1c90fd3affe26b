// The bunny that can't wait any longer, as a figure cut out of paper: one side shows its face, the
// other its tail.
#pragma once

#include "app/look/kit.h"
#include "minigames/go_to_wc/wc_player.h"

namespace minigames::go_to_wc {

/// Stands on its node.
struct BunnySide : engine::Picture {
  const WCPlayer* walker;
  bool hasFace;
  BunnySide(const WCPlayer& walker, bool hasFace) : walker(&walker), hasFace(hasFace) {
    isOneSided = true;
  }
  void Draw(engine::Painter& paint) override;
};

}  // namespace minigames::go_to_wc

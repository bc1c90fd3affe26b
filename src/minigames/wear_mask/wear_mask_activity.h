// The asset of this mini-game.
#pragma once

#include "core/activities/activity.h"

namespace minigames::wear_mask {

const std::shared_ptr<core::Activity>& WearMaskActivity();

}  // namespace minigames::wear_mask

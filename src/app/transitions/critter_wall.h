// How the wall of critters looks and sounds.
#pragma once

#include "app/transitions/critter_transitioner.h"

namespace app {

/// While it closes and is closed it takes all touches; later only where critters still are.
CritterTransitioner& BuildCritterWall(engine::Node& parent);

}  // namespace app

// A short cover for small changes: a curtain closes, and opens again.
#pragma once

#include "app/transitions/transitioner.h"

namespace app {

AnimatorTransitioner& BuildCurtain(engine::Node& parent);

}  // namespace app

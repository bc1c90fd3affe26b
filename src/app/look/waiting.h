// What a child sees while something takes its time: critters who leap over each other.
#pragma once

#include "app/views/spinner.h"

namespace app::look {

/// Hidden. While it shows, it takes all touches.
SpinnerView& BuildWaiting(engine::Node& parent);

}  // namespace app::look

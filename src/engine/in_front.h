// For what covers scenes that come and go below it.
#pragma once

#include "engine/component.h"

namespace engine {

/// All that is at its node, a canvas right below its scene, stands in front of all scenes, also of
/// those that open later. Among several such canvases the order of their groups counts.
class InFront : public Component {};

}  // namespace engine

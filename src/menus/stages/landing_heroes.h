// Who stands on what a run has earned, and who keeps it company.
#pragma once

#include "engine/animator.h"

namespace menus::stages {

/// All come with "show" and leave with "hide", off until then. They stand on the origin of their
/// node, 700 wide, and come to rest after a while.
engine::Animator& AddWinner(engine::Node& stand);
engine::Animator& AddLoser(engine::Node& stand);
/// Alone, and calm.
engine::Animator& AddSmiler(engine::Node& stand);

}  // namespace menus::stages

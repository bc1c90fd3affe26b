// What the pieces of the log look like: round, and with a pale end.
#pragma once

#include "engine/node.h"

namespace minigames::lumberjack {

inline constexpr float logRadius = .75f;
/// Of a stake that is not yet scaled. The saw cuts at its far end.
inline constexpr float stakeLength = .7f, stakeMiddle = -.07f;

engine::Node& BuildLightPiece(engine::Node& stake);
engine::Node& BuildDarkPiece(engine::Node& stake);

}  // namespace minigames::lumberjack

// A clearing among pines, and the log that lies there.
#pragma once

#include "engine/node.h"
#include "engine/painter.h"

namespace minigames::lumberjack {

inline constexpr float logRadius = .85f;

/// Around its middle.
void DrawForest(engine::Painter& paint);
void DrawRain(engine::Painter& paint, float seconds);

// Pieces of the log, for a stake that is scaled as long as it shall be.
engine::Node& BuildLightPiece(engine::Node& stake);
engine::Node& BuildDarkPiece(engine::Node& stake);

}  // namespace minigames::lumberjack

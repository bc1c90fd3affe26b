// A living room in which all is knitted, and the palace that it can be.
#pragma once

#include "app/look/kit.h"

namespace minigames::bingo {

/// From the upper left corner of the screen, as all places.
void DrawLivingRoom(engine::Painter& paint, float width);
void DrawPalace(engine::Painter& paint, engine::Size size);

/// What stands in its middle, on the lower edge of this size: a cactus, and who won.
inline constexpr engine::Size statueSize{330, 430};
void DrawCactus(engine::Painter& paint);
void DrawStatue(engine::Painter& paint, engine::Size size);

/// The edge of what is new, around its middle.
void DrawGleam(engine::Painter& paint, float height);
/// All over the screen, around its middle.
void DrawSparkles(engine::Painter& paint, float seconds);

}  // namespace minigames::bingo

// Turtles' hands: one points at numbers, one holds a pen, and one is angry with it.
#pragma once

#include "engine/picture.h"

namespace minigames::bingo {

/// Its finger touches the origin from below.
void DrawPointingHand(engine::Painter& paint);
/// These come from below the screen, which is where their origin lies.
void DrawPenHand(engine::Painter& paint);
extern const engine::Sprite angrySprite, lossSprite;
void DrawInk(engine::Painter& paint, float seconds);

}  // namespace minigames::bingo

// A sushi bar, and what stands on its counter.
#pragma once

#include "app/look/kit.h"

namespace minigames::faster_food {

void DrawBar(engine::Painter& paint, float width);
/// From the middle of its far edge.
void DrawCounter(engine::Painter& paint, float width);
/// What sushi lies on.
void DrawMat(engine::Painter& paint, engine::Size size);
void DrawSushi(engine::Painter& paint);
void DrawPlate(engine::Painter& paint);
void DrawTill(engine::Painter& paint);
void DrawBubble(engine::Painter& paint);
void DrawKettle(engine::Painter& paint);
void DrawSauce(engine::Painter& paint);
/// From its spout.
void DrawSteam(engine::Painter& paint, float seconds);

}  // namespace minigames::faster_food

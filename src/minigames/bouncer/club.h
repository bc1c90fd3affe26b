// An igloo that is a disco, in the polar night.
#pragma once

#include "app/look/kit.h"

namespace minigames::bouncer {

void DrawPolarNight(engine::Painter& paint, float width);

// Around the middle of the igloo's entrance, which lies to the right of it.
void DrawInside(engine::Painter& paint);
void DrawDoor(engine::Painter& paint);
void DrawIgloo(engine::Painter& paint);
void DrawOpenLight(engine::Painter& paint);

void DrawNeonSign(engine::Painter& paint, engine::Size size, engine::Color tube);

}  // namespace minigames::bouncer

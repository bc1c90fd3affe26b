// An igloo that is a disco, in the polar night.
#pragma once

#include "app/look/kit.h"

namespace minigames::bouncer {

void DrawPolarNight(engine::Painter& paint, float width);

// Around the middle of the entrance. The igloo lies to the right of it, and hides who is inside.
void DrawInside(engine::Painter& paint);
void DrawDoor(engine::Painter& paint);
void DrawIgloo(engine::Painter& paint);
void DrawOpenLight(engine::Painter& paint);

void DrawNeonSign(engine::Painter& paint, engine::Size size, engine::Color tube);
/// All numbers that may come in, and among them the one that was judged last.
void DrawGuestList(engine::Painter& paint, int table, int judged);
/// Somebody on its left speaks.
void DrawSpeech(engine::Painter& paint);

}  // namespace minigames::bouncer

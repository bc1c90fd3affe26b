// What the UFO looks like, around the middle of its hull.
#pragma once

#include "app/look/kit.h"

namespace minigames::u_f_o {

/// Who flies sits between the two.
void DrawDome(engine::Painter& paint);
void DrawHull(engine::Painter& paint);
/// Hangs below the hull, from the origin on.
void DrawBanner(engine::Painter& paint, const std::string& text);
/// Straight down from the origin. What is light in it rises.
constexpr float beamWidth = 76, beamLength = 840;
void DrawBeam(engine::Painter& paint, float length);

void DrawStars(engine::Painter& paint, float seconds);
void DrawSmoke(engine::Painter& paint, float seconds);

}  // namespace minigames::u_f_o

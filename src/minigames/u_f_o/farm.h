// A farm at night: a barn, a field with a strange circle, and a moon that shows everything.
#pragma once

#include "app/look/kit.h"

namespace minigames::u_f_o {

/// Over the middle of what the buttons leave free of the meadow: there the UFO hovers and the
/// circle lies. From the middle of the screen, to the right.
inline constexpr float landingPlace = -88;
/// Where the cows stand, from the top of the screen.
inline constexpr float pasture = 436;

/// From the upper left corner of the screen, as all places.
void DrawFarm(engine::Painter& paint, float width);
/// The wheel of the windmill turns around this place, from the middle of the upper edge.
engine::Vector2 WindmillPlace(float width);
void DrawWheel(engine::Painter& paint);
/// All over the meadow, around the middle of the screen.
void DrawFireflies(engine::Painter& paint);

}  // namespace minigames::u_f_o

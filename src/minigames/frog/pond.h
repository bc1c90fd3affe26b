// A pond seen from above, the frog on its leaf, and the beetles that it would like to eat.
#pragma once

#include "app/look/widgets.h"

namespace minigames::frog {
using engine::operator""_rgb;

inline constexpr engine::Color skin = 0x7ACB5A_rgb, skinRim = 0x3F8F3A_rgb;
inline constexpr engine::Color tongueColor = 0xFF7F95_rgb;

void DrawPond(engine::Painter& paint, float width);
void DrawLeaf(engine::Painter& paint);
/// From above. It looks upwards.
void DrawFrog(engine::Painter& paint);
/// Upwards, so long.
void DrawTongue(engine::Painter& paint, float length);
/// From above, with wings that beat.
void DrawBeetle(engine::Painter& paint, engine::Color color, float seconds);
inline constexpr float beetleSize = 150;

/// Its face, when all is eaten, or something that tasted bad.
void DrawFullFrog(engine::Painter& paint);
void DrawSickFrog(engine::Painter& paint);

}  // namespace minigames::frog

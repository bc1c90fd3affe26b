// A rock above the clouds at dawn, the orangutan who exercises on it, and its lanterns.
#pragma once

#include "app/look/widgets.h"

namespace minigames::pointy_fingers {
using engine::operator""_rgb;

void DrawDawn(engine::Painter& paint, float width);
void DrawSun(engine::Painter& paint);
/// In front of the sun, from the upper left corner.
void DrawPeaks(engine::Painter& paint, float width);
void DrawRain(engine::Painter& paint, float seconds);
/// Around the middle of its top.
void DrawRock(engine::Painter& paint);

/// Each side has a colour: that of the wrist and of the numbers. The left one is first.
inline constexpr engine::Color sides[] = {0xDE5246_rgb, 0x2C7AB6_rgb};
inline constexpr float lanternRadius = 42;
extern const engine::Sprite lanterns[2][2];  // by side; the second one glows

/// Around the middle between its shoulders.
void DrawBody(engine::Painter& paint);
extern const engine::Sprite heads[3];  // neutral, happy, sad
/// Hangs down from the shoulder. It trails behind by `lag` where it swings.
inline constexpr float armLength = 222;
void DrawArm(engine::Painter& paint, int side, float lag);

/// What the sign says of an answer: wrong, right.
extern const engine::Sprite signFaces[2];

}  // namespace minigames::pointy_fingers

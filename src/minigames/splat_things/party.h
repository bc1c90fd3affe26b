// A birthday table on which the jellies have come alive, and the hand that minds them.
#pragma once

#include "app/look/widgets.h"

namespace minigames::splat_things {
using engine::operator""_rgb;

/// In greys, for a colour that can fade.
void DrawCloth(engine::Painter& paint, float width);
void DrawDecoration(engine::Painter& paint, float width);

/// All are drawn nearly white: the jelly's colour tints them.
struct JellySprites {
  engine::Sprite calm, fear, lose;
  engine::Sprite hat, glasses, crown;    // of those that win
  engine::Sprite puddle, splash, heart;  // of those that don't
};
const JellySprites& GetJellySprites();
inline constexpr engine::Size jellySize{124, 132};

/// Its palm lies at the origin; the arm comes from above.
void DrawHand(engine::Painter& paint);
void DrawThumbsUp(engine::Painter& paint);

void DrawSweat(engine::Painter& paint, float seconds);
void DrawSplosh(engine::Painter& paint, float seconds);
void DrawDust(engine::Painter& paint, float seconds);

}  // namespace minigames::splat_things

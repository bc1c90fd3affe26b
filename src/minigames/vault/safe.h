// A hamster's safe, full of corn.
#pragma once

#include "app/look/widgets.h"

namespace minigames::vault {
using engine::operator""_rgb;

inline constexpr engine::Size doorSize{620, 470};
void DrawBurrow(engine::Painter& paint, float width);
/// Each around the middle of the door.
void DrawSafe(engine::Painter& paint);
void DrawDoor(engine::Painter& paint);
/// Marked at its top. A tint tells whether it turns.
void DrawKnob(engine::Painter& paint);
/// Around the knob: this way.
void DrawTurnArrow(engine::Painter& paint, float seconds);

struct Hamster : engine::Picture {
  enum Mood { Hoping, Full, Popped };
  Mood mood = Hoping;
  void Draw(engine::Painter& paint) override;
};
void DrawPopcorn(engine::Painter& paint, float seconds);

}  // namespace minigames::vault

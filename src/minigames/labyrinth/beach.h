// A pirate crab's beach, seen from above.
#pragma once

#include "app/look/widgets.h"

namespace minigames::labyrinth {

void DrawBeach(engine::Painter& paint, float width);

inline constexpr float castleRadius = 258;
void DrawCastle(engine::Painter& paint);
inline constexpr engine::Size gateSize{72, 92};
void DrawGate(engine::Painter& paint);
void DrawTreasure(engine::Painter& paint);

struct Crab : engine::Picture {
  enum Mood { Eager, Running, Rich, Buried };
  Mood mood = Eager;
  void Draw(engine::Painter& paint) override;
};
/// It fell on somebody.
void DrawBucket(engine::Painter& paint);
void DrawCoins(engine::Painter& paint, float seconds);

}  // namespace minigames::labyrinth

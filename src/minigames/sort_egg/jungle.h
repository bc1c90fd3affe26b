// A jungle of long ago: a tortoise with a seesaw on its back, and eggs of which one never knows.
#pragma once

#include "app/look/widgets.h"

namespace minigames::sort_egg {

void DrawJungle(engine::Painter& paint, float width);
/// Holds the egg until it falls. The egg is the middle.
void DrawPterosaur(engine::Painter& paint);
/// Under the seesaw, whose pivot is the middle.
void DrawTortoise(engine::Painter& paint);

/// Its halves rise to the ends by so many degrees: an egg rests in the middle until it is tilted
/// further, while somebody thinks and no hand is quite still.
inline constexpr float seesawHollow = 12;
inline constexpr engine::Size seesawSize{384, 30};
void DrawSeesaw(engine::Painter& paint);

inline constexpr engine::Size nestSize{164, 110};
void DrawNestBack(engine::Painter& paint);
void DrawNestFront(engine::Painter& paint);
void DrawTick(engine::Painter& paint);
void DrawCross(engine::Painter& paint);

inline constexpr float eggRadius = 50;
class EggPicture : public engine::Picture {
 public:
  /// Who is in it sits upright, glad or dizzy.
  void Hatch(bool glad) { hatched = true, isGlad = glad; }
  void Draw(engine::Painter& paint) override;

 private:
  bool hatched = false, isGlad = false;
};
void DrawHearts(engine::Painter& paint, float seconds);
void DrawDizzyStars(engine::Painter& paint, float seconds);

}  // namespace minigames::sort_egg

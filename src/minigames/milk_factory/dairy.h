// A dairy with a belt, and the cat that drives the milk to town.
#pragma once

#include "app/look/widgets.h"

namespace minigames::milk_factory {
using engine::operator""_rgb;

void DrawDairy(engine::Painter& paint, float width);
/// The belt comes out of it; around that place.
void DrawTank(engine::Painter& paint);
inline constexpr engine::Size beltTile{180, 62};
void DrawBeltTile(engine::Painter& paint);
void DrawBeltLegs(engine::Painter& paint);
void DrawBottle(engine::Painter& paint);
/// Bottles stand on it; around its middle.
inline constexpr float trayNumber = 15;  // so far above its middle
void DrawTray(engine::Painter& paint, engine::Size size);

/// The van's load lies behind its front wall. Both around the middle of the floor.
inline constexpr engine::Size loadSize{276, 150};
void DrawVanBack(engine::Painter& paint);
struct VanPicture : engine::Picture {
  enum Mood { Waiting, Glad, Wet };
  Mood mood = Waiting;
  void Draw(engine::Painter& paint) override;
};
void DrawHearts(engine::Painter& paint, float seconds);
void DrawFlood(engine::Painter& paint, float seconds);

}  // namespace minigames::milk_factory

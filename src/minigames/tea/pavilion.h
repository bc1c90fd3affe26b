// A rose garden's pavilion at tea time, and the queen with the tallest wig of wool.
#pragma once

#include "app/look/widgets.h"

namespace minigames::tea {
using engine::operator""_rgb;

inline constexpr engine::Color teaColor = 0xC9772E_rgb;
void DrawPavilion(engine::Painter& paint, float width);
/// Around the middle of its far edge.
void DrawTeaTable(engine::Painter& paint, float width);

/// Each around the middle of its body.
void DrawCup(engine::Painter& paint, float full);
void DrawPot(engine::Painter& paint, float wings);
void DrawDrop(engine::Painter& paint);
/// A paper tag; its thread leads up to the cup.
void DrawTag(engine::Painter& paint);
/// The cup at her lips, over the whole screen.
void DrawCloseUp(engine::Painter& paint, float full);
void DrawSteam(engine::Painter& paint, float seconds);

struct QueenPicture : engine::Picture {
  enum Mood { Waiting, Glad, Wet, Asleep };
  Mood mood = Waiting;
  float puff = 0;  // how far her wig grows
  engine::Vector2 look;
  void Draw(engine::Painter& paint) override;
};
/// Rises from her head, and comes down.
void DrawFountain(engine::Painter& paint, float seconds);
void DrawSleep(engine::Painter& paint, float seconds);
void DrawPetals(engine::Painter& paint, float seconds);

}  // namespace minigames::tea

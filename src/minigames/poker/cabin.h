// What the cabin below deck looks like, and who sits in it. A crab has the cards and the biscuits.
#pragma once

#include "app/look/widgets.h"

namespace minigames::poker {
using engine::operator""_rgb;

/// From the upper left corner of the screen, as all places.
void DrawCabin(engine::Painter& paint, float width);
/// The upper part of the table once more, to hide the feet behind it.
void DrawTableEdge(engine::Painter& paint, float width);
/// How low its far edge is, so far from the middle.
float TableEdge(float width, float fromMiddle);

inline constexpr engine::Size cardSize{84, 116};
/// Each player has a colour. The crab's is that of its shell.
inline constexpr engine::Color shell = 0x4F9BF0_rgb, shellRim = 0x2C62BE_rgb;
void DrawCardFace(engine::Painter& paint, engine::Fill border);
void DrawCardBack(engine::Painter& paint);
void DrawBiscuit(engine::Painter& paint, int bites = 0);
/// All over the screen, around its middle. Those that are far fall slowly.
void DrawBiscuitRain(engine::Painter& paint, float seconds, bool isFar);

/// Around the middle of its body, without its claws.
struct Crab : engine::Picture {
  enum Mood { Sly, Glad, Caught };
  Mood mood = Sly;
  engine::Vector2 look;  // where its eye looks, at most 8 long
  float hat = 0;         // how far that opens, in degrees
  std::string onHat;
  void Draw(engine::Painter& paint) override;
};
/// Around the hinge of its arm. `side` is 1 for the one on the right.
void DrawClaw(engine::Painter& paint, float side);
/// What it had under its hat.
void DrawSecretCards(engine::Painter& paint, float seconds);

/// The child's own, from below.
void DrawPaw(engine::Painter& paint, float side);

}  // namespace minigames::poker

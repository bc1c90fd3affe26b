// What the workshop looks like: heads on its shelves, and robots that wait for one.
#pragma once

#include "app/look/critters.h"
#include "engine/picture.h"

namespace minigames::pachinko {

/// Behind the board, from the upper left corner: two colours from top to bottom, and a belt.
void DrawWall(engine::Painter& paint, engine::Size whole, engine::Fill colors);

/// Beside the board, from its upper left corner. `side` is 1 for the right one.
inline constexpr engine::Size shelfSize{490, 1440};
void DrawShelf(engine::Painter& paint, float side);

/// The ball.
struct Head : engine::Picture {
  app::look::Face face = app::look::Face::Ahead;
  void Draw(engine::Painter& paint) override;
};

/// A robot without a head, from the middle of its feet.
inline constexpr engine::Size robotSize{432, 245};
void DrawRobot(engine::Painter& paint, const app::look::Coat& coat);
/// The inside, behind whatever falls into it.
void DrawNeck(engine::Painter& paint, const app::look::Coat& coat);
void DrawRaisedArms(engine::Painter& paint, const app::look::Coat& coat);
/// From between its feet.
void DrawFlames(engine::Painter& paint, float seconds);

/// Holds the head until it falls, around the head's middle.
void DrawMagnet(engine::Painter& paint);

/// `length` from end to end.
void DrawPlatform(engine::Painter& paint, engine::Size size, bool isDrawn);

}  // namespace minigames::pachinko

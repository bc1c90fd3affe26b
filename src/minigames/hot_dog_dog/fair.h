// A fair at sunset: a dog in a bun sits at the table, and hot dogs roll towards it.
#pragma once

#include "app/look/widgets.h"
#include "engine/bezier_path.h"

namespace minigames::hot_dog_dog {
using engine::operator""_rgb;

inline constexpr engine::Color fairSky = 0xFFC79E_rgb;
void DrawSky(engine::Painter& paint, float width);
/// In front of the sky, from the upper left corner of the screen.
void DrawFair(engine::Painter& paint, float width);
/// Around the middle of its upper edge.
void DrawTable(engine::Painter& paint, float width);
/// What the hot dogs roll on, down to the table at this height.
void DrawBelt(engine::Painter& paint, const engine::VertexPath& way, float table);

inline constexpr engine::Size hotDogSize{126, 88};
void DrawHotDog(engine::Painter& paint);
/// A board in two paws, around its middle.
void DrawSign(engine::Painter& paint, engine::Size size);
void DrawCountBubble(engine::Painter& paint);
/// Turns behind the winner.
void DrawRays(engine::Painter& paint);
void DrawHotDogRain(engine::Painter& paint, float seconds);

/// Around its neck; below, the table hides it.
struct DogPicture : engine::Picture {
  enum Mood { Hungry, Glad, Sad, Stuffed };
  Mood mood = Hungry;
  float open = 1;        // its mouth, from 0 to 1
  float belly = 0;       // 1 is full
  float ears = 0;        // how far they fly up, in degrees
  engine::Vector2 head;  // where that is, seen from where it rests
  void Draw(engine::Painter& paint) override;
};

}  // namespace minigames::hot_dog_dog

// A bowl of noodle soup from above, what floats on it, and the dumpling that hops across.
#pragma once

#include "app/look/widgets.h"

namespace minigames::crossy_ramen {
using engine::operator""_rgb;

/// Half of the soup that is seen between the rims, in the world.
inline constexpr float soupHalfWidth = 3.9f;
/// A piece of it, as high as a row, around its middle: they fit together.
inline constexpr engine::Size soupTile{620, 180};
void DrawSoup(engine::Painter& paint);
/// On both sides of the soup, all over the screen.
void DrawTable(engine::Painter& paint);

/// What can be stood on. The raft is the goal.
struct FloatingSprites {
  engine::Sprite fishcake, egg, radish, raft;
};
const FloatingSprites& GetFloatingSprites();
void DrawWake(engine::Painter& paint);
void DrawStart(engine::Painter& paint);
/// Light on the soup, from the dumpling to what is above it.
void DrawBeam(engine::Painter& paint, engine::Vector2 from, engine::Vector2 to);

/// Hides what of it lies in the soup once it sinks.
struct Dipping : engine::SpriteRenderer {
  std::optional<float> surface;  // its height in the world
  using SpriteRenderer::SpriteRenderer;
  void Draw(engine::Painter& paint) override;
};

/// It stands at the origin.
struct DumplingSprites {
  engine::Sprite calm, lookingLeft, lookingRight, jumping, glad, afraid;
};
const DumplingSprites& GetDumplingSprites();
/// It bathes, in a ring of leek.
void DrawBathing(engine::Painter& paint, float seconds);

}  // namespace minigames::crossy_ramen

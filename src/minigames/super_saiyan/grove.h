// A grove of mushrooms in the dark, and a firefly that can light it up.
#pragma once

#include "app/look/widgets.h"

namespace minigames::super_saiyan {
using engine::operator""_rgb;

void DrawGrove(engine::Painter& paint, float width);
/// The same, once it is lit.
void DrawFeast(engine::Painter& paint);

/// Around the middle of its lantern.
struct Firefly : engine::Picture {
  enum Mood { Eager, Glad, Sleepy };
  Mood mood = Eager;
  float light = .5f;  // from 0 to 1
  void Draw(engine::Painter& paint) override;
};
/// Rays around its head.
void DrawHair(engine::Painter& paint);

/// A tube of light, as high as its size.
struct PowerBar : app::look::FillBar {
  void Draw(engine::Painter& paint) override;
};

}  // namespace minigames::super_saiyan

// What shines where a child has earned something.
#pragma once

#include "app/look/kit.h"

namespace menus::rewards {

/// Around the middle, wide and narrow in turns; they fade as they go.
void Rays(app::look::Painter& paint, float radius, app::look::Color color);
/// A small one that moves: all share one picture.
void Spark(app::look::Painter& paint, app::look::Vector2 at, float size, float degrees);

}  // namespace menus::rewards

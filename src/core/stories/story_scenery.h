#pragma once

#include "core/stories/story_art.h"

namespace core::stories {

/// Fills a window around the origin. What is far away stands on `horizon`; a free wall gets a
/// window.
void DrawScenery(Painter& paint, Scenery scenery, Size window, float horizon, bool isWallFree);

}  // namespace core::stories

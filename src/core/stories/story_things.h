// What lies and stands around in the pictures of stories.
#pragma once

#include "engine/painter.h"

namespace core::stories {
using engine::Painter;
using engine::Vector2;

/// In a square around `middle`: an emoji, or one of those that are drawn here:
///   "stool"       has three legs, though not all of them below
///   "snails"      show the answer to nine times four
///   "stone"       listens
///   "apple tree"  has eight apples
///   "chocolate"   has seven rows of eight pieces, broken into five rows and two
///   "fingers"     are ten on a board, and the fourth is folded down
void DrawThing(Painter& paint, const std::string& name, Vector2 middle, float size,
               float degrees = 0);

}  // namespace core::stories

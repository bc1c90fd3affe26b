// A finger that rubs, for tests and for whoever plays the game by itself.
#pragma once

#include "engine/rehearsal.h"
#include "minigames/eraser/erasable.h"

namespace minigames::eraser {

/// To and fro over a character, from its top to its bottom, until it is gone.
void Rub(engine::Rehearsal& child, const Erasable& character, int finger = 0);

}  // namespace minigames::eraser

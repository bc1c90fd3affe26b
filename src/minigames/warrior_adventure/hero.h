// The warrior, a mouse. What it wears it has found in a kitchen, or in a playground.
#pragma once

#include "app/look/kit.h"
#include "engine/picture.h"

namespace minigames::warrior_adventure {

/// Around where it stands, looking to the right.
struct Hero : engine::Picture {
  enum Mood { Brave, Glad, Sorry };
  bool isKnight = false;  // else it comes from a playground
  Mood mood = Brave;
  float stride = 0;  // how far its feet are apart
  float arm = 0;     // degrees that it has lifted it
  float hat = 0;     // how far that has slipped
  void Draw(engine::Painter& paint) override;
};

}  // namespace minigames::warrior_adventure

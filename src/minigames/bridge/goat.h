// A goat whose knees are softer than its stomach.
#pragma once

#include "app/look/kit.h"
#include "engine/picture.h"

namespace minigames::bridge {

/// Around the middle of its body. It looks to the right.
struct Goat : engine::Picture {
  enum class Mood { Careful, Afraid, Wet, Eating };
  Mood mood = Mood::Careful;
  explicit Goat(Mood mood = Mood::Careful) : mood(mood) {}
  void Draw(engine::Painter& paint) override;
};

}  // namespace minigames::bridge

// Who guards the club.
#pragma once

#include "app/look/kit.h"
#include "engine/picture.h"

namespace minigames::bouncer {

/// Stands on its node. What it does is told by whoever animates it.
class Mammoth : public engine::Picture {
 public:
  enum Mood { Calm, Pushing, Cool, Shocked, Sorry };
  Mood mood = Calm;
  engine::Vector2 trunk;  // how far its tip is from where it hangs
  float tilt = 0;         // degrees
  float shades = 0;       // from its forehead down to its eyes, at 1

  void Draw(engine::Painter& paint) override;
};

}  // namespace minigames::bouncer

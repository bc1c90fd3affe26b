// Cows watch, and one of them flies.
#pragma once

#include "app/look/kit.h"
#include "engine/picture.h"

namespace minigames::u_f_o {

/// Drawn around the middle between its feet.
struct Cow : engine::Picture {
  enum Mood { Watching, Happy, Shocked };
  Mood mood = Watching;
  engine::Vector2 look;  // where its eyes look, at most 1 long
  float chewing = 0;     // how far its mouth is to the side, from -1 to 1
  float spots = 0;       // how far those have jumped off, from 0 to 1
  bool isFromSpace = false;
  void Draw(engine::Painter& paint) override;
};

}  // namespace minigames::u_f_o

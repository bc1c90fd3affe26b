// Three raccoons in coats before a wall that measures them. One of them has biscuits.
#pragma once

#include "app/look/widgets.h"
#include "engine/loop.h"

namespace minigames::identify_suspect {
using engine::operator""_rgb;

void DrawStation(engine::Painter& paint, float width);
void DrawSpotlight(engine::Painter& paint);
void DrawNumberBoard(engine::Painter& paint);

/// It stands at the origin.
class Raccoon : public engine::Picture {
 public:
  enum Mood { Waiting, Caught, Escaping, Hurt, Relieved };
  int disguise = 0;  // from 0 to 2
  void Show(Mood to) { mood = to, since = engine::loop.time; }
  void Draw(engine::Painter& paint) override;

 private:
  Mood mood = Waiting;
  double since = engine::loop.time;
};

}  // namespace minigames::identify_suspect

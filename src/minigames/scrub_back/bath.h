// An elephant in its tub, under the open sky.
#pragma once

#include "app/look/widgets.h"

namespace minigames::scrub_back {

void DrawPond(engine::Painter& paint, float width);

/// Around the middle of its back, which is bare for a towel.
struct Elephant : engine::Picture {
  enum Mood { Dreamy, Glad, Itchy, Sore };
  Mood mood = Dreamy;
  float foam = 0;  // from 0 to 1
  void Draw(engine::Painter& paint) override;
};
void DrawTub(engine::Painter& paint);
/// Two birds hold it.
void DrawTowel(engine::Painter& paint);

void DrawShower(engine::Painter& paint, float seconds);
void DrawItch(engine::Painter& paint, float seconds);

}  // namespace minigames::scrub_back

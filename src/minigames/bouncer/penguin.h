// Penguins dressed for a party. They know the bouncer, and so they wear helmets.
#pragma once

#include "app/look/kit.h"
#include "engine/picture.h"

namespace minigames::bouncer {

/// Around its middle, in a square of 180.
class Penguin : public engine::Picture {
 public:
  enum Mood { Waiting, Glad, Upset, Dizzy, Dancing };  // the second and the third one fly
  Mood mood = Waiting;
  int look = 0;  // each has a helmet of its own

  void Update() override;
  void Draw(engine::Painter& paint) override;

 private:
  float walked = 0, haste = 0, lastX = 0;
};

void DrawHelmet(engine::Painter& paint, int look);

/// What escapes a penguin that is flung to the right.
void DrawPuffs(engine::Painter& paint, float seconds);

}  // namespace minigames::bouncer

// Penguins dressed for a party. They know the bouncer, and so they wear helmets.
#pragma once

#include "app/look/kit.h"
#include "engine/picture.h"

namespace minigames::bouncer {

/// Around its middle, in a square of 180.
class Penguin : public engine::Picture {
 public:
  enum Mood { Waiting, Glad, Upset, Dizzy };
  Mood mood = Waiting;
  int look = 0;  // each has a helmet of its own

  void Update() override;
  void Draw(engine::Painter& paint) override;

 private:
  float walked = 0, haste = 0, lastX = 0;
};

void DrawHelmet(engine::Painter& paint, int look);

/// What escapes somebody who is flung. It stays in the air where it was set free.
class PuffTrail : public engine::Picture {
 public:
  void Play() { isPlaying = true; }
  void Stop() { isPlaying = false; }
  void Update() override;
  void Draw(engine::Painter& paint) override;

 private:
  struct Puff {
    engine::Vector3 at;
    double since;
  };
  std::vector<Puff> puffs;
  bool isPlaying = false;
};

}  // namespace minigames::bouncer

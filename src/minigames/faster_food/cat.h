// The guests of a sushi bar: one soft body, and ten characters.
#pragma once

#include "app/look/kit.h"
#include "engine/picture.h"

namespace minigames::faster_food {

enum class Mood { Calm, Happy, Sad };

/// Around its nose. Its paws lie on the counter, before it: another picture draws them.
struct Cat : engine::Picture {
  static constexpr int guests = 10;
  const int guest;
  Mood mood = Mood::Calm;
  float lean = 0;                   // degrees
  float stretch = 0;                // how much higher it is, and narrower
  float leftPaw = 0, rightPaw = 0;  // raised, from 0 to 1
  float seconds = 0;                // for its tears
  bool isBlinking = false;
  float mouth = 0;       // open, from 0 to 1
  engine::Vector2 gaze;  // of its pupils
  float chewing = 0;     // from 1, when it begins, to 0
  bool isStuffed = false;

  explicit Cat(int guest) : guest(guest) {}
  void Draw(engine::Painter& paint) override;
  void DrawPaws(engine::Painter& paint) const;
};

}  // namespace minigames::faster_food

// The host: a peacock, and vain. What becomes of his tail tells the verdict.
#pragma once

#include "app/look/kit.h"
#include "engine/picture.h"

namespace minigames::gameshow_quiz {

/// From his feet.
struct Peacock : engine::Picture {
  enum Mood { Charming, Breathless, Proud, Startled };
  Mood mood = Charming;
  float tail = .32f;     // how far it is open; below 0 he has none left but one feather
  float wing = 0;        // how high he waves, in degrees
  float beak = 0;        // how far it is open
  float breath = 0;      // how much of it he holds
  engine::Vector2 look;  // where his eyes look, at most 7 long
  bool blinks = false;
  void Draw(engine::Painter& paint) override;
};

/// From its root upwards. Its eye may gleam.
void DrawFeather(engine::Painter& paint, float gleam = 0);
/// Those that he lost sink all around him.
void DrawLostFeathers(engine::Painter& paint, float seconds);
void DrawSweat(engine::Painter& paint, float seconds);
/// Fifteen puffs.
void DrawSmoke(engine::Painter& paint, float seconds);

/// He stands on it, around the middle of its top.
void DrawStand(engine::Painter& paint);

}  // namespace minigames::gameshow_quiz

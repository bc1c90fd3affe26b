// A beaver with a beard. It could gnaw, but it prefers to saw.
#pragma once

#include "app/look/kit.h"
#include "engine/picture.h"

namespace minigames::lumberjack {

/// Stands on its node.
struct Beaver : engine::Picture {
  enum Mood { Busy, Glad, Wet };
  struct Look {
    float side;  // of the log: -1 is left
    engine::Color shirt, cap, beard;
    float height;
  };

  const Look look;
  const engine::Node& hand;  // while this is on, it holds something there
  Mood mood = Busy;
  float lean = 0;  // towards the log, from 0 to 1
  float time = 0;  // seconds in this mood

  Beaver(const Look& look, const engine::Node& hand) : look(look), hand(hand) {}
  void Draw(engine::Painter& paint) override;

 private:
  void Body(engine::Painter& paint, float hop) const;
  void Face(engine::Painter& paint, float at) const;
  void Cap(engine::Painter& paint, float at) const;
  void Snack(engine::Painter& paint) const;
  void Sleeve(engine::Painter& paint, engine::Vector2 shoulder, engine::Vector2 paw) const;
};

void DrawPaw(engine::Painter& paint);
/// Beads of sweat.
void DrawSweat(engine::Painter& paint, float seconds);
/// Falls out on both sides of the log.
void DrawSawdust(engine::Painter& paint, float seconds);

}  // namespace minigames::lumberjack

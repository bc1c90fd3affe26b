// Somebody who ate a heap of cables. They hang muddled in its mouth, and it feels them.
#pragma once

#include "app/look/widgets.h"
#include "minigames/cable_link/cable_link_machine.h"

namespace minigames::cable_link {

void DrawStudio(engine::Painter& paint, float width);

/// What its mouth measures, around the middle of the screen's height.
inline constexpr engine::Size mouth{752, 536};
inline constexpr float mouthMiddle = -78;  // upwards

class Muncher : public engine::Picture {
 public:
  enum Mood { Muddled, Singing, Shocked };

  const CableLinkMachine* machine = nullptr;  // set by the scene

  void Show(Mood to) { mood = to, since = engine::loop.time; }
  /// A plug went in: that tickles.
  void Hiccup() { tickled = engine::loop.time; }
  void Draw(engine::Painter& paint) override;

 private:
  engine::Vector2 Look(float side) const;
  void DrawEye(engine::Painter& paint, float side) const;

  Mood mood = Muddled;
  double since = 0, tickled = -1;
};

}  // namespace minigames::cable_link

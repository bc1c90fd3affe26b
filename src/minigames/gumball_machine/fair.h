// A fair by day: a gumball machine and a little dragon who loves gum.
#pragma once

#include "app/look/widgets.h"

namespace minigames::gumball_machine {

void DrawFair(engine::Painter& paint, float width);

inline constexpr float gumballSize = 92, domeRadius = 158;
extern const std::array<engine::Color, 6> gumballColors;
struct GumballPicture : engine::Picture {
  engine::Color color = gumballColors[0];
  void Draw(engine::Painter& paint) override;
};

/// Around the middle of its glass: what lies behind the gumballs, and before them.
void DrawMachineBack(engine::Painter& paint);
void DrawMachineFront(engine::Painter& paint);
void DrawCrank(engine::Painter& paint);

/// It sits on the ground; its belly is the middle.
class Dragon : public engine::Picture {
 public:
  enum Mood { Hungry, Bubble, Fire, Sad };
  void Feel(Mood now) { mood = now, since = engine::loop.time; }
  void Draw(engine::Painter& paint) override;

 private:
  Mood mood = Hungry;
  double since = 0;
};

}  // namespace minigames::gumball_machine

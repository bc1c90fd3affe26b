// A hungry hippo's picnic: what its sandwich is made of, and the hippo.
#pragma once

#include "app/look/widgets.h"

namespace minigames::hamburger {

void DrawPicnic(engine::Painter& paint, float width);

struct Filling {
  enum Cut { Slice, Holes, Waves } cut;
  engine::Color light, body, rim;
};
extern const std::array<Filling, 6> fillings;
inline constexpr engine::Size fillingSize{264, 58};

struct FillingPicture : engine::Picture {
  const Filling* filling = &fillings[0];
  bool hasAnts = false;  // below it, and on their way
  FillingPicture() { size = fillingSize; }
  void Draw(engine::Painter& paint) override;
};

inline constexpr engine::Size bunSize{280, 84};
void DrawBunTop(engine::Painter& paint);
void DrawBunBottom(engine::Painter& paint);
void DrawPlate(engine::Painter& paint);
/// They hold the upper half, around its middle.
void DrawBees(engine::Painter& paint);

/// Sits behind the table, around the middle between its eyes.
class Hippo : public engine::Picture {
 public:
  enum Mood { Hungry, Full, Sad };
  Mood mood = Hungry;

  void Eat();
  engine::Vector3 Mouth() const { return node.WorldPosition() + engine::Vector3(0, -3); }
  void Draw(engine::Painter& paint) override;

 private:
  float opening = 0;  // of its mouth, from 0 to 1
};

}  // namespace minigames::hamburger

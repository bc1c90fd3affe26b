// Lines that a finger draws: where it went, and what that looks like.
#pragma once

#include "engine/picture.h"

namespace minigames::framework {

/// From the world to what a picture draws whose node lies in the world's middle.
inline engine::Vector2 ToPaint(engine::Vector2 world) {
  return engine::Vector2{world.x, -world.y} * engine::Picture::perWorldUnit;
}

/// The points of a finger's way between two frames, at most `step` apart: without the first, with
/// the last. Of a long way only the last `most`.
std::vector<engine::Vector2> WayBetween(engine::Vector2 from, engine::Vector2 to, float step,
                                        size_t most);

/// A ring of colours that moves along a line. Its node lies in the world's middle.
class Brush : public engine::Picture {
 public:
  const std::vector<engine::Vector2>* points = nullptr;  // in the world
  std::vector<engine::Color> colors;
  float thickness = 30;
  float speed = 1;  // rounds a second
  void Draw(engine::Painter& paint) override;

 private:
  engine::Color ColorAt(float part) const;
};

}  // namespace minigames::framework

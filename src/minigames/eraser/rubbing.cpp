#include "minigames/eraser/rubbing.h"

#include "engine/input.h"

namespace minigames::eraser {

void Rub(engine::Rehearsal& child, const Erasable& character, int finger) {
  const engine::Vector2 middle = child.PixelOf(character.node);
  const float reach = character.size.width / 2, rise = character.size.height / 2;
  engine::input.Press(middle + engine::Vector2{-reach, rise}, finger);
  child.Frames(1);
  float side = 1;
  for (float y = rise; y > -rise && !character.IsErased(); y -= 12, side = -side)
    for (const float x : {-.5f, 0.f, .5f, 1.f}) {
      engine::input.Move(middle + engine::Vector2{side * reach * x, y}, finger);
      child.Frames(1);
    }
  engine::input.Release(middle, finger);
  child.Frames(2);
}

}  // namespace minigames::eraser

#include <cstdio>

#include "engine/input.h"
#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/wear_mask/wear_mask_game.h"

namespace minigames::wear_mask {
namespace {

/// Pulls the band until the mask shows a number, and lets go.
void Answer(engine::Rehearsal& child, bool isRight) {
  int product = 0, multiplier = 1;
  std::sscanf(child.Get<WearMaskGame>().textFormula->text.c_str(), "%d/%d", &product, &multiplier);
  const int right = product / multiplier;
  const std::string number = std::to_string(isRight ? right : right % 10 + 1);
  child.Think();
  const auto& mask = child.Get<WearMaskMask>();
  engine::Vector2 finger = child.PixelOf(mask.dragTarget->node);
  engine::input.Press(finger);
  child.Seconds(.2);
  finger.x -= 12;  // less is no pull
  do {
    finger.x -= 4;
    engine::input.Move(finger);
    child.Frames(1);
  } while (mask.textValue->text != number && finger.x > 0);
  engine::input.Release(finger);
}

}  // namespace

framework::MiniGame DescribeWearMask() {
  return {
      .icon = "😷",
      .color = app::look::palette::aqua,
      .duration = 10,
      .takes = [](core::Multiplication fact) { return fact.multiplicand > 1; },  // it begins there
      .answer = Answer};
}

}  // namespace minigames::wear_mask

#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/pointy_fingers/pointy_fingers_main.h"

namespace minigames::pointy_fingers {
namespace {

/// Turns both arms to numbers that make what is asked, or that don't.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<PointyFingersMain>();
  const int wanted = std::stoi(game.taskText->text);
  child.Seconds(1.1);  // until they hang
  for (auto* left : game.numberCircles[0])
    for (auto* right : game.numberCircles[1]) {
      if (!left->node.IsOn() || !right->node.IsOn()) continue;
      if ((left->currentValue * right->currentValue == wanted) != isRight) continue;
      for (size_t side : {0, 1}) {
        child.Think();
        child.Drag(child.PixelOf(*game.arms[side]->handTransform),
                   child.PixelOf((side ? right : left)->node));
      }
      return child.Tap("TimerButton");
    }
}

}  // namespace

framework::MiniGame DescribePointyFingers() {
  return {.icon = "👉",
          .color = app::look::palette::sun,
          .duration = 12,
          .brainLevel = 35,
          .answer = Answer};
}

}  // namespace minigames::pointy_fingers

#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/gardening/gardening_quiz.h"

namespace minigames::gardening {
namespace {

/// Pumps once for each row of sunflowers. Who shall be wrong forgets one.
void Answer(engine::Rehearsal& child, bool isRight) {
  child.Think();
  const auto plants = child.Get<GardeningBoard>().ActivePlantArray();
  for (size_t row = isRight ? 0 : 1; row < plants.front().size(); row++) {
    child.Tap("Pump");
    child.Seconds(.3);
  }
  child.Tap("TimerButton");
}

}  // namespace

framework::MiniGame DescribeGardeningQuiz() {
  return {.icon = "🌻",
          .color = app::look::palette::leaf,
          .duration = 12,
          .brainLevel = 11,
          .answer = Answer};
}

}  // namespace minigames::gardening

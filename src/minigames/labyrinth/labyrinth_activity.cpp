#include <cstdio>

#include "engine/input.h"
#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/labyrinth/labyrinth_game.h"

namespace minigames::labyrinth {
namespace {

/// Turns a gate with the missing factor to the top, or one that is wrong, and tells the clock.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<LabyrinthGame>();
  int product = 0, table = 0;
  std::sscanf(game.textQuestion->text.c_str(), "%d/?=%d", &product, &table);
  child.Think();
  for (auto* passage : game.turnTable->Passages()) {
    if ((passage->currentValue * table == product) != isRight) continue;
    const float turn = passage->node.rotation.EulerAngles().z;
    engine::input.Tilt(engine::Quaternion::Euler(0, 0, 90 - turn + (turn > 180 ? 360 : 0)));
    break;
  }
  child.Frames(2);
  child.Tap("TimerButton");
}

}  // namespace

framework::MiniGame DescribeLabyrinth() {
  return {.icon = "💎",
          .color = app::look::palette::sun,
          .duration = 11,
          .brainLevel = 45,
          .takes = [](core::Multiplication) { return engine::input.canTilt; },
          .asksTable = true,
          .answer = Answer};
}

}  // namespace minigames::labyrinth

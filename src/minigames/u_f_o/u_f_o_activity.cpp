#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/u_f_o/u_f_o_game.h"

namespace minigames::u_f_o {
namespace {

/// Holds the beam on a kid until that is gone.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<UFOGame>();
  child.Think();
  const auto kids = game.kids;
  for (auto* kid : kids) {
    if ((kid->answer->currentValue == game.Target().Product()) != isRight) continue;
    for (int tries = 0; tries < 3 && game.kids.size() == kids.size(); tries++) {
      const auto at = child.PixelOf(kid->answer->node);
      child.Drag(at, at, 2.5);
    }
    return;
  }
}

}  // namespace

framework::MiniGame DescribeUFO() {
  return {.icon = "🛸", .color = app::look::palette::lilac, .duration = 11, .answer = Answer};
}

}  // namespace minigames::u_f_o

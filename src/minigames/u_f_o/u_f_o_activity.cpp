#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/u_f_o/u_f_o_game.h"

namespace minigames::u_f_o {
namespace {

void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<UFOGame>();
  for (auto* kid : game.kids)
    if ((kid->currentValue == game.Target().Product()) == isRight) {
      const auto at = child.PixelOf(*kid->node.FindChild("Number"));
      return child.Drag(at, at, 2);
    }
}

}  // namespace

framework::MiniGame DescribeUFO() {
  return {.icon = "🛸", .color = app::look::palette::lilac, .duration = 11, .answer = Answer};
}

}  // namespace minigames::u_f_o

#include "engine/rehearsal.h"
#include "minigames/bumwa/bumwa_game.h"
#include "minigames/framework/mini_game.h"

namespace minigames::bumwa {
namespace {

void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<BumwaGame>();
  child.Think();
  for (auto* button : game.answerButtons)
    if ((button->buttonText->text == std::to_string(game.Target().Product())) == isRight)
      return child.Tap(button->node);
}

}  // namespace

framework::MiniGame DescribeBumwa() {
  return {.icon = "❓",
          .color = app::look::palette::lilac,
          .duration = 9,
          .brainLevel = 47,
          .answer = Answer};
}

}  // namespace minigames::bumwa

#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/tea/tea_game.h"

namespace minigames::tea {
namespace {

/// Pours until the cup holds what the tea bag says. Who shall be wrong stops
/// one too early.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<TeaMain>();
  const int each = std::stoi(game.teaPot->teapotText->text);
  const int wanted = std::stoi(game.teaBag->teaBagText->text);
  child.Think();
  for (int poured = isRight ? 0 : each; poured < wanted; poured += each) {
    child.Tap(game.teaPot->node);
    child.Seconds(.5);
  }
  child.Seconds(.6);  // the last drop falls
  child.Tap("TimerButton");
}

}  // namespace

framework::MiniGame DescribeTea() {
  return {.icon = "🫖",
          .color = app::look::palette::lilac,
          .duration = 12,
          .brainLevel = 5,
          .answer = Answer};
}

}  // namespace minigames::tea

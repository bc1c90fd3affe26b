#include "engine/rehearsal.h"
#include "minigames/bridge/bridge_game.h"
#include "minigames/framework/mini_game.h"

namespace minigames::bridge {
/// Presses a plank, wherever the camera shows it.
void Press(engine::Rehearsal& child, int value) {
  const auto& plank = child.Get<Plank>("Plank" + std::to_string(value));
  const engine::View view = child.Get<BridgeFeedback>().camera->GetView();
  child.Tap(view.WorldToScreen(plank.plankValueText->node.WorldPosition()).Flat());
}

/// Counts on as the bridge's name tells. Who shall be wrong slips at the third step.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<BridgeGame>();
  const int table = std::stoi(game.bridgeName->text.substr(game.bridgeName->text.rfind(' ')));
  const int start = std::stoi(game.firstPlankValue->text), goal = game.plankGoal->Value();
  for (int value = start + table; value <= goal; value += table) {
    if (!isRight && value == start + 3 * table) return Press(child, value - 1);
    Press(child, value);
    child.Seconds(.6);
  }
}

framework::MiniGame DescribeBridge() {
  return {.icon = "🌉",
          .color = app::look::palette::aqua,
          .duration = 20,
          .brainLevel = 53,
          .takes = [](core::Multiplication fact) { return fact.multiplier > 1; },  // or all hold
          .answer = Answer};
}

}  // namespace minigames::bridge

#include "engine/rehearsal.h"
#include "minigames/bridge/bridge_game.h"
#include "minigames/framework/mini_game.h"

namespace minigames::bridge {
/// Where the camera shows that number now, in pixels.
engine::Vector2 PixelOf(const engine::Rehearsal& child, int value) {
  const auto& plank = child.Get<Plank>("Plank" + std::to_string(value));
  const engine::View view = child.Get<BridgeFeedback>().camera->GetView();
  return view.WorldToScreen(plank.plankValueText->node.WorldPosition()).Flat();
}

/// Counts on as the bridge's name tells. Who shall be wrong slips at the third step.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<BridgeGame>();
  const int table = std::stoi(game.bridgeName->text.substr(game.bridgeName->text.rfind(' ')));
  const int start = std::stoi(game.firstPlankValue->text), goal = game.plankGoal->Value();
  for (int value = start + table; value <= goal; value += table) {
    const bool slips = !isRight && value == start + 3 * table;
    child.Think();
    child.Tap(PixelOf(child, slips ? value - 1 : value));
    if (slips) return;
    child.Seconds(.6);
  }
}

framework::MiniGame DescribeBridge() {
  return {.icon = "🌉",
          .color = app::look::palette::aqua,
          .duration = 45,
          .brainLevel = 53,
          .takes = [](core::Multiplication fact) { return fact.multiplier > 1; },  // or all hold
          .asksTable = true,
          .answer = Answer};
}

}  // namespace minigames::bridge

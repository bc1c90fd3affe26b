#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/mad_scientist_lab/mad_scientist_lab_game.h"

namespace minigames::mad_scientist_lab {
namespace {

/// Pours two potions that make what is asked, or two that don't.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<MadScientistGame>();
  const int wanted = std::stoi(game.textCorrectAnswer->text);
  for (auto* table : game.bakers->tableBakers)
    for (auto* multiplier : game.bakers->multiplierBakers) {
      if (!table->node.IsOn() || !multiplier->node.IsOn()) continue;
      if ((table->currentValue * multiplier->currentValue == wanted) != isRight) continue;
      for (auto* baker : {table, multiplier}) {
        child.Think();
        child.Drag(child.PixelOf(baker->node), child.PixelOf(game.bakerResult->node));
        child.Seconds(1);
      }
      return;
    }
}

}  // namespace

framework::MiniGame DescribeMadScientistLab() {
  return {.icon = "🧪", .color = app::look::palette::lilac, .duration = 12, .answer = Answer};
}

}  // namespace minigames::mad_scientist_lab

#include "engine/rehearsal.h"
#include "minigames/bingo/bingo_main.h"
#include "minigames/framework/mini_game.h"

namespace minigames::bingo {
namespace {

/// Circles what is in the table and not circled yet. Who shall be wrong takes the numbers before.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<BingoMain>();
  const int table = std::stoi(game.cardText->text);
  for (auto* number : game.bingoCard->Numbers())
    if ((number->CurrentValue() + !isRight) % table == 0 && !number->IsSelected() &&
        game.CanSelect()) {
      child.Think();
      child.Tap(number->node);
    }
}

}  // namespace

framework::MiniGame DescribeBingo() {
  return {
      .icon = "🔵",
      .color = app::look::palette::aqua,
      .duration = 8,
      .brainLevel = 19,
      // Every number is in the table of 1, and the first two are circled already.
      .takes =
          [](core::Multiplication fact) { return fact.multiplier > 1 && fact.multiplicand > 2; },
      .asksTable = true,
      .defaultProbability = .33f,
      .answer = Answer};
}

}  // namespace minigames::bingo

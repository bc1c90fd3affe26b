#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/poker/poker_game.h"

namespace minigames::poker {
namespace {

/// Counts on from card to card. Who shall be wrong lays the first one that isn't next.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<PokerGame>();
  const int table = game.Target().multiplier;
  child.Seconds(.5);  // the cards are being dealt
  while (const int next = game.NextPlace()) {
    const auto card = std::ranges::find_if(game.playerHand, [&](auto* card) {
      return !card->IsPlayed() && (card->Value() == (next - 1) * table) == isRight;
    });
    child.Think();
    child.Tap((*card)->node);
    child.Seconds(1);
  }
}

}  // namespace

framework::MiniGame DescribePoker() {
  return {.icon = "🃏",
          .color = app::look::palette::coral,
          .duration = 8,
          .brainLevel = 3,
          // The cards end at 6 times the table, where it is easy.
          .takes = [](core::Multiplication fact) { return fact.multiplicand <= 6; },
          .asksTable = true,
          .answer = Answer};
}

}  // namespace minigames::poker

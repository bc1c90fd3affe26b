#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/kick_football/kick_football_base.h"

namespace minigames::kick_football {
namespace {

/// Waits until the arrow comes to such a number, and taps the grass.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<KickFootballBase>();
  auto pointsAt = [&](bool multiple) {
    const int number = game.football->CurrentScorable()->CurrentValue();
    return (number % game.Target().multiplier == 0) == multiple;
  };
  child.Think();
  child.Until([&] { return pointsAt(!isRight); }, 4);
  child.Until([&] { return pointsAt(isRight); }, 4);
  child.Tap("Keeper");
}

}  // namespace

framework::MiniGame DescribeKickFootball() {
  return {.icon = "⚽",
          .color = app::look::palette::leaf,
          .duration = 10,
          .takes = [](core::Multiplication fact) { return fact.multiplier > 1; },
          .asksTable = true,
          .answer = Answer};
}

}  // namespace minigames::kick_football

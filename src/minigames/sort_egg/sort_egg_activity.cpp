#include "engine/input.h"
#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/sort_egg/sort_egg_game.h"

namespace minigames::sort_egg {
namespace {

/// Tilts to the tick or to the cross, and waits until the egg lies there.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<SortEggGame>();
  child.Think();
  const bool isInTable =
      game.CurrentEgg().currentValue % std::stoi(game.textTable->text.substr(1)) == 0;
  engine::input.Tilt(engine::Quaternion::Euler(0, 0, isInTable == isRight ? 60 : 120));
  child.Until([&] { return !child.Get<framework::Timer>().IsPlaying(); });
}

}  // namespace

framework::MiniGame DescribeSortEgg() {
  return {.icon = "🥚",
          .color = app::look::palette::sun,
          .duration = 8,
          .brainLevel = 59,
          .takes =
              [](core::Multiplication fact) {
                return fact.multiplier > 1 && engine::input.canTilt;  // else all belong
              },
          .asksTable = true,
          .answer = Answer};
}

}  // namespace minigames::sort_egg

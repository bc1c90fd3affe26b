#include "engine/rehearsal.h"
#include "engine/screen.h"
#include "minigames/framework/mini_game.h"
#include "minigames/lumberjack/lumberjack_game.h"

namespace minigames::lumberjack {
namespace {

/// Saws until the pieces make the number on the sign. Who shall be wrong stops one too early.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<LumberjackGame>();
  const int wanted = std::stoi(game.textQuestion->text);
  const int each = game.Stakes().front()->currentValue;
  child.Think();
  const auto [width, height] = engine::screen.pixels;
  for (int sawn = isRight ? 0 : each; sawn < wanted; sawn += each)
    for (int stroke = 0; stroke < 2; stroke++) {
      const float way = .3f * height * game.lumberjackSaw->CutDirection();
      child.Drag({width / 2 - way, height * .3f}, {width / 2 + way, height * .3f}, .2);
    }
  child.Tap("TimerButton");
}

}  // namespace

framework::MiniGame DescribeLumberjack() {
  return {.icon = "🪚",
          .color = app::look::palette::sun,
          .duration = 18,
          .brainLevel = 17,
          .answer = Answer};
}

}  // namespace minigames::lumberjack

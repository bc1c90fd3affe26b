#include <cstdio>

#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/super_saiyan/super_saiyan_game.h"

namespace minigames::super_saiyan {
namespace {

/// Taps until the lantern shows the answer. Who shall be wrong doesn't begin.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<SuperSaiyanMain>();
  int one = 0, other = 0;
  std::sscanf(game.textQuestion->text.c_str(), "%dx%d", &one, &other);
  child.Think();
  while (isRight && std::stoi(game.textPowerCount->text) < one * other)
    child.Tap(engine::Vector2{300, 300});
  child.Tap("TimerButton");
}

}  // namespace

framework::MiniGame DescribeSuperSaiyan() {
  return {.icon = "⚡",
          .color = app::look::palette::sun,
          .duration = 14,
          .brainLevel = 51,
          .asksTable = true,
          .answer = Answer};
}

}  // namespace minigames::super_saiyan

#include <cstdio>

#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/identify_suspect/identify_suspect_game.h"

namespace minigames::identify_suspect {
namespace {

void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<IdentifySuspectGame>();
  int one = 0, other = 0;
  std::sscanf(game.textQuestion->text.c_str(), "%d x %d", &one, &other);
  child.Think();
  for (auto* suspect : game.Suspects())
    if ((suspect->currentValue == one * other) == isRight) return child.Tap(suspect->node);
}

}  // namespace

framework::MiniGame DescribeIdentifySuspect() {
  return {.icon = "🔍",
          .color = app::look::palette::sun,
          .duration = 9,
          .brainLevel = 29,
          // In table 1, several may show the answer.
          .takes = [](core::Multiplication fact) { return fact.multiplier > 1; },
          .asksTable = true,
          .answer = Answer};
}

}  // namespace minigames::identify_suspect

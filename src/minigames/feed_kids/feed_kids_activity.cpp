#include "engine/rehearsal.h"
#include "minigames/feed_kids/feed_kids_game.h"
#include "minigames/framework/mini_game.h"

namespace minigames::feed_kids {
namespace {

/// Changes neighbours until everybody has the right lunch, or until somebody hasn't.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<FeedKidsMain>();
  const int table = std::stoi(game.tableText->text.substr(1));
  const auto wants = [&](size_t kid) {
    return std::stoi(game.kids[kid]->textDialog->text) * table;
  };
  const auto has = [&](size_t kid) { return game.foodCoverScripts[kid]->AnswerNum(); };
  const auto swapWithNext = [&](size_t kid) {
    const engine::Vector2 dish = child.PixelOf(game.foodCoverScripts[kid]->node);
    child.Drag(dish, dish + engine::Vector2{240, 0}, .1);
    child.Seconds(.4);
  };
  if (isRight)
    for (size_t kid = 0; kid + 1 < game.kids.size(); kid++) {
      child.Think();
      for (size_t at = game.kids.size() - 1; at > kid; at--)
        if (has(at) == wants(kid) && has(kid) != wants(kid)) swapWithNext(at - 1);
    }
  if (!isRight && has(0) == wants(0)) swapWithNext(0);
  child.Tap("TimerButton");
}

}  // namespace

framework::MiniGame DescribeFeedKids() {
  return {.icon = "🍲",
          .color = app::look::palette::coral,
          .duration = 14,
          .brainLevel = 41,
          .takes = [](core::Multiplication fact) { return fact.multiplier > 1; },
          .asksTable = true,
          .answer = Answer};
}

}  // namespace minigames::feed_kids

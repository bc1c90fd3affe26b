#include "engine/rehearsal.h"
#include "minigames/crossy_ramen/crossy_ramen_game.h"
#include "minigames/framework/mini_game.h"

namespace minigames::crossy_ramen {
namespace {

/// Waits for the next number to come by, and hops. Who shall be wrong takes another one.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<CrossyRamenGame>();
  const auto& board = *game.platforms;
  const int step = std::stoi(game.player->textTable->text);
  int next = std::stoi(game.textStarMultiplier->text) + step;
  for (size_t row = 0; row < board.Rows().size(); row++, next += step) {
    const auto& platforms = board.Rows()[row].platforms;
    const auto isBelow = [&](const JumpPlatform* platform) {
      const float way = platform->node.WorldPosition().x - game.player->node.WorldPosition().x;
      const bool isMeant = platform->currentValue == next || platforms.size() == 1;
      return platform->collider->IsOn() && isMeant == isRight && std::abs(way) < .68f;
    };
    if (!child.Until([&] { return std::ranges::any_of(platforms, isBelow); }, 20)) return;
    child.Tap(engine::Vector2{200, 200});
    child.Seconds(.5);
    if (!isRight) return;
  }
}

}  // namespace

framework::MiniGame DescribeCrossyRamen() {
  return {
      .icon = "🍜",
      .color = app::look::palette::coral,
      .duration = 8,
      .brainLevel = 9,
      .takes = [](core::Multiplication fact) { return fact.multiplicand > 1; },  // it begins there
      .defaultProbability = .33f,
      .answer = Answer};
}

}  // namespace minigames::crossy_ramen

#include "engine/rehearsal.h"
#include "minigames/crossy_ramen/crossy_ramen_game.h"
#include "minigames/framework/mini_game.h"

namespace minigames::crossy_ramen {
namespace {

/// Waits until the next number is above the dumpling, and both can be seen. Then it touches that.
/// Who shall be wrong takes another one.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<CrossyRamenGame>();
  const auto& board = *game.platforms;
  const int step = std::stoi(game.player->textTable->text);
  int next = std::stoi(game.textStarMultiplier->text) + step;
  for (size_t row = 0; row < board.Rows().size(); row++, next += step) {
    const auto& platforms = board.Rows()[row].platforms;
    if (platforms.size() > 1) child.Think();
    const auto isAbove = [&](const JumpPlatform* platform) {
      const float x = platform->node.WorldPosition().x, from = game.player->node.WorldPosition().x;
      const bool isMeant = platform->currentValue == next || platforms.size() == 1;
      return platform->collider->IsOn() && isMeant == isRight && std::abs(x - from) < 1 &&
             std::max(std::abs(x), std::abs(from)) < soupHalfWidth - .5f;
    };
    auto found = platforms.end();
    const auto finds = [&] {
      found = std::ranges::find_if(platforms, isAbove);
      return found != platforms.end();
    };
    if (!child.Until(finds, 20)) return;
    child.Tap((*found)->node);
    child.Seconds(.5);
    if (!isRight) return;
  }
}

}  // namespace

framework::MiniGame DescribeCrossyRamen() {
  return {
      .icon = "🍜",
      .color = app::look::palette::coral,
      .duration = 18,
      .brainLevel = 9,
      .takes = [](core::Multiplication fact) { return fact.multiplicand > 1; },  // it begins there
      .asksTable = true,
      .defaultProbability = .33f,
      .answer = Answer};
}

}  // namespace minigames::crossy_ramen

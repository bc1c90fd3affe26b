#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/hamburger/hamburger_game.h"

namespace minigames::hamburger {
namespace {

/// Flicks out all that isn't in the table. Who shall be wrong flicks out what is.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<DragHamburgerMain>();
  const int table = std::stoi(game.textResult->text.substr(1));
  const auto isMeant = [&](auto* each) { return (each->currentValue % table != 0) == isRight; };
  for (;;) {
    const auto& tower = game.Ingredients();
    const auto next = std::ranges::find_if(tower, isMeant);
    if (next == tower.end()) return;
    child.Think();
    const engine::Vector2 filling = child.PixelOf((*next)->node);
    child.Drag(filling, filling + engine::Vector2{250, 0}, .15);
    child.Seconds(.6);
    if (!isRight) return;
  }
}

}  // namespace

framework::MiniGame DescribeHamburger() {
  return {
      .icon = "🥪",
      .color = app::look::palette::leaf,
      .duration = 13,
      .brainLevel = 37,
      .takes = [](core::Multiplication fact) { return fact.multiplier > 1; },  // else all belong
      .asksTable = true,
      .answer = Answer};
}

}  // namespace minigames::hamburger

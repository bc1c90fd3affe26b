#include "engine/input.h"
#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/warrior_adventure/warrior_adventure_game.h"

namespace minigames::warrior_adventure {
namespace {

/// From the start through one building of each column to the boss: the next multiple, or always
/// another number. It passes between the columns, so that it meets no other building.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<WarriorAdventureGame>();
  const auto view = engine::Camera::MainView();
  const auto draw = [&](engine::Vector2 to) {
    engine::input.Move(view.WorldToScreen(to).Flat());
    child.Frames(2);
  };
  const int table = game.Target().multiplier;
  int due = game.map->startBuilding->currentValue;
  const engine::Vector2 at = game.guideline->node.WorldPosition().Flat();
  engine::input.Press(view.WorldToScreen(at).Flat());
  child.Frames(2);
  for (auto& column : game.map->inSceneBuildings) {
    due += table;
    child.Think();
    const auto chosen = std::ranges::find_if(
        column, [&](auto* building) { return (building->currentValue == due) == isRight; });
    const auto* building = chosen == column.end() ? column.front() : *chosen;
    const engine::Vector2 to = building->renderer->node.WorldPosition().Flat();
    draw({to.x - 1, to.y});
    draw({to.x + 1, to.y});
  }
  const auto boss = view.WorldToScreen(game.map->boss->renderer->node.WorldPosition()).Flat();
  engine::input.Move(boss);
  child.Frames(2);
  engine::input.Release(boss);
  child.Frames(1);
}

}  // namespace

framework::MiniGame DescribeWarriorAdventure() {
  return {
      .icon = "🗺️",
      .color = app::look::palette::leaf,
      .duration = 12,
      .brainLevel = 23,
      .takes = [](core::Multiplication fact) { return fact.multiplicand > 1; },  // the first next
      .asksTable = true,
      .answer = Answer};
}

}  // namespace minigames::warrior_adventure

#include <cstdio>

#include "engine/rehearsal.h"
#include "engine/screen.h"
#include "minigames/framework/mini_game.h"
#include "minigames/space_chicken/space_chicken_game.h"

namespace minigames::space_chicken {
namespace {

/// Pulls out as many columns as there are rows. Who shall be wrong pulls one that is too many, or
/// leaves one in.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<SpaceChickenGame>();
  int each = 0, rows = 0;
  std::sscanf(game.chickenBase->digitScreenL->text->text.c_str(), "%d x %d", &each, &rows);
  const int columns = isRight ? rows : rows == SpaceChickenBoard::maxTable ? rows - 1 : rows + 1;
  child.Think();
  const engine::Node& grip = child.Find("Grip");
  const engine::Vector2 from = child.PixelOf(grip);
  const float column = caseWidth * engine::screen.pixels.height / 720;
  child.Drag(from, from + engine::Vector2{column * (columns + .5f), 0}, .6);
  child.Seconds(.2);
  child.Tap("TimerButton");
}

}  // namespace

framework::MiniGame DescribeSpaceChicken() {
  return {
      .icon = "🐔",
      .color = app::look::palette::lilac,
      .duration = 11,
      .brainLevel = 21,
      .takes =
          [](core::Multiplication fact) { return fact.multiplier <= SpaceChickenBoard::maxTable; },
      .defaultProbability = .11f,
      .answer = Answer};
}

}  // namespace minigames::space_chicken

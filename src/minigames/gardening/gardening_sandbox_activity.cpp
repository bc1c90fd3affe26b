#include "engine/camera.h"
#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/gardening/gardening_sandbox.h"

namespace minigames::gardening {
namespace {

bool IsFree(const GardeningBoard& board, Coordinate start, Coordinate end) {
  for (int x = start.x; x < end.x; x++)
    for (int y = start.y; y < end.y; y++)
      if (board.TouchObstacle(x, y)) return false;
  return true;
}

/// Pulls a finger over so many free cells, wherever a rectangle of them is.
void Plant(engine::Rehearsal& child, int count) {
  const auto& board = child.Get<GardeningBoard>();
  const int size = board.CurrentBoardSize();
  const auto pixelOf = [&](int x, int y) {
    const engine::Vector2 cell{x + .5f - size / 2.f, y + .5f - size / 2.f};
    return engine::Camera::MainView()
        .WorldToScreen(board.node.World().Apply(cell * board.CaseSize()))
        .Flat();
  };
  for (int columns = 1; columns <= size; columns++) {
    const int rows = count / columns;
    if (columns * rows != count) continue;
    for (int x = 0; x + columns <= size; x++)
      for (int y = 0; y + rows <= size; y++)
        if (IsFree(board, {x, y}, {x + columns, y + rows}))
          return child.Drag(pixelOf(x, y), pixelOf(x + columns - 1, y + rows - 1));
  }
}

/// Who shall be wrong plants a single carrot, or two where one was asked for.
void Answer(engine::Rehearsal& child, bool isRight) {
  const int wanted = std::stoi(child.Get<GardeningSandboxFarmer>().speechText->text);
  child.Think();
  Plant(child, isRight ? wanted : wanted == 1 ? 2 : 1);
  child.Tap("TimerButton");
}

}  // namespace

framework::MiniGame DescribeGardeningSandbox() {
  return {.icon = "🥕",
          .color = app::look::palette::leaf,
          .duration = 12,
          .brainLevel = 39,
          .defaultProbability = .1f,
          .answer = Answer};
}

}  // namespace minigames::gardening

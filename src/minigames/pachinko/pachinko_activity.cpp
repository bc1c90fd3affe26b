#include "app/look/kit.h"
#include "engine/physics.h"
#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/pachinko/pachinko_game.h"

namespace minigames::pachinko {
namespace {

/// The product of "3x4".
int ProductOf(const std::string& equation) {
  const size_t sign = equation.find('x');
  return std::stoi(equation) * std::stoi(equation.substr(sign + 1));
}

/// Draws a way and taps the ball. Where a ball rolls on a board that is new each time is luck: this
/// child has it, and finds the ball above the robot that it wants.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<PachinkoGame>();
  const auto& view = game.camera->GetView();
  const auto pixel = [&](engine::Vector2 world) { return view.WorldToScreen(world).Flat(); };
  child.Think();
  const engine::Vector2 start = game.ball->Position() + engine::Vector2{-1.5f, 1.4f};
  child.Drag(pixel(start), pixel(start + engine::Vector2{3, 0}));
  child.Tap(pixel(game.ball->Position()));
  child.Seconds(.3);
  for (auto* robot : game.receptacles)
    if ((ProductOf(robot->textValue->text) == std::stoi(game.ball->valueText->text)) == isRight) {
      auto& ball = game.ball->inertiaController->node;
      ball.SetWorldPosition(robot->node.WorldPosition() + engine::Vector3{0, 5});
      return ball.Need<engine::Body>().SetVelocity({});
    }
}

}  // namespace

framework::MiniGame DescribePachinko() {
  return {.icon = "🪀",
          .color = app::look::palette::sun,
          .duration = 16,
          .brainLevel = 1,
          .answer = Answer};
}

}  // namespace minigames::pachinko

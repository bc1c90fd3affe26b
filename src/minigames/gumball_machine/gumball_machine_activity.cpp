#include <cstdio>

#include "engine/input.h"
#include "engine/rehearsal.h"
#include "engine/screen.h"
#include "minigames/framework/mini_game.h"
#include "minigames/gumball_machine/gumball_machine_game.h"

namespace minigames::gumball_machine {
namespace {

/// Two turns of the crank, and a little more to have it click in.
void Crank(engine::Rehearsal& child, const GumballMachineGame& game) {
  const engine::Vector2 middle = child.PixelOf(game.machineSwitch->node);
  const auto at = [&](float degrees) {
    const float turn = degrees * engine::radian;
    return middle +
           engine::Vector2{std::sin(turn), std::cos(turn)} * (engine::screen.pixels.height / 9.f);
  };
  engine::input.Press(at(0));
  for (int degrees = 0; degrees <= 2 * 360; degrees += 12) {
    engine::input.Move(at(degrees));
    child.Frames(1);
  }
  engine::input.Release(at(0));
  child.Seconds(.6);
}

/// Turns the crank until a gumball falls out that is meant, and feeds it.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<GumballMachineGame>();
  int one = 0, other = 0;
  std::sscanf(game.textQuestion->text.c_str(), "%d * %d", &one, &other);
  const auto isMeant = [&](const Gumball* each) {
    return each->CanDrag() && (each->currentValue == one * other) == isRight;
  };
  child.Think();
  for (int turns = 0; turns < 8; turns++) {
    const auto& gumballs = game.gumballMachine->Gumballs();
    if (const auto found = std::ranges::find_if(gumballs, isMeant); found != gumballs.end())
      return child.Drag(child.PixelOf((*found)->node), child.PixelOf(game.kid->node));
    Crank(child, game);
  }
}

}  // namespace

framework::MiniGame DescribeGumballMachine() {
  return {.icon = "🍬",
          .color = app::look::palette::lilac,
          .duration = 22,
          .brainLevel = 33,
          .asksTable = true,
          .answer = Answer};
}

}  // namespace minigames::gumball_machine

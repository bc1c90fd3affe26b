#include "engine/input.h"
#include "engine/rehearsal.h"
#include "engine/screen.h"
#include "minigames/framework/mini_game.h"
#include "minigames/vault/vault_game.h"

namespace minigames::vault {
namespace {

/// Turns the free dial until both make the number on the door. Who shall be wrong leaves it.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<VaultGame>();
  const int wanted = std::stoi(game.textQuestion->text);
  const auto& dial = game.FreeDial();
  const auto& fixed = *game.codeEnters[game.codeEnters[0] == &dial];
  const engine::Vector2 middle = child.PixelOf(dial.codeEnterSwitch->node);
  const float radius = .1f * engine::screen.pixels.height;
  const auto at = [&](float degrees) {
    const float turn = degrees * engine::radian;
    return middle + engine::Vector2{std::sin(turn), std::cos(turn)} * radius;
  };
  child.Think();
  float turned = 0;
  engine::input.Press(at(turned));
  while (isRight && dial.currentValue * fixed.currentValue < wanted) {
    engine::input.Move(at(turned += 11));
    child.Frames(1);
  }
  engine::input.Release(at(turned));
  child.Tap("TimerButton");
}

}  // namespace

framework::MiniGame DescribeVault() {
  return {.icon = "🔐",
          .color = app::look::palette::leaf,
          .duration = 16,
          .brainLevel = 57,
          .asksTable = true,
          .answer = Answer};
}

}  // namespace minigames::vault

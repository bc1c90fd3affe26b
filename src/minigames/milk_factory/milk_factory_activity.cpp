#include "engine/input.h"
#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/milk_factory/milk_factory_game.h"

namespace minigames::milk_factory {
namespace {

/// Holds until enough trays are on their way, and waits until they have fallen. Who shall be wrong
/// sends none.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<MilkFactoryGame>();
  const int bottles = std::stoi(game.textQuestion->text);
  const engine::Vector2 finger{400, 200};
  const int trays = bottles / std::stoi(child.Get<MilkGroup>().textValue->text);
  child.Think();
  if (isRight) {
    engine::input.Press(finger);
    while (std::stoi(game.box->textValue->text) < trays) child.Frames(1);
    engine::input.Release(finger);
    child.Frames(2);
  }
  child.Tap("TimerButton");
}

}  // namespace

framework::MiniGame DescribeMilkFactory() {
  return {.icon = "🥛",
          .color = app::look::palette::aqua,
          .duration = 16,
          .brainLevel = 55,
          .asksTable = true,
          .answer = Answer};
}

}  // namespace minigames::milk_factory

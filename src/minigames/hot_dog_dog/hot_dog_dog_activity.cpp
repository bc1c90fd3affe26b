#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/hot_dog_dog/hot_dog_dog_game.h"

namespace minigames::hot_dog_dog {
namespace {

/// Counts the hot dogs up to what the sign says. Who shall be wrong stops one too early.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<HotDogGame>();
  const int wanted = std::stoi(game.doggy->textCorrectValue->text);
  const int each = game.pathLine->HotDogs().front()->currentValue;
  child.Think();
  for (int eaten = isRight ? 0 : each; eaten < wanted; eaten += each) {
    child.Tap(engine::Vector2{0, 0});
    child.Seconds(.2);
  }
  child.Tap("TimerButton");
}

}  // namespace

framework::MiniGame DescribeHotDogDog() {
  return {.icon = "🌭", .color = app::look::palette::sun, .duration = 13, .answer = Answer};
}

}  // namespace minigames::hot_dog_dog

#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/train/train_game.h"

namespace minigames::train {
namespace {

/// Remembers what stood on the wagons, and how many there were.
void Answer(engine::Rehearsal& child, bool isRight) {
  const int riders = std::stoi(child.Get<TrainWagon>().textTable->text);
  const int wagons = std::stoi(child.Get<TrainStation>().textWagonCount->text);
  child.Think();
  for (char digit : std::to_string(riders * wagons + !isRight))
    child.Tap(std::string("Answer") + digit);
  child.Tap("Answer=");
}

}  // namespace

framework::MiniGame DescribeTrain() {
  return {.icon = "🚂",
          .color = app::look::palette::coral,
          .duration = 10,
          .defaultProbability = .1f,
          .answer = Answer};
}

}  // namespace minigames::train

#include "menus/table/treasure_keeper.h"

namespace menus::table {

void TreasureChest::Draw(Painter& paint) {
  auto fitted = Fitted(paint);
  auto middle = paint.Place({0, 40});
  paint.Figure("chest", {156, 140}, [&] {
    auto rim = paint.Place({0, -40});
    Chest(paint);
  });
}

void TreasureKeeper::Draw(Painter& paint) {
  const bool blinks = std::fmod(clock->Seconds(), 3.4f) > 3.26f;
  KeeperMood mood = KeeperMood::Calm;
  float rise = 2 * std::sin(clock->Seconds() * 2.6f);
  if (controller->IsCompletingLine()) {
    mood = KeeperMood::Cheering;
    rise = 5 + 16 * std::abs(std::sin(clock->Seconds() * 7));
  } else if (controller->starSpawner->InFlight() > 0) {
    mood = KeeperMood::Amazed;
    rise = 6;
  }
  auto fitted = Fitted(paint);
  auto middle = paint.Place({0, -rise - 50});
  const std::string name = "keeper " + std::to_string(int(mood)) + (blinks ? " blinks" : "");
  paint.Figure(name, {150, 190}, [&] {
    auto rim = paint.Place({0, 50});
    Keeper(paint, mood, blinks);
  });
}

}  // namespace menus::table

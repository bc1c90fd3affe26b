#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/splat_things/splat_things_game.h"

namespace minigames::splat_things {
namespace {

/// Nobody stands before it.
bool IsFree(const Minion& minion, const std::vector<Minion*>& all) {
  const auto at = minion.node.WorldPosition();
  return std::ranges::none_of(all, [&](auto* other) {
    const auto way = other->node.WorldPosition() - at;
    return !other->IsDead() && way.y < 0 && way.y > -1.2f && std::abs(way.x) < 1.1f;
  });
}

/// Splats whoever isn't in the table, and then tells the clock so. Who shall be wrong splats one
/// that is.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<SplatThingsGame>();
  const int table = std::stoi(game.currentTableIndication->text.substr(1));
  const auto isMeant = [&](const Minion* minion) {
    return !minion->IsDead() && (minion->Value() % table != 0) == isRight;
  };
  while (std::ranges::any_of(game.Minions(), isMeant)) {
    child.Think();
    const Minion* next = nullptr;
    const auto finds = [&] {
      for (auto* minion : game.Minions())
        if (isMeant(minion) && IsFree(*minion, game.Minions())) next = minion;
      return next;
    };
    if (!child.Until(finds)) return;
    child.Tap(next->node);
    if (!isRight) return;
  }
  child.Think();
  child.Tap("TimerButton");
}

}  // namespace

framework::MiniGame DescribeSplatThings() {
  return {
      .icon = "🫠",
      .color = app::look::palette::leaf,
      .duration = 5,
      .takes = [](core::Multiplication fact) { return fact.multiplier > 1; },  // else all belong
      .asksTable = true,
      .answer = Answer};
}

}  // namespace minigames::splat_things

#include "engine/rehearsal.h"
#include "minigames/bouncer/bouncer_game.h"
#include "minigames/framework/mini_game.h"

namespace minigames::bouncer {
namespace {

/// Judges one guest after the other. Who shall be wrong errs with the first one.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<BouncerGame>();
  const int table = std::stoi(game.textMeshTable->text);
  while (game.queue->Count()) {
    child.Until([&] { return game.IsAsking(); });
    const bool belongs = game.queue->CurrentPlayer()->CurrentValue() % table == 0;
    child.Think();
    const engine::Vector2 guest = child.PixelOf(game.queue->CurrentPlayer()->node);
    child.Drag(guest, guest + engine::Vector2{belongs == isRight ? 250.f : -250.f, 0}, .1);
    if (!isRight) return;
  }
}

}  // namespace

framework::MiniGame DescribeBouncer() {
  return {
      .icon = "🪩",
      .color = app::look::palette::lilac,
      .duration = 5,
      .brainLevel = 13,
      .takes = [](core::Multiplication fact) { return fact.multiplier > 1; },  // else all belong
      .asksTable = true,
      .answer = Answer};
}

}  // namespace minigames::bouncer

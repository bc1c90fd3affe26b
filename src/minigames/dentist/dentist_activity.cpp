#include "engine/rehearsal.h"
#include "minigames/dentist/dentist_game.h"
#include "minigames/framework/mini_game.h"

namespace minigames::dentist {
namespace {

/// Pulls all teeth that aren't in the table, and then tells the clock so. Who shall be wrong pulls
/// one that is, or leaves the bad ones in.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<DentistGame>();
  const int table = std::stoi(game.targetTableText->text);
  for (auto* gum : game.mouth->Gums()) {
    if (gum->Tooth()) child.Think();
    if (!gum->Tooth() || (gum->Tooth()->CurrentValue() % table != 0) != isRight) continue;
    const engine::Vector2 tooth = child.PixelOf(gum->Tooth()->node);
    child.Drag(tooth, tooth - engine::Vector2{0, 200}, .1);
    child.Seconds(.3);
    if (!isRight) return;
  }
  child.Tap("TimerButton");
}

}  // namespace

framework::MiniGame DescribeDentist() {
  return {
      .icon = "🦷",
      .color = app::look::palette::aqua,
      .duration = 14,
      .brainLevel = 15,
      .takes = [](core::Multiplication fact) { return fact.multiplier > 1; },  // else all belong
      .asksTable = true,
      .answer = Answer};
}

}  // namespace minigames::dentist

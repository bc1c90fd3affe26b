#include "engine/input.h"
#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/frog/frog_game.h"

namespace minigames::frog {
namespace {

/// Nothing else lies near the tongue's way there.
bool IsClear(const Target& target, const std::vector<Target*>& all) {
  const engine::Vector2 to = target.node.WorldPosition().Flat();
  if (to.Length() > 5.5f) return false;
  const engine::Vector2 along = to / to.Length();
  return std::ranges::none_of(all, [&](auto* other) {
    const engine::Vector2 at = other->node.WorldPosition().Flat();
    const float forward = at.x * along.x + at.y * along.y;
    return other != &target && forward > 0 && forward < to.Length() + 1.6f &&
           std::abs(at.x * along.y - at.y * along.x) < 1.5f;
  });
}

/// Pulls against one beetle after the other that belongs in the table, or against one that doesn't.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<SlingshotGame>();
  const int table = std::stoi(game.currentTableIndicator->text.substr(1));
  const auto isMeant = [&](const Target* target) {
    return (target->Value() % table == 0) == isRight;
  };
  while (std::ranges::any_of(game.Flying(), isMeant)) {
    child.Think();
    const Target* next = nullptr;
    const auto finds = [&] {
      for (const auto all = game.Flying(); auto* one : all)
        if (isMeant(one) && IsClear(*one, all)) next = one;
      return next;
    };
    if (!child.Until(finds)) return;
    const auto view = engine::Camera::MainView();
    const auto pixel = [&](engine::Vector2 place) { return view.WorldToScreen(place).Flat(); };
    const engine::Vector2 to = next->node.WorldPosition().Flat();
    engine::input.Press(pixel({0, 0}));
    child.Frames(2);
    engine::input.Move(pixel(-to));
    child.Frames(1);
    engine::input.Release(pixel(-to));
    child.Seconds(.4);
    if (!isRight) return;
  }
}

}  // namespace

framework::MiniGame DescribeFrog() {
  return {
      .icon = "🐸",
      .color = app::look::palette::leaf,
      .duration = 16,
      .brainLevel = 7,
      .takes = [](core::Multiplication fact) { return fact.multiplier > 1; },  // else all belong
      .asksTable = true,
      .answer = Answer};
}

}  // namespace minigames::frog

#include "minigames/warrior_adventure/warrior_adventure_animation.h"

namespace minigames::warrior_adventure {
using engine::Tween;

void WarriorAdventureAnimation::InitTableNumber(int table) {
  textTable->text = "x" + std::to_string(table);
  tableTransform->scale = {3.2f, 3.2f, 1};
  tableTransform->SetWorldPosition({0, .5f});
}

engine::Task<void> WarriorAdventureAnimation::InitMap(WorldType world) {
  controller->onPointerDown.Add(this, &WarriorAdventureAnimation::OnTap);
  controller->EnableInteractionsAfterGameEnd(true);
  const engine::Task<void> wait = engine::Delay(3);
  co_await engine::FirstOf<void>(clickTask, wait);
  controller->onPointerDown.Remove(this, &WarriorAdventureAnimation::OnTap);
  controller->EnableInteractionsAfterGameEnd(false);
  Tween::Scale(*tableTransform, 1, .4f);
  Tween::Position(*tableTransform, {}, .4f);
  co_await map->Show(world);
  co_await warrior->Init(world);
}

}  // namespace minigames::warrior_adventure

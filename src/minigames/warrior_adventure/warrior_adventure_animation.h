// The table to count by is shown large, before the map unfolds.
#pragma once

#include "minigames/framework/input_controller_2d.h"
#include "minigames/warrior_adventure/warrior.h"
#include "minigames/warrior_adventure/warrior_adventure_map.h"

namespace minigames::warrior_adventure {

class WarriorAdventureAnimation : public engine::Component {
 public:
  // ---- set by the scene
  engine::Label* textTable = nullptr;
  engine::Node* tableTransform = nullptr;  // of that text
  Warrior* warrior = nullptr;
  WarriorAdventureMap* map = nullptr;

  void InitTableNumber(int table);
  /// A tap spares the child the wait.
  engine::Task<void> InitMap(WorldType world);

 private:
  void OnTap(engine::Vector2) { clickTask.Complete(); }

  engine::Inject<framework::InputController2D> controller;
  const engine::CompletionSource<void> clickTask;
};

}  // namespace minigames::warrior_adventure

#include "minigames/milk_factory/milk_factory_rolling_belt.h"

namespace minigames::milk_factory {

void MilkFactoryRollingBelt::Init(int table) {
  currentTable = table;
  spawnTimer = spawnMilkDelay;
  SpawnMilk();
  milkGroups.front()->node.position.x += firstWay;
}

void MilkFactoryRollingBelt::Start() {
  controller->onPointerDown.Add(this, &MilkFactoryRollingBelt::StartRoll);
  controller->onPointerUp.Add(this, &MilkFactoryRollingBelt::PauseRoll);
}

void MilkFactoryRollingBelt::LateUpdate() {
  if (!startRoll || !activityController->IsPlaying()) return;
  SpawnMilk();
  Roll();
}

void MilkFactoryRollingBelt::SpawnMilk() {
  constexpr int most = 12;
  if (spawnMilkCount >= most) return;
  if (spawnTimer < spawnMilkDelay) {
    spawnTimer += float(engine::loop.delta);
    return;
  }
  auto& group = engine::Instantiate(milkGroupPrefab, *milkGroupParent);
  group.Init(currentTable);
  group.onDrop.Add(this, &MilkFactoryRollingBelt::MilkOnDrop);
  milkGroups.push_back(&group);
  spawnMilkCount++;
  spawnTimer = 0;
}

void MilkFactoryRollingBelt::Roll() {
  for (auto* belt : belts) {
    belt->position.x += rollSpeed * float(engine::loop.delta);
    if (belt->position.x > beltLenght) belt->position.x -= 2 * beltLenght;
  }
  for (auto* group : milkGroups) group->Move(rollSpeed);
}

}  // namespace minigames::milk_factory

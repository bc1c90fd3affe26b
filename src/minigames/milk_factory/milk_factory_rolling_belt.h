// The belt. It runs while a finger is down, and brings one group after the other.
#pragma once

#include "core/activities/activity_controller.h"
#include "minigames/framework/input_controller_2d.h"
#include "minigames/milk_factory/milk_group.h"

namespace minigames::milk_factory {

class MilkFactoryRollingBelt : public engine::Component {
 public:
  // ---- set by the scene
  MilkGroup& (*milkGroupPrefab)(engine::Node& parent) = nullptr;
  engine::Node* milkGroupParent = nullptr;
  float firstWay = 0;    // that the first group has behind it: all see how many bottles it carries
  float beltLenght = 0;  // a piece that is so far right goes on at the left
  float rollSpeed = 4;   // units a second
  std::vector<engine::Node*> belts;
  float spawnMilkDelay = 1;  // seconds of running

  void Init(int table);

  void Start() override;
  void LateUpdate() override;

 private:
  void StartRoll(engine::Vector2) { startRoll = true; }
  void PauseRoll(engine::Vector2) { startRoll = false; }
  void SpawnMilk();
  void Roll();
  void MilkOnDrop(MilkGroup& milkGroup) { std::erase(milkGroups, &milkGroup); }

  engine::Inject<core::IActivityController> activityController;
  engine::Inject<framework::InputController2D> controller;
  float spawnTimer = 0;
  int currentTable = 0, spawnMilkCount = 0;
  bool startRoll = false;
  std::vector<MilkGroup*> milkGroups;  // on it
};

}  // namespace minigames::milk_factory

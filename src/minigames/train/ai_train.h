// The train: it drives through the station once, and comes back when the answer was wrong.
#pragma once

#include "minigames/framework/input_controller_2d.h"
#include "minigames/train/train_wagon.h"

namespace minigames::train {

/// All lengths and speeds are the canvas's.
class AITrain : public engine::Component {
 public:
  // ---- set by the scene
  engine::Widget* locoRectTransform = nullptr;  // its width says how far apart the wagons are
  std::function<TrainWagon&(engine::Node& parent)> wagonPrefab;
  engine::Node* root = nullptr;  // of locomotive and wagons

  void SetDefaultMoveSpeed(float to) { defaultMoveSpeed = moveSpeed = to; }

  /// Until it has left the screen. The child may hold the screen to make it faster.
  engine::Task<void> Move(int table, int multiplier, engine::Token cancellation);
  /// Back, from the right to the left.
  void Rush();
  float RushSeconds() const { return wagonCount * .15f; }
  bool IsRushing() const { return isRushing; }
  /// How far it has rolled forwards.
  float Way() const { return isRushing ? -node.position.x : node.position.x; }

  void Awake() override;

 private:
  void OnPointerDown(engine::Vector2) { moveSpeed = std::max(defaultMoveSpeed, 1000.f); }
  void OnPointerUp(engine::Vector2) { moveSpeed = defaultMoveSpeed; }

  engine::Inject<framework::InputController2D> inputController;
  engine::Widget* rectTransform = nullptr;
  float defaultMoveSpeed = 0, moveSpeed = 0;
  int wagonCount = 0;  // with the locomotive
  bool isRushing = false;
};

}  // namespace minigames::train

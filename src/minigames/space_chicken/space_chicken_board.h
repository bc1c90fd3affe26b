// Rockets in columns, on a board that slides out of a hangar: its handle tells how many columns are
// out. All places are those of the ground on which it lies.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "minigames/framework/draggable.h"
#include "minigames/space_chicken/space_chicken_flock.h"

namespace minigames::space_chicken {

class SpaceChickenRocketPlace : public engine::Component {
 public:
  // ---- set by the scene
  engine::Node *rocket = nullptr, *rocketInside = nullptr;
  RocketPicture* picture = nullptr;

  void ShowRocket(bool show);
  /// At once, for those who find no rocket.
  void ShowFullRocket() { rocket->scale = {1, 1, 1}; }
  void EnterChicken(SpaceChicken& chicken);
  void LaunchRocket();
  /// It spins, and flies wherever it looks.
  void LaunchRocketFailed();

 private:
  void RocketRandomRotate();
  void RocketRandomMove();
};

/// Follows the finger to the side, as far as the board is long.
class SpaceChickenBoardHandle : public framework::DraggableGraphicRaycast {
 public:
  void Init(float boardWidth) { maxPosX = boardWidth; }
  void OnDragAwaited(const engine::PointerEvent& event) override;
  void OnDragBegin(const engine::PointerEvent& event) override;
  void OnDrag(const engine::PointerEvent& event) override;

 private:
  engine::Inject<framework::Timer> timer;
  float maxPosX = 0, grabbedAt = 0;
};

class SpaceChickenBoard : public engine::Component {
 public:
  static constexpr int maxTable = 9;

  // ---- set by the scene
  SpaceChickenRocketPlace& (*rocketPlacePrefab)(engine::Node& parent) = nullptr;
  engine::Label& (*gridTextPrefab)(engine::Node& parent) = nullptr;
  SpaceChickenBoardHandle* handle = nullptr;
  BoardPicture* picture = nullptr;

  /// How many columns are out.
  int NowValue() const { return nowValue; }
  const std::vector<SpaceChickenRocketPlace*>& ActiveRocketPlaces() const { return active; }
  void Init(int multiplier);
  /// Where somebody stands who waits for that place.
  engine::Vector3 GetCaseWorldPos(int index) const;
  /// The row of this index gets its column, if there is one.
  void EnterRockets(const std::vector<SpaceChicken*>& chickens, int index);

  void Start() override;
  void LateUpdate() override { node.position.x = handle->node.position.x; }

 private:
  void DisplayRockets(int value);

  engine::Inject<app::IAudioEventManager> audioManager;
  std::vector<std::vector<SpaceChickenRocketPlace*>> rocketPlaces;  // by column, from the handle on
  std::vector<SpaceChickenRocketPlace*> active;                     // with a chicken
  int nowValue = 0;
};

}  // namespace minigames::space_chicken

// Moves its node along a path, its upper side ahead.
#pragma once

#include "engine/bezier_path.h"

namespace minigames::framework {

class PathFollower2D : public engine::Component {
 public:
  engine::Event<> onArrived;  // only where the path stops at its end
  engine::PathCreator* pathCreator = nullptr;
  engine::EndOfPath endOfPathInstruction = engine::EndOfPath::Loop;
  float speed = 5;  // units a second

  /// From the beginning, or from where it is.
  void Launch(bool reset);
  bool StartPath() const { return isMoving; }

  void Start() override;
  void LateUpdate() override;

 private:
  void OnPathChanged();

  std::optional<engine::VertexPath> path;
  float distanceTravelled = 0;
  bool isMoving = false;
};

}  // namespace minigames::framework

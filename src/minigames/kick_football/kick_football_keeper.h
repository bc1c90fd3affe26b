// The goalkeeper, who stands at his feet.
#pragma once

#include "engine/animator.h"

namespace minigames::kick_football {

class KickFootballKeeper : public engine::Component {
 public:
  // ---- set by the scene
  engine::Animator* animator = nullptr;  // knows "save", "win" and "lose"
  engine::Node* shadow = nullptr;

  /// Has begun to dive at this place when it ends.
  engine::Task<void> SaveBall(engine::Vector2 pos);
  /// Back in the middle, with a face for what the child did.
  void ResultAnimation(bool isCorrect);

  void Awake() override;
  void LateUpdate() override;

 private:
  float Height() const;

  engine::Vector3 defaultPosition;
  float shadowDefaultYDist = 0;
};

}  // namespace minigames::kick_football

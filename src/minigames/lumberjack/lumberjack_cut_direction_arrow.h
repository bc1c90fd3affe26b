// Shows where to pull, fainter each time, until the child knows.
#pragma once

#include "engine/animator.h"
#include "engine/picture.h"

namespace minigames::lumberjack {

class LumberjackCutDirectionArrow : public engine::Component {
 public:
  // ---- set by the scene
  engine::Animator* animator = nullptr;       // knows "hide"
  engine::Picture* spriteRenderer = nullptr;  // points to the left
  int maxHints = 3;

  void Awake() override { restHints = maxHints; }
  void SetDirection(int direction) {
    if (restHints < 0) return;
    engine::Tween::KillAll(&node);
    engine::Tween::Rotation(node, {0, direction > 0 ? 180.f : 0.f, 0}, .15f);
    engine::Tween::KillAll(spriteRenderer);
    engine::Tween::Value(*spriteRenderer, spriteRenderer->tint.alpha, float(restHints) / maxHints,
                         .2f);
    restHints--;
  }
  void Hide() { animator->SetTrigger("hide"); }

 private:
  int restHints = 0;
};

}  // namespace minigames::lumberjack
